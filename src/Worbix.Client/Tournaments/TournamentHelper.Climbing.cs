using Worbix.Wire.Games;

namespace Worbix.Client;

public static partial class TournamentHelper
{
    /// <summary>How a round has changed the player's place in the daily leaderboard.</summary>
    public enum ClimbingState
    {
        Alone,
        Unchanged,
        PassedMyself,
        PassedOpponent,
        PassedLeader,
        PassedMyselfLeader,
    }

    /// <summary>Returns the participants to show after a round: the leader, nearest opponents, and the player with their old and new score.</summary>
    /// <param name="state">The change of the player's place.</param>
    /// <param name="newScore">The round's score.</param>
    /// <param name="leaderboard">The daily leaderboard from before the round.</param>
    public static List<TournamentParticipant> GetPlacementWindow(
        out ClimbingState state, int newScore, List<TournamentParticipant> leaderboard)
    {
        var me = CreateParticipantFromScore(CoreSessionPlayerPersistedData.Instance, Backend.Player.FacebookData, newScore);
        // The result contains a new entry for the player. An old entry without points today would only repeat the player, so it is removed.
        leaderboard = leaderboard.FindAll(static participant => participant.user?.userId != UserId || participant.stats?.dailyScore > 0);
        if (leaderboard.Count == 0)
        {
            state = ClimbingState.Alone;
            return [me];
        }

        var place = GetUserPlacement(UserId, leaderboard);
        state = BeatsPlace(0) ? leaderboard[0].user?.userId == UserId ? ClimbingState.PassedMyselfLeader : ClimbingState.PassedLeader
            : place > 0 && BeatsPlace(place) ? ClimbingState.PassedMyself
            : GetTournamentParticipant(UserId, leaderboard) is null && BeatsPlace(leaderboard.Count - 1) ? ClimbingState.PassedOpponent
            : ClimbingState.Unchanged;

        return (place, HasOpponentBelow(place, leaderboard)) switch
        {
            (0, false) => [Copy(0), me],
            (0, true) => BeatsPlace(1) ? [Copy(0), me, Copy(1)] : [Copy(0), Copy(1), me],
            (1, _) => [Copy(0), Copy(1), me],
            _ => [Copy(0), Copy(place - 1), Copy(place), me],
        };

        bool BeatsPlace(int other) => leaderboard[other].stats?.dailyScore < newScore;

        TournamentParticipant Copy(int other) => CreateParticipantFromParticipant(leaderboard[other]);
    }
}
