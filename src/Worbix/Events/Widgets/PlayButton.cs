/*
 * Builds a filled primary button around a label that shows either a price in chips or, for a cost
 * of zero or less, the plain play text.
 */
namespace Worbix.Events;

/// <summary>Starts a round, and shows what it costs.</summary>
internal sealed class PlayButton : Component
{
    public PlayButton(Action play)
    {
        // Gives the label its first text; Text already exists, because property initialisers run
        // before this body.
        Cost = 0;
        this.With((Button = PrimaryButton("", play)).Fill().With(Text.Fill(bottom: Metrics.ThickEdge)));
    }

    public Button Button { get; }

    public RichLabel Text { get; } = new()
    {
        Style = new TextStyle(48, FontWeight.Bold), Colour = Tone.Accent.Label, Alignment = Alignment.Centre, SmallestSize = 36,
    };

    /// <summary>In chips.</summary>
    public int Cost { set => Text.Text = value > 0 ? Localize("TOURNAMENT_PLAY_FOR_BUTTON", $"<sprite=6> {value}") : Localize("Play"); }
}
