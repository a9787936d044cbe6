namespace Worbix.Lobby;

/// <summary>Ways to invite somebody to the team.</summary>
public sealed class TeamInviteController : BehaviourBase
{
    public void Open()
    {
    }
}
