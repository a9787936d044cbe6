/*
 * Predicts on the client how submitting a round or resigning changes a round-based game. One
 * engine works out the round from the predicted commands; the other, for recorded opponents,
 * simply counts up. Both finish the room when no round is left, and need the server parameter
 * maxRounds to be a whole number.
 */
using System.Globalization;

namespace TessaryMultiplayer.RoundBased;

public sealed class RoundBasedPredictionMultiplayerEngine : PredictionMultiplayerEngine
{
    [PredictionCommand(RoundBasedCommandName.SubmitRound)]
    public void SubmitRound(PredictionCommandContext context) => MoveOn(context.GetPredictedInvocationStack());

    [PredictionCommand(RoundBasedCommandName.Resign)]
    public void Resign(PredictionCommandContext context) => MoveOn(context.GetPredictedInvocationStack());

    /// <summary>
    /// Both commands end up here, because the round follows from the whole stack and not from the
    /// command at hand.
    /// </summary>
    private void MoveOn(ICommandInvocationStack stack)
    {
        var state = GetGenericState<RoundBasedDictionaryState>()!;
        var rounds = int.Parse(GetServerParameter("maxRounds")!, CultureInfo.InvariantCulture);
        // No round means that the game is over; an unchanged round writes no state.
        if (stack.GetRound(state.CurrentRoundIndex, rounds) is not { } round)
            GetRoomAdapter().SetRoomStatus(MultiplayerMethods.FinishedGame);
        else if (round != state.CurrentRoundIndex)
            PutGenericState(state with { CurrentRoundIndex = round });
    }
}

/// <summary>Nobody has to be waited for: the other player's rounds were played long ago.</summary>
public sealed class RoundBasedRecordedPredictionMultiplayerEngine : PredictionMultiplayerEngine
{
    [PredictionCommand(RoundBasedCommandName.SubmitRound)]
    public void SubmitRound(PredictionCommandContext context)
    {
        var state = GetGenericState<RoundBasedDictionaryState>()!;
        state = state with { CurrentRoundIndex = state.CurrentRoundIndex + 1 };
        PutGenericState(state);
        // The index counts from 0: with three rounds, submitting at index 2 makes it 3 and ends
        // the game.
        if (state.CurrentRoundIndex >= int.Parse(GetServerParameter("maxRounds")!, CultureInfo.InvariantCulture))
            Resign(context);
    }

    [PredictionCommand(RoundBasedCommandName.Resign)]
    public void Resign(PredictionCommandContext context) => GetRoomAdapter().SetRoomStatus(MultiplayerMethods.FinishedGame);
}
