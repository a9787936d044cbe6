namespace Worbix.Events;

/// <summary>The week's tournament.</summary>
public sealed class TournamentOverviewControllerV2 : BehaviourBase
{
    public void OpenView()
    {
    }
}
