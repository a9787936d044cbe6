/*
 * Builds a round's result from GameResultData, hands it in and credits its chips. OnWillShow puts
 * the result into the round's record and adjusts its experience before it calls Submit, so the
 * record is complete when it is sent. In modes that await the server, StopWaiting reads
 * _firstAttempt to choose the text that the player sees.
 */
using Worbix.Client.Rooms;
using static Worbix.Round.AbstractGameController;

namespace Worbix.Round;

public sealed partial class GameOverController
{
    private const float ShortestWait = 1;
    private const float LongestWait = 30;

    public static GameRoundResult CreateGameRoundResult()
    {
        // Null if no move qualifies. Then BestWordScore is 0 and HasBestOfBoard false, because a
        // comparison with null is false. The cast to int? lets Max return null for an empty list
        // instead of throwing.
        var best = Result.GetMoveWithMostPoints();
        return new GameRoundResult
        {
            SwipeDistance = Result.swipeDistance,
            LongestWord = Result.GetLongestMove()?.Word,
            BestWord = best?.Word,
            BestWordScore = best?.TotalScore ?? 0,
            Score = Result.totalScore,
            Experience = (int)Result.GetXPGained(),
            Ink = Result.inkGained,
            Accuracy = Result.GetAccuracy(),
            HelpersWords = Result.helpersWords,
            HasBestOfBoard = best?.TotalScore >= Result.listAllMoves.Max(static move => (int?)move.TotalScore),
            Moves = Result.listMoves,
            Bonus = Result.board?.bonus.Select(static mark => mark.ToString()).ToList(),
            Time = Result.Record?.Result.Time,
        };
    }

    /// <summary>Sends the round to the server. If the player can't go on without the server's answer, a failed request is repeated.</summary>
    private void Submit(RoundRecord round)
    {
        // Held in a local, so that later attempts send this game even if Result.game has changed
        // by then.
        var game = Result.game;
        if (round.Mode.Kind.AwaitsServer)
        {
            _firstAttempt = SubmitUntilAccepted(() => RoundKeeper.Send(round, game), Stay(), ShortestWait);
            _firstAttempt.LogFailure();
        }
        else
        {
            RoundKeeper.Send(round, game).LogFailure();
        }
        Locator.FindReference<RoundKeeper>()?.End();
    }

    /// <summary>
    /// Sends the round again and again until the server accepts it. The server never accepts a round of a game that has ended. So the attempts end
    /// some time after the player has left the screen.
    /// </summary>
    private async Task SubmitUntilAccepted(Func<Task> submit, Func<bool> isHere, float wait)
    {
        try
        {
            await submit();
            if (isHere())
            {
                EnableContinue();
            }
        }
        catch (SkylanceRequestException exception) when (wait < LongestWait || isHere())
        {
            Debug.LogWarning($"The round was not accepted, next attempt in {wait} s: {exception.Message}");
            // The wait doubles from 1 s to 2, 4, 8 and 16, and then stays at 30. If the player has
            // left, a failure at 30 passes the catch and ends in LogFailure, so the sixth attempt
            // is the last.
            Invoke(() => SubmitUntilAccepted(submit, isHere, MathF.Min(2 * wait, LongestWait)).LogFailure(), wait);
        }
    }

    internal static void ClaimChips(RoundRecord round)
    {
        var (chips, mode) = (round.Chips, round.Mode);
        var trackedMode = mode == GameMode.EventMode ? ActiveEventRoom.EventConfig?.Mode.ToString() : mode.Kind.TrackedName;
        if (chips > 0)
        {
            // The key comes from the round's time, so a repeated claim for the same round carries
            // the same key.
            Locator.FindReference<Ledger>()?.Give(
                [new Reward(PurchaseAssistant.ADD_ONE_CHIP, chips)], PurchaseReason.ChipsGainedFromRound, key: $"Round {round.Result.Time}", TrackChips);
        }

        void TrackChips(string product, PurchaseResult result)
        {
            if (result == PurchaseResult.Success)
            {
                Tracking.TrackCurrencyEarned(
                    "Chips", chips, (int)Backend.Commerce.AvailableChips, nameof(GameOverController), "round.chips", trackedMode);
            }
        }
    }
}
