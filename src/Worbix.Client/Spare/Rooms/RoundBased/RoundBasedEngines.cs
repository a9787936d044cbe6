/*
 * Predicts on the client how submitted rounds and resignations move a round-based game forward.
 * The base class reads and writes the shared dictionary state, whose CurrentRoundIndex both
 * engines advance. The live engine derives the next round from the invocation stack, while the
 * engine for recordings simply counts up. Both end the game by setting the room's status.
 */
using System.Globalization;
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

public abstract class RoundBasedEngine : PredictionMultiplayerEngine
{
    public RoundBasedDictionaryState GetDictionaryState() => GetGenericState<RoundBasedDictionaryState>()!;

    /// <summary>
    /// Throws if the server parameter is missing or isn't a whole number.
    /// </summary>
    public int GetMaxRounds() => int.Parse(GetServerParameter("maxRounds")!, CultureInfo.InvariantCulture);

    public void EndGame() => GetRoomAdapter().SetRoomStatus(MultiplayerMethods.FinishedGame);

    /// <summary>
    /// Copies the state and changes the index alone, so its other values are kept.
    /// </summary>
    protected void BeginRound(int index) => PutGenericState(GetDictionaryState() with { CurrentRoundIndex = index });
}

public sealed class RoundBasedPredictionMultiplayerEngine : RoundBasedEngine
{
    [PredictionCommand(RoundBasedCommandName.SubmitRound)]
    public void SubmitRound(PredictionCommandContext context) => MoveOn(context.GetPredictedInvocationStack());

    [PredictionCommand(RoundBasedCommandName.Resign)]
    public void Resign(PredictionCommandContext context) => MoveOn(context.GetPredictedInvocationStack());

    private void MoveOn(ICommandInvocationStack stack)
    {
        var current = GetDictionaryState().CurrentRoundIndex;
        // Null from GetRound ends the game. If it returns the current index, the state stays as it
        // is.
        if (stack.GetRound(current, GetMaxRounds()) is not { } round)
        {
            EndGame();
        }
        else if (round != current)
        {
            BeginRound(round);
        }
    }
}

/// <summary>The rules of a game against a recording. The player never has to wait, because the recording contains the opponent's rounds.</summary>
public sealed class RoundBasedRecordedPredictionMultiplayerEngine : RoundBasedEngine
{
    [PredictionCommand(RoundBasedCommandName.SubmitRound)]
    public void SubmitRound(PredictionCommandContext context)
    {
        // Must come before the check for the end. With 3 rounds, the third submission moves the
        // index from 2 to 3, and 3 >= 3 ends the game.
        BeginRound(GetDictionaryState().CurrentRoundIndex + 1);
        if (DidGameEnd())
        {
            EndGame();
        }
    }

    [PredictionCommand(RoundBasedCommandName.Resign)]
    public void Resign(PredictionCommandContext context) => EndGame();

    public bool DidGameEnd() => GetDictionaryState().CurrentRoundIndex >= GetMaxRounds();
}
