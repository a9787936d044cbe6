/*
 * Sends events whose values come partly from arguments and partly from the shared parameters. The
 * Put methods fill one group of parameters, the matching Track method sends the event, and a
 * second Put call with nulls clears the group. This needs parameters of the type
 * ScriptableTrackingParameters, which Writable finds; if another implementation is in use, the
 * complex methods send nothing. Clearing sets null and doesn't bring back what the group held
 * before.
 */
using System.Globalization;
using TrackableGameData = Worbix.Client.FinishedGamesPersistenceTracker.TrackableGameData;

namespace Worbix.Client;

/// <summary>
/// Sends events with additional values. Each method puts the values into the shared parameters, sends the event, and removes the values again,
/// because other events must not contain them.
/// </summary>
public static partial class Tracking
{
    /// <summary>
    /// Passed as the argument before the happening edition when there is no position to report.
    /// </summary>
    private const long NoPosition = -1;

    /// <summary>
    /// Prefers the parameters that were set for Tracking and takes the shared ones if none were
    /// set. The cast gives null for another implementation of ICustomTrackingParameters, because
    /// the interface has no setters to write with.
    /// </summary>
    private static ScriptableTrackingParameters? Writable =>
        (_customTrackingParameters ?? ScriptableTrackingParameters.Shared) as ScriptableTrackingParameters;

    /// <summary>
    /// The board type and boosters go straight to Trackgame_started, while the opponent, friend
    /// flag and language travel through the parameters.
    /// </summary>
    public static void Trackgame_started_complex(
        string? game_board_type, string? game_boosters_active, string? game_boosters_available, string? game_boosters_available_amounts,
        string? game_opponent_type, string? game_opponent_user_id, bool game_is_friend, string? game_language)
    {
        if (Writable is { } parameters)
        {
            // Has to come before the Track call, since the getters are read when the event is
            // created.
            PutGame(parameters, game_opponent_type, game_opponent_user_id, game_is_friend, game_language);
            Trackgame_started(
                game_board_type, game_boosters_active, game_boosters_available, game_boosters_available_amounts, 0, null, null, null, null,
                null, NoPosition, parameters.GetHappening_edition(), parameters.GetHappeningTypeTier1(), null, 0, 0);
            // Without this, a later event of another kind, such as a ping, would still find this
            // opponent and language in the parameters.
            PutGame(parameters, null, null, null, null);
        }
    }

    public static void Trackgame_continued_complex(
        string? game_board_type, string? game_boosters_active, string? game_opponent_type, string? game_opponent_user_id,
        bool game_is_friend, string? game_language)
    {
        if (Writable is { } parameters)
        {
            PutGame(parameters, game_opponent_type, game_opponent_user_id, game_is_friend, game_language);
            Trackgame_continued(
                game_board_type, game_boosters_active, 0, null, null, null, null,
                null, 0, parameters.GetHappening_edition(), parameters.GetHappeningTypeTier1(), null, 0, 0);
            PutGame(parameters, null, null, null, null);
        }
    }

    public static void Trackgame_finished_complex(TrackableGameData? gameData)
    {
        // Without game data there is nothing to send, and the parameters stay untouched.
        if (gameData is not null && Writable is { } parameters)
        {
            PutGame(parameters, gameData.OpponentType, Text(gameData.OpponentUserID), gameData.IsFriend, Text(gameData.Language));
            // WinLossRate ends up as the value of GetGame_win_lose_margin.
            PutResult(parameters, gameData.IsVictory, gameData.PlayerScore, gameData.OpponentFinalScore, gameData.WinLossRate);
            Trackgame_finished(
                gameData.BoardType, gameData.BoostersActive, 0, null, null, null, null,
                null, NoPosition, parameters.GetHappening_edition(), parameters.GetHappeningTypeTier1(), null, 0, 0);
            PutResult(parameters, null, null, null, null);
            PutGame(parameters, null, null, null, null);
        }
    }

    public static void Trackgame_round_finished_complex(
        string? game_board_type, string? game_boosters_active, string? game_opponent_type, string? game_opponent_user_id,
        bool game_is_friend, string? game_language, long roundNumber, long roundTotalRounds, long roundScore, long? roundOpponentScore)
    {
        if (Writable is { } parameters)
        {
            PutGame(parameters, game_opponent_type, game_opponent_user_id, game_is_friend, game_language);
            // For round 3 of 5, GetRound_number returns 3, GetRound_id "3" and
            // GetRound_total_rounds 5 until the values are cleared. A null opponent score stays
            // null, so it isn't mistaken for a score of 0.
            PutRound(parameters, roundNumber, roundTotalRounds, roundScore, roundOpponentScore);
            Trackgame_round_finished(
                game_board_type, game_boosters_active, 0, null, null, null, null,
                null, NoPosition, parameters.GetHappening_edition(), parameters.GetHappeningTypeTier1(), null, 0, 0, 0, 0, 0, 0);
            // Both groups have to be cleared. The order doesn't matter, since they use different
            // fields.
            PutRound(parameters, null, null, null, null);
            PutGame(parameters, null, null, null, null);
        }
    }

    /// <param name="amountsReceivedByUnit">The received amounts. If this is empty, no event is sent.</param>
    public static void Trackeconomy_engagement_complex(
        string? spentUnit, long? spentAmount, string? reason, string? failReason, string? transactionId,
        IReadOnlyDictionary<string, long>? amountsReceivedByUnit)
    {
        // Matches null as well as an empty dictionary. An engagement that spends 50 but brings
        // nothing in is therefore logged as an error and not sent.
        if (amountsReceivedByUnit is not { Count: > 0 })
        {
            Log.Error("An economy engagement without anything received is not tracked");
        }
        else if (Writable is { } parameters)
        {
            // If the dictionary holds Coin 100 and then Chips 5, the getters return "Coin,Chips"
            // and "100,5".
            PutEconomy(parameters, spentUnit, spentAmount, reason, failReason, transactionId, amountsReceivedByUnit);
            Trackeconomy_engagement(null, 0, parameters.GetHappening_edition(), parameters.GetHappeningTypeTier1(), null, 0, 0);
            // The last null removes both the received units and the received amounts.
            PutEconomy(parameters, null, null, null, null, null, null);
        }
    }

    /// <param name="ad_class">The name of an <see cref="Ad_class"/>.</param>
    public static void Trackshow_ad_complex(
        string? ad_class, string? ad_id, string? ad_info, bool? ad_is_generating_rev, bool? ad_is_impression, string? ad_placement,
        string? ad_reason)
    {
        if (Writable is { } parameters)
        {
            PutAd(parameters, ad_class, ad_id, ad_info, ad_is_generating_rev, ad_is_impression, ad_placement, ad_reason);
            Trackshow_ad(null, NoPosition, parameters.GetHappening_edition(), parameters.GetHappeningTypeTier1(), null, 0, 0);
            PutAd(parameters, null, null, null, null, null, null, null);
        }
    }

    public static void Trackhappening_started_complex(string? end, bool isHappeningRecurring, string? happeningEdition)
    {
        if (Writable is { } parameters)
        {
            PutHappening(parameters, end, isHappeningRecurring, happeningEdition);
            Trackhappening_started(null, NoPosition, happeningEdition, parameters.GetHappeningTypeTier1(), null, 0, 0);
            // Clears the edition too: afterwards GetHappening_edition returns null until
            // SetHappeningEdition is called again.
            PutHappening(parameters, null, null, null);
        }
    }

    /// <summary>
    /// Puts and clears nothing, so the edition and type must already be in the parameters if the
    /// event should contain them.
    /// </summary>
    public static void Trackhappening_finished_complex()
    {
        if (Writable is { } parameters)
        {
            Trackhappening_finished(null, NoPosition, parameters.GetHappening_edition(), parameters.GetHappeningTypeTier1(), null, 0, 0);
            Log.Error("Happening Finished tracking event fired");
        }
    }

    /// <summary>
    /// The flag and the texts are nullable so that one method can both fill and clear the group.
    /// </summary>
    private static void PutGame(
        ScriptableTrackingParameters parameters, string? opponentType, string? opponentUserId, bool? isFriend, string? language)
    {
        parameters.SetGameOpponentType(opponentType);
        parameters.SetGameOpponentId(opponentUserId);
        parameters.SetGameIsFriend(isFriend);
        parameters.SetGameLanguage(language);
    }

    /// <summary>
    /// Thanks to the nullable types, a cleared result differs from a defeat or a score of 0.
    /// </summary>
    private static void PutResult(
        ScriptableTrackingParameters parameters, bool? isVictory, long? score, long? opponentScore, long? margin)
    {
        parameters.SetGame_is_victory(isVictory);
        parameters.SetGameFinalScore(score);
        parameters.SetOpponentFinalScore(opponentScore);
        parameters.SetWinLossRate(margin);
    }

    private static void PutRound(
        ScriptableTrackingParameters parameters, long? number, long? totalRounds, long? score, long? opponentScore)
    {
        parameters.SetRoundNumber(number);
        parameters.SetRoundTotalRounds(totalRounds);
        parameters.SetRoundScore(score);
        parameters.SetRoundOpponentScore(opponentScore);
    }

    private static void PutEconomy(
        ScriptableTrackingParameters parameters, string? spentUnit, long? spentAmount, string? reason, string? failReason,
        string? transactionId, IReadOnlyDictionary<string, long>? received)
    {
        parameters.SetEconSpentUnit(spentUnit);
        parameters.SetEconSpentAmount(spentAmount);
        parameters.SetEconReason(reason);
        parameters.SetEconFailReason(failReason);
        parameters.SetTransactionId(transactionId);
        // A dictionary returns its keys and values in the same order, so the unit and the amount
        // at each position belong together.
        parameters.SetEconReceivedUnits(received?.Keys.ToList());
        parameters.SetEconReceivedAmounts(received?.Values.ToList());
    }

    private static void PutAd(
        ScriptableTrackingParameters parameters, string? adClass, string? id, string? info, bool? isGeneratingRevenue, bool? isImpression,
        string? placement, string? reason)
    {
        parameters.SetAd_class(adClass);
        parameters.SetAd_id(id);
        parameters.SetAd_info(info);
        parameters.SetAd_is_generating_rev(isGeneratingRevenue);
        parameters.SetAd_is_impression(isImpression);
        parameters.SetAd_placement(placement);
        parameters.SetAd_reason(reason);
    }

    /// <summary>
    /// Doesn't touch the start time, the tier ids and the happening type, which stay as they were
    /// set.
    /// </summary>
    private static void PutHappening(ScriptableTrackingParameters parameters, string? end, bool? isRecurring, string? edition)
    {
        parameters.SetHappening_end_ts(end);
        parameters.SetHappening_is_recurring(isRecurring);
        parameters.SetHappeningEdition(edition);
    }

    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Trackshow_ad_complex takes the name as text: Ad_class.videos.ToString() gives "videos".
    /// Renaming a member changes that text.
    /// </summary>
    public enum Ad_class
    {
        interstitials,
        videos,
        banners,
        offerwalls,
    }
}
