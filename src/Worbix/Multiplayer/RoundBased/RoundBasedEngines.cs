using System.Globalization;

namespace TessaryMultiplayer.RoundBased;

/// <summary>A round is over when all who still play have played it, and the game after the last one, or when nobody is left to play against.</summary>
public sealed class RoundBasedPredictionMultiplayerEngine : PredictionMultiplayerEngine
{
    [PredictionCommand(RoundBasedCommandName.SubmitRound)]
    public void SubmitRound(PredictionCommandContext context) => MoveOn(context.GetPredictedInvocationStack());

    [PredictionCommand(RoundBasedCommandName.Resign)]
    public void Resign(PredictionCommandContext context) => MoveOn(context.GetPredictedInvocationStack());

    private void MoveOn(ICommandInvocationStack stack)
    {
        var players = stack.GetAllActivePlayers();
        if (players.Count > 1)
        {
            var state = GetGenericState<RoundBasedDictionaryState>()!;
            if (!stack.IsAllPlayersDoneWithRound(players, state.CurrentRoundIndex))
                return;
            if (state.CurrentRoundIndex + 1 < int.Parse(GetServerParameter("maxRounds")!, CultureInfo.InvariantCulture))
            {
                PutGenericState(state with { CurrentRoundIndex = state.CurrentRoundIndex + 1 });
                return;
            }
        }
        GetRoomAdapter().SetRoomStatus(MultiplayerMethods.FinishedGame);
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
        if (state.CurrentRoundIndex >= int.Parse(GetServerParameter("maxRounds")!, CultureInfo.InvariantCulture))
            Resign(context);
    }

    [PredictionCommand(RoundBasedCommandName.Resign)]
    public void Resign(PredictionCommandContext context) => GetRoomAdapter().SetRoomStatus(MultiplayerMethods.FinishedGame);
}
