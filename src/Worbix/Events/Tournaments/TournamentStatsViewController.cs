using Worbix.Services;

namespace Worbix.Events;

/// <summary>How the player climbs among the day's participants of a tournament.</summary>
public sealed class TournamentStatsViewController : BehaviourBase
{
    public void SetTournamentData(TournamentHelper.ClimbingState newState, List<TournamentParticipant> participants)
    {
    }

    public void StartAnimations()
    {
    }
}
