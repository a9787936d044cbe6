namespace Worbix.Lobby;

/// <summary>Explains team play to a player without a team.</summary>
public sealed class TeamTutorialController : BehaviourBase
{
    public void Open()
    {
    }
}
