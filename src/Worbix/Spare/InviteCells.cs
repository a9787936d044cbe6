using Worbix.Lobby;
using Worbix.Shop;

namespace Worbix.Spare;

/// <summary>A way to invite friends, with an icon, a name and a note. A press anywhere on the cell opens it.</summary>
public class InviteFriendsCellScript : CellScript
{
    private readonly Icon _icon = Icon(Icons.AddPerson, Tone.Accent);
    private readonly Label _description1 = Name();
    private readonly Label _description2 = Note();

    public InviteFriendsCellScript()
    {
        _description2.Wraps = true;
        var texts = Column(0, _description1, _description2).Grow();
        texts.Alignment = Alignment.Left;
        var row = Row(Metrics.Gap, _icon.Sized(104, 104), texts, Chevron());
        row.Padding = new Insets(Metrics.CardPadding, 24);
        row.StretchesAcross = false;
        var slab = Object.Add(new Slab { Tone = Tone.Sand, Corner = Metrics.CellCorner });
        slab.With(row.Fill(bottom: slab.Edge)).OnClick(Invite);
        slab.Sized(height: 184);
    }

    public override void Initialize(CellConfig aConfig)
    {
        if (aConfig.icon is { } shape)
        {
            _icon.Shape = shape;
        }
        (_description1.Text, _description2.Text) = (Localize(aConfig.description1), Localize(aConfig.description2));
    }

    protected virtual void Invite()
    {
    }
}

/// <summary>Invites anybody to the game, and to the player's team.</summary>
public sealed class InviteFriendToWorbixCellScript : InviteFriendsCellScript
{
    protected override void Invite() => Locator.Get<TeamInviteController>().OnClickInviteFriends();
}

/// <summary>Lets players choose among the friends that they have in the game.</summary>
public sealed class WorbixInviteFriendsCellScript : InviteFriendsCellScript
{
    protected override void Invite() => Locator.Get<TeamInviteFriendsController>().Open(inviteWorbixFriends: true);
}
