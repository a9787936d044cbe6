using System.Globalization;
using Worbix.Client.Rooms;

namespace Worbix.Client;

/// <summary>
/// What the game puts down for the standard events: the round, the screen and the happening of the moment. The rest it asks the
/// player's data for.
/// </summary>
public sealed partial class ScriptableTrackingParameters : ICustomTrackingParameters
{
    static ScriptableTrackingParameters() => Host.Resetting += static () => Shared = new ScriptableTrackingParameters();

    public static ScriptableTrackingParameters Shared { get; private set; } = new();

    public string? GetCore_level() => Text(GetCorePlayerData()?.GetUserLevel());
    public long? GetXp() => GetCorePlayerData()?.GetUserProgressRequestObject()?.userExperience;
    public long? GetSkill() => GetCorePlayerData() is { } player
        ? GetMethod<StatisticMethodsExtended>()?.GetUserStatisticFromCache(player.GetUserId(), FilePersistantManager.GetCurrentLanguage())?.ranking
        : null;

    public long? GetPrimary_currency_balance() => GetBalance(SkylanceConfig.CurrencyId.Coin);
    public long? GetSecondary_currency_balance() => GetBalance(SkylanceConfig.CurrencyId.Chips);

    [WxCustomTracking(Usage.NoNeeded)]
    public string? GetProgression() => null;

    [WxCustomTracking(Usage.NoNeeded)]
    public long? GetEnergy_currency_balance() => null;

    public string? GetLocation() => m_CurrentView;

    public string? GetGame_mode_tier1() => m_GameMode;

    [WxCustomTracking(Usage.NoNeeded)]
    public string? GetGame_mode_tier2() => null;

    public string? GetGame_language() => m_GameLanguage;
    public string? GetGame_opponent_type() => m_GameOpponentType;
    public string? GetGame_opponent_userid() => m_GameOpponentUserId;
    public bool? GetGame_is_friend() => m_GameIsFriend;
    public bool? GetGame_is_victory() => m_GameIsVictory;
    public long? GetGame_final_score() => m_GameFinalScore;
    public long? GetGame_opponent_final_score() => m_OpponentFinalScore;
    public long? GetGame_win_lose_margin() => m_WinLossRate;

    public string? GetGame_id() => Text(m_GameId);
    public string? GetRoom_id() => ActiveEventRoom.Room?.GetRoomId();
    public string? GetRound_id() => Text(m_RoundNumber);
    public long? GetRound_number() => m_RoundNumber;
    public long? GetRound_total_rounds() => m_RoundsTotalRounds;
    public long? GetRound_score() => m_RoundScore;
    public long? GetRound_opponent_score() => m_RoundOpponentScore;

    public string? GetHappening_edition() => m_HappeningEdition;

    [WxCustomTracking(Usage.Exceptional, "Only for solo mode events")]
    public string? GetHappening_start_ts() => m_HappeningStartTS;

    public string? GetHappening_end_ts() => m_HappeningEndTS;
    public bool? GetHappening_is_recurring() => m_HappeningRecurring;
    public string? GetHappening_tier1_id() => m_HappeningTier1Id;
    public string? GetHappening_tier2_id() => m_HappeningTier2Id;
    public string? GetHappeningTier1Id() => m_HappeningTier1Id;
    public string? GetHappeningTier2Id() => m_HappeningTier2Id;
    public string? GetHappeningTypeTier1() => m_HappeningTypeTier1;

    [WxCustomTracking(Usage.Exceptional, "Only for leaderboard and totalizer")]
    public long? GetHappening_leaderboard_position() => m_LeaderBoardPosition;

    public string? GetEcon_reason() => m_EconReason;
    public string? GetEcon_fail_reason() => m_EconFailReason;
    public string? GetEcon_spent_unit() => m_EconSpentUnit;
    public string? GetEcon_spent_amount() => Text(m_EconSpentAmount);
    public string? GetEcon_received_units() => string.Join(',', m_EconReceivedUnits ?? []);
    public string? GetEcon_received_amounts() => string.Join(',', m_EconReceivedAmounts ?? []);
    public string? GetEcon_transaction_id() => m_EconTransactionId;

    public string? GetAd_class() => m_AdClass;
    public string? GetAd_id() => m_AdId;
    public string? GetAd_info() => m_AdInfo;
    public bool? GetAd_is_generating_rev() => m_AdIsGeneratingRevenue;
    public bool? GetAd_is_impression() => m_AdIsImpression;
    public string? GetAd_placement() => m_AdPlacement;
    public string? GetAd_reason() => m_AdReason;

    public long? GetPing_interval() => m_PingInterval;

    /// <summary>Null before the backend client has started.</summary>
    public T? GetMethod<T>() where T : SkylanceMethods => Locator.FindReference<Skylance>()?.Get<T>();

    public CoreSessionPlayerPersistedData? GetCorePlayerData() => GetMethod<UserMethodsExtended>()?.CorePlayerData;

    public long GetBalance(SkylanceConfig.CurrencyId currencyId) =>
        GetMethod<CommerceMethodsExtended>()?.GetPersistedWalletData(currencyId)?.GetAmount() ?? 0;

    private static string? Text(long? number) => number?.ToString(CultureInfo.InvariantCulture);
}
