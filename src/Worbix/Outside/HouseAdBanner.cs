using Worbix.Lobby;

namespace Worbix;

/// <summary>A slim strip at the foot of a screen that has room there.</summary>
public sealed class HouseAdBanner : Component
{
    public HouseAdBanner()
    {
        var row = Row(
            16, new Icon { Shape = Icons.Friends, Colour = Palette.Text2 }.Sized(50, 50), Note(Localize("HOUSE_AD_TITLE")).Grow(),
            Tag(Localize("HOUSE_AD_MARK"), Tone.Second));
        row.Padding = new Insets(Metrics.CardPadding, 0);
        this.AlongBottom(92, 48, Metrics.Margin).Wide(static banner =>
            (banner.Box.AnchorMin, banner.Box.AnchorMax, banner.Box.ExtraSize) = (new(0.5f, 0), new(0.5f, 0), new(2160 - 2 * Metrics.Margin, 92))).With(Card(row.Fill()).Fill().OnClick(Invite));
    }

    public required Action Pressed { get; init; }

    private void Invite()
    {
        GameInvitation.Share(NewGameController.Invitation);
        Pressed();
    }
}
