namespace Worbix.Events;

/// <summary>Leads into a round, and says how many chips that costs.</summary>
internal sealed class PlayButton : Component
{
    private readonly Button _button;

    public PlayButton(Action play)
    {
        Cost = 0;
        this.With((_button = PrimaryButton("", play)).Fill().With(Text.Fill(bottom: Metrics.ThickEdge)));
    }

    public bool IsWaiting { get => _button.IsWaiting; set => _button.IsWaiting = value; }

    public RichLabel Text { get; } = new() { Style = new TextStyle(48, FontWeight.Bold), Colour = Tone.Accent.Label, Alignment = Alignment.Centre };

    public int Cost { set => Text.Text = value > 0 ? string.Format(Localize("TOURNAMENT_PLAY_FOR_BUTTON"), $"<sprite=6> {value}") : Localize("Play"); }
}
