namespace Worbix.Lobby;

/// <summary>The friends who haven't answered the player's invitations yet.</summary>
public sealed class InvitedListController : BehaviourBase
{
    public void Open()
    {
    }
}
