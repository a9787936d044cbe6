/*
 * Shows an invitation to the game as a full-window card whose close button stays hidden for a
 * given number of seconds. The constructor lays out the parts, OnStarted fixes the end time, and
 * OnUpdate counts down until it reveals the button. Whether that button is active is also what
 * MayClose answers, so there is no second flag to keep in step.
 */
using Worbix.Account;
using Worbix.Lobby;

namespace Worbix;

/// <summary>The game's own advertisement over the whole window. It can be closed after some seconds.</summary>
public sealed class HouseAdCard : HouseCard
{
    private readonly float _length;
    private readonly PlainLabel _time;
    private readonly RichLabel _note;
    private readonly Button _close;
    private double _end;

    /// <param name="length">After how many seconds the card can be closed.</param>
    public HouseAdCard(float length)
    {
        _length = length;
        this.With(Screen(
            Tag(Localize("HOUSE_AD_MARK"), Tone.Second).At(48, 86, 240, 46).WideLeft(),
            _time = Note(alignment: Alignment.Centre).AlongTop(96, 60, 168),
            _close = IconButton(Icons.Close, Close).AtRight(48, 60, 96, 96).WideRight().Hidden(),
            new TracingExample(isSmall: true).AlongTop(720, 320, 180).Wide(static part => part.Centred(720, 720, -540)),
            Heading(Localize("HOUSE_AD_TITLE")).AlongTop(80, 1120, Metrics.Margin).Wide(static part => part.Centred(984, 80, 540, 210)),
            _note = Paragraph(Localize("HOUSE_AD_NOTE"), Alignment.UpperCentre).AlongTop(160, 1216, 120).Wide(static part => part.Centred(840, 160, 540, 74)),
            Button(Localize("Invite friends to play Worbix!"), Invite, Icons.Share).AlongBottom(Metrics.ButtonHeight, 200, 240).Wide(static part => part.Centred(600, Metrics.ButtonHeight, 540, -146))));
    }

    public required Action Pressed { get; init; }

    protected override bool MayClose => _close.Object.IsActive;

    protected override void OnStarted()
    {
        base.OnStarted();
        // The time runs from the start of the card, not from its construction, so a card made
        // early still stays for its full length.
        _end = Host.Current.Clock.Now + _length;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (MayClose)
        {
            return;
        }
        // Rounding up keeps the countdown honest: 4.2 seconds left show as 5, and 0 is reached no
        // sooner than the end time.
        var left = (int)Math.Ceiling(_end - Host.Current.Clock.Now);
        _time.Text = Localize("HOUSE_AD_CLOSES_IN", left);
        if (left <= 0)
        {
            _time.Text = "";
            // From here on MayClose is true, so later updates return early and the label stays
            // empty.
            _close.SetActive(true);
        }
    }

    private void Invite()
    {
        // The invitation goes to the clipboard, and the note's text is replaced to tell the player
        // so; the card stays open.
        App.Clipboard = NewGameController.Invitation;
        _note.Text = Localize("SHARE_TEXT_COPIED");
        Pressed();
    }
}
