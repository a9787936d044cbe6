namespace Worbix.Lobby;

/// <summary>Friends whom the player can ask to join his team.</summary>
public sealed class TeamInviteFriendsController : BehaviourBase
{
    /// <param name="inviteWorbixFriends">Friends of the game itself, not those of a social network.</param>
    public void Open(bool inviteWorbixFriends)
    {
    }
}
