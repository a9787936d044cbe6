/*
 * Defines the fallback values that tracking events read through getters when a call doesn't supply
 * them. Every member has a default body that returns null, so a class implements just the getters
 * it has data for. ScriptableTrackingParameters does this, and the remaining getters keep
 * answering null for it. A getter whose name in the class differs from the one here still
 * compiles, but doesn't replace the default, so rename both together.
 */
namespace Worbix.Client;

/// <summary>
/// A tracking event contains these values if the caller doesn't pass them as arguments, for example the current round. They are read when the event
/// is created. Null values are left out.
/// </summary>
public interface ICustomTrackingParameters
{
    /// <summary>
    /// Text, although the level starts as a number: ScriptableTrackingParameters formats it with
    /// the invariant culture.
    /// </summary>
    string? GetCore_level() => null;
    string? GetCore_level_complete_info() => null;
    long? GetEnergy_currency_balance() => null;
    string? GetGame_id() => null;
    string? GetGame_mode_tier1() => null;
    string? GetGame_mode_tier2() => null;
    string? GetGlobal_happening_start_ts() => null;
    string? GetGlobal_happening_type() => null;
    long? GetHappening_leaderboard_position() => null;
    string? GetHappening_start_ts() => null;
    string? GetHappening_tier1_id() => null;
    string? GetHappening_tier2_id() => null;
    string? GetLocation() => null;
    long? GetMerge_board_fillrate() => null;
    long? GetPrimary_currency_balance() => null;
    string? GetProgression() => null;
    string? GetRoom_id() => null;
    /// <summary>
    /// ScriptableTrackingParameters derives this from the same field as GetRound_number, so round 3
    /// gives "3" here and 3 there.
    /// </summary>
    string? GetRound_id() => null;
    long? GetSecondary_currency_balance() => null;
    long? GetSkill() => null;
    long? GetXp() => null;
    string? GetEcon_fail_reason() => null;
    string? GetEcon_reason() => null;
    /// <summary>
    /// One text for a whole list. In ScriptableTrackingParameters the amounts and
    /// GetEcon_received_units are comma-separated and match by position, for example "100,5" with
    /// "Coin,Chips".
    /// </summary>
    string? GetEcon_received_amounts() => null;
    string? GetEcon_received_units() => null;
    string? GetEcon_spent_amount() => null;
    string? GetEcon_spent_unit() => null;
    string? GetEcon_transaction_id() => null;
    string? GetEcon_type_of_engagement() => null;
    string? GetGame_board_id() => null;
    bool? GetGame_is_friend() => null;
    bool? GetGame_is_recorded() => null;
    string? GetGame_language() => null;
    string? GetGame_opponent_type() => null;
    string? GetGame_opponent_userid() => null;
    string? GetGame_start_code() => null;
    long? GetGame_final_bonus() => null;
    long? GetGame_final_score() => null;
    bool? GetGame_is_victory() => null;
    long? GetGame_opponent_final_bonus() => null;
    long? GetGame_opponent_final_score() => null;
    long? GetGame_streak_count() => null;
    /// <summary>
    /// ScriptableTrackingParameters fills this from the value that SetWinLossRate stores.
    /// </summary>
    long? GetGame_win_lose_margin() => null;
    string? GetRound_bonus() => null;
    long? GetRound_number() => null;
    string? GetRound_opponent_bonus() => null;
    string? GetRound_opponent_running_score() => null;
    long? GetRound_opponent_score() => null;
    long? GetRound_player_sequence() => null;
    string? GetRound_running_score() => null;
    long? GetRound_score() => null;
    long? GetRound_streak() => null;
    long? GetRound_total_rounds() => null;
    string? GetRound_word() => null;
    string? GetGui_adjust_id() => null;
    string? GetGui_element() => null;
    string? GetGui_screen() => null;
    string? GetGui_value() => null;
    string? GetHappening_end_ts() => null;
    bool? GetHappening_is_recurring() => null;
    string? GetMagic_type_tier1() => null;
    string? GetMagic_type_tier2() => null;
    /// <summary>
    /// The interval in seconds, which PingTrackingTicker stores when it is created.
    /// </summary>
    long? GetPing_interval() => null;
    /// <summary>
    /// Plain text, so the compiler doesn't check it against the names in Tracking.Ad_class.
    /// </summary>
    string? GetAd_class() => null;
    string? GetAd_id() => null;
    string? GetAd_info() => null;
    bool? GetAd_is_generating_rev() => null;
    bool? GetAd_is_impression() => null;
    string? GetAd_placement() => null;
    string? GetAd_reason() => null;
    string? GetTutorial_name() => null;
    long? GetTutorial_step_tier1() => null;
    string? GetTutorial_step_tier1_name() => null;
    long? GetTutorial_step_tier2() => null;
    string? GetTutorial_step_tier2_name() => null;
}
