namespace Worbix.Lobby;

/// <summary>The game that the player plays for the team.</summary>
public sealed class TeamGameSummaryController : BehaviourBase
{
    public void Open()
    {
    }
}
