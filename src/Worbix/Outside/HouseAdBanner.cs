using Worbix.Lobby;

namespace Worbix;

/// <summary>The game's own advertisement as a slim strip at the foot of a screen.</summary>
public sealed class HouseAdBanner : Component
{
    public HouseAdBanner()
    {
        var row = Row(
            16, new Icon { Shape = Icons.Friends, Colour = Palette.Text2 }.Sized(50, 50), Note(Localize("HOUSE_AD_TITLE")).Grow(),
            Tag(Localize("HOUSE_AD_MARK"), Tone.Second));
        row.Padding = new Insets(Metrics.CardPadding, 0);
        ReachAcross(this.AlongBottom(92, 24), 1080);
        this.Wide(static banner => ReachAcross(banner, 2160)).With(Card(row.Fill()).Fill().OnClick(Invite));
    }

    public required Action Pressed { get; init; }

    /// <summary>Makes the banner as wide as the screen's content above it, however wide the window is.</summary>
    private static void ReachAcross(Component banner, float columns) =>
        (banner.Box.AnchorMin, banner.Box.AnchorMax, banner.Box.ExtraSize) = (new(0.5f, 0), new(0.5f, 0), new(columns - 2 * Metrics.Margin, 92));

    private void Invite()
    {
        GameInvitation.Share(static () => NewGameController.Invitation).LogFailure();
        Pressed();
    }
}
