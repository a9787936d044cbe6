/*
 * Supplies tracking events with their fallback values. The level, experience, skill, balances and
 * room are looked up anew on each call, from backend modules and the active event room, so they
 * reflect the moment when the event is created. The getters for values that the game sets return
 * the fields behind the setters, partly converted to text. Before the backend client exists,
 * GetMethod returns null, and the lookups that use it end in null, or in 0 for balances.
 */
using System.Globalization;
using Worbix.Client.Rooms;

namespace Worbix.Client;

/// <summary>The default values for tracking events. The game sets some, such as the current screen. The others come from the player's data.</summary>
public sealed partial class ScriptableTrackingParameters : ICustomTrackingParameters
{
    /// <summary>
    /// PingTrackingTicker uses this instance by default, and Tracking's complex methods fall back
    /// to it when no other parameters are set.
    /// </summary>
    public static ScriptableTrackingParameters Shared => OnePerGame<ScriptableTrackingParameters>.Instance;

    public string? GetCore_level() => Text(GetCorePlayerData()?.GetUserLevel());
    public long? GetXp() => GetCorePlayerData()?.GetUserProgressRequestObject()?.userExperience;
    /// <summary>
    /// Needs the player, the statistics module and a statistic for the player in the current
    /// language. If one of them is missing, the result is null. The language comes from
    /// FilePersistantManager, not from SetGameLanguage.
    /// </summary>
    public long? GetSkill() => GetCorePlayerData() is { } player
        ? GetMethod<StatisticMethodsExtended>()?.GetUserStatisticFromCache(player.GetUserId(), FilePersistantManager.GetCurrentLanguage())?.ranking
        : null;

    public long? GetPrimary_currency_balance() => GetBalance(SkylanceConfig.CurrencyId.Coin);
    public long? GetSecondary_currency_balance() => GetBalance(SkylanceConfig.CurrencyId.Chips);

    [WxCustomTracking(Usage.NoNeeded)]
    public string? GetProgression() => null;

    [WxCustomTracking(Usage.NoNeeded)]
    public long? GetEnergy_currency_balance() => null;

    public string? GetLocation() => _currentView;

    public string? GetGame_mode_tier1() => _gameMode;

    [WxCustomTracking(Usage.NoNeeded)]
    public string? GetGame_mode_tier2() => null;

    public string? GetGame_language() => _gameLanguage;
    public string? GetGame_opponent_type() => _gameOpponentType;
    public string? GetGame_opponent_userid() => _gameOpponentUserId;
    public bool? GetGame_is_friend() => _gameIsFriend;
    public bool? GetGame_is_victory() => _gameIsVictory;
    public long? GetGame_final_score() => _gameFinalScore;
    public long? GetGame_opponent_final_score() => _opponentFinalScore;
    public long? GetGame_win_lose_margin() => _winLossRate;

    /// <summary>
    /// Text keeps null as null, so an unset id doesn't become an empty string.
    /// </summary>
    public string? GetGame_id() => Text(_gameId);
    public string? GetRoom_id() => ActiveEventRoom.Room?.GetRoomId();
    public string? GetRound_id() => Text(_roundNumber);
    public long? GetRound_number() => _roundNumber;
    public long? GetRound_total_rounds() => _roundsTotalRounds;
    public long? GetRound_score() => _roundScore;
    public long? GetRound_opponent_score() => _roundOpponentScore;

    /// <summary>
    /// Not part of the interface, so a caller needs this class and not just
    /// ICustomTrackingParameters to read it.
    /// </summary>
    public string? GetHappening_edition() => _happeningEdition;

    [WxCustomTracking(Usage.Exceptional, "Only for solo mode events")]
    public string? GetHappening_start_ts() => _happeningStartTS;

    public string? GetHappening_end_ts() => _happeningEndTS;
    public bool? GetHappening_is_recurring() => _happeningRecurring;
    public string? GetHappening_tier1_id() => _happeningTier1Id;
    public string? GetHappening_tier2_id() => _happeningTier2Id;
    public string? GetHappeningTier1Id() => _happeningTier1Id;
    public string? GetHappeningTier2Id() => _happeningTier2Id;
    public string? GetHappeningTypeTier1() => _happeningTypeTier1;

    [WxCustomTracking(Usage.Exceptional, "Only for leaderboard and totalizer")]
    public long? GetHappening_leaderboard_position() => _leaderBoardPosition;

    public string? GetEcon_reason() => _econReason;
    public string? GetEcon_fail_reason() => _econFailReason;
    public string? GetEcon_spent_unit() => _econSpentUnit;
    public string? GetEcon_spent_amount() => Text(_econSpentAmount);
    /// <summary>
    /// With the units Coin and Chips the result is "Coin,Chips". Without a list it is an empty
    /// string, never null, and the same goes for the amounts.
    /// </summary>
    public string? GetEcon_received_units() => string.Join(',', _econReceivedUnits ?? []);
    public string? GetEcon_received_amounts() => string.Join(',', _econReceivedAmounts ?? []);
    public string? GetEcon_transaction_id() => _econTransactionId;

    public string? GetAd_class() => _adClass;
    public string? GetAd_id() => _adId;
    public string? GetAd_info() => _adInfo;
    public bool? GetAd_is_generating_rev() => _adIsGeneratingRevenue;
    public bool? GetAd_is_impression() => _adIsImpression;
    public string? GetAd_placement() => _adPlacement;
    public string? GetAd_reason() => _adReason;

    public long? GetPing_interval() => _pingInterval;

    /// <summary>Returns a backend module, or null if the backend client hasn't started yet.</summary>
    public T? GetMethod<T>() where T : SkylanceMethods => Locator.FindReference<Skylance>()?.Get<T>();

    public CoreSessionPlayerPersistedData? GetCorePlayerData() => GetMethod<UserMethodsExtended>()?.CorePlayerData;

    /// <summary>
    /// Returns 0 both for an empty wallet and when the module or the wallet data is missing, so an
    /// event can't tell these cases apart.
    /// </summary>
    public long GetBalance(SkylanceConfig.CurrencyId currencyId) =>
        GetMethod<CommerceMethodsExtended>()?.GetPersistedWalletData(currencyId)?.GetAmount() ?? 0;

    /// <summary>
    /// The invariant culture keeps the text the same on devices with different regional settings.
    /// </summary>
    private static string? Text(long? number) => number?.ToString(CultureInfo.InvariantCulture);
}
