/*
 * Keeps league scores beside the players' own state and ranks them. UpdateMyLeagueScore sends both
 * in one command, with the score in the generic payload. LeaguePredictionMultiplayerEngine applies
 * such an update on the device, and GetAllPlayerScoresInLeagueDescendingScore reads the scores
 * back from the participants' generic state. Participants whose generic state is empty are left
 * out rather than listed with 0.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

public sealed record LeagueLeaderboardEntry(long UserId, long Score);

public class LeagueRoom<TPlayerState, TSelf, TBytePayload>(MultiplayerMethods multiplayerMethods, IRoom room)
    : MultiplayerEventRoom<TPlayerState, TSelf, TBytePayload>(multiplayerMethods, room)
    where TPlayerState : notnull
    where TSelf : LeagueRoom<TPlayerState, TSelf, TBytePayload>
{
    /// <summary>Returns the players' scores, the highest first. If players have the same score, the one who joined first comes first.</summary>
    public List<LeagueLeaderboardEntry> GetAllPlayerScoresInLeagueDescendingScore() =>
    [
        .. GameState.ParticipantStates.GetAllParticipantState()
            .Where(static state => !state.GenericState.Empty)
            .Select(static state => new LeagueLeaderboardEntry(state.UserId, state.GenericState.GetPayload<LeagueScoreReport>().Score))
            .OrderByDescending(static entry => entry.Score),
    ];

    public void UpdateMyLeagueScore(
        LeagueScoreUpdate scoreUpdate, TPlayerState playerState, Action<TessaryResult<TSelf>>? callback, bool updateRoomWithResult) =>
        InvokeEngineCommands([LeagueCommands.UpdateLeagueWithScore(scoreUpdate, playerState)], Answer(callback, updateRoomWithResult));
}

public static class LeagueCommands
{
    public static IEngineCommandRequest UpdateLeagueWithScore(LeagueScoreUpdate scoreUpdate, object playerState)
    {
        var command = MultiplayerEventCommands.CreatePlayerUpdateCommand(playerState);
        // The prediction engine copies the entries of this payload and sets "score" among them, so
        // a TotalScore of 120 becomes a leaderboard entry of 120.
        command.GenericPayload.SetPayload(scoreUpdate);
        return command;
    }
}

public sealed class LeaguePredictionMultiplayerEngine : PredictionMultiplayerEngine
{
    [PredictionCommand(CommandName.UpdateParticipantState)]
    public void UpdateParticipantState(PredictionCommandContext context)
    {
        // The player's state is stored with or without a score. If the command carries no
        // LeagueScoreUpdate, the generic state, and with it the player's place on the leaderboard,
        // stays as it was.
        PutParticipantState(context.GetInvokerUserId(), context.GetPayload().GetByteArray());
        if (context.GetGenericPayload<LeagueScoreUpdate>() is { } update)
        {
            // Copies the score to the key "score", from which the leaderboard reads it. Otherwise, the leaderboard would show 0 until the server has
            // answered.
            PutParticipantGenericState(
                context.GetInvokerUserId(), new Dictionary<string, object?>(context.GetGenericPayload()!) { ["score"] = update.TotalScore });
        }
        context.SetPersistingCommandInvocation(false);
    }
}
