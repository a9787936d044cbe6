namespace Worbix.Lobby;

/// <summary>What can be done with the team itself.</summary>
public sealed class TeamSettingsController : BehaviourBase
{
    public void Open()
    {
    }
}
