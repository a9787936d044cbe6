/*
 * Offers up to three ways to invite people to the player's team. Two rows open
 * TeamInviteFriendsController, for friends from the game or from a social network, and the last
 * shares a written invitation through GameInvitation.
 */
using Worbix.Account;

namespace Worbix.Lobby;

public sealed class TeamInviteController : ScreenBase
{
    /// <summary>
    /// Kept because OnClickInviteFriends has to find the row's button, on which it waits while
    /// sharing.
    /// </summary>
    private readonly Card _share;

    /// <summary>
    /// The social network's row is null when the network isn't offered, so the column then has two
    /// ways.
    /// </summary>
    public TeamInviteController() => this.With(Screen(Column(
        Metrics.Gap,
        Way(Icons.Friends, Localize("TEAM_INVITE_FRIENDS"), Localize("TEAM_INVITE_FRIENDS_NOTE"), OnClickInviteWorbixFriends),
        Outside.SocialNetwork.IsOffered
            ? Way(Icons.AddPerson, Localize("TEAM_INVITE_FACEBOOK"), Localize("TEAM_INVITE_FACEBOOK_NOTE"), OnClickInviteFacebookFriends)
            : null,
        _share = Way(Icons.Share, Localize("TEAM_INVITE_SHARE"), Localize("TEAM_INVITE_SHARE_NOTE"), OnClickInviteFriends)).AlongTop(300, 216, Metrics.Margin)));

    public void Open() => Navigation.Push(Controller);

    /// <summary>Invites friends who don't play Worbix yet to the game, and to the player's team.</summary>
    public void OnClickInviteFriends() =>
        _share.Get<Button>()!.WaitFor(GameInvitation.Share(WriteInvitation, ready: WhileHere(OnClickClose))).LogFailure();

    public void OnClickInviteWorbixFriends() => Locator.Get<TeamInviteFriendsController>().Open(inviteWorbixFriends: true);

    public void OnClickInviteFacebookFriends() => Locator.Get<TeamInviteFriendsController>().Open(inviteWorbixFriends: false);

    public void OnClickClose() => Navigation.Pop();

    private static string WriteInvitation()
    {
        var player = Backend.Player.corePlayerData;
        // The name from the player's data stands in while Backend.Teams has no team.
        var text = Localize("TEAM_INVITE_SHARE_BODY", player.GetUserNameStripped(), Backend.Teams.Team?.name ?? player.GetTeamName());
        return GameInvitation.AddLink($"{Localize("Download Clavor")}\n{text}\n{AppStoreLinks.AndroidFreeUrl}".TrimEnd());
    }

    private static Card Way(Sprite icon, string name, string note, Action open) =>
        ListRow(Icon(icon, Tone.Second), Name(name), Note(note), Chevron()).OnClick(open);
}
