namespace Worbix.Client;

public sealed partial class ScriptableTrackingParameters
{
    private string? m_CurrentView;
    private string? m_GameMode;
    private long? m_GameId;
    private string? m_GameLanguage;
    private string? m_GameOpponentType;
    private string? m_GameOpponentUserId;
    private bool? m_GameIsFriend;
    private bool? m_GameIsVictory;
    private long? m_GameFinalScore;
    private long? m_OpponentFinalScore;
    private long? m_WinLossRate;
    private long? m_RoundNumber;
    private long? m_RoundsTotalRounds;
    private long? m_RoundScore;
    private long? m_RoundOpponentScore;

    private string? m_HappeningEdition;
    private string? m_HappeningStartTS;
    private string? m_HappeningEndTS;
    private bool? m_HappeningRecurring;
    private string? m_HappeningTier1Id;
    private string? m_HappeningTier2Id;
    private string? m_HappeningTypeTier1;
    private long? m_LeaderBoardPosition;

    private string? m_EconReason;
    private string? m_EconFailReason;
    private string? m_EconSpentUnit;
    private long? m_EconSpentAmount;
    private List<string>? m_EconReceivedUnits;
    private List<long>? m_EconReceivedAmounts;
    private string? m_EconTransactionId;

    private string? m_AdClass;
    private string? m_AdId;
    private string? m_AdInfo;
    private bool? m_AdIsGeneratingRevenue;
    private bool? m_AdIsImpression;
    private string? m_AdPlacement;
    private string? m_AdReason;

    private long? m_PingInterval;

    public void SetCurrentLocation(string? value) => m_CurrentView = value;
    public void SetGameId(long? value) => m_GameId = value;
    public void SetGameMode(string? value) => m_GameMode = value;
    public void SetGameLanguage(string? value) => m_GameLanguage = value;
    public void SetGameOpponentType(string? value) => m_GameOpponentType = value;
    public void SetGameOpponentId(string? value) => m_GameOpponentUserId = value;
    public void SetGameIsFriend(bool? value) => m_GameIsFriend = value;
    public void SetGame_is_victory(bool? value) => m_GameIsVictory = value;
    public void SetGameFinalScore(long? value) => m_GameFinalScore = value;
    public void SetOpponentFinalScore(long? value) => m_OpponentFinalScore = value;
    public void SetWinLossRate(long? value) => m_WinLossRate = value;
    public void SetRoundNumber(long? value) => m_RoundNumber = value;
    public void SetRoundTotalRounds(long? value) => m_RoundsTotalRounds = value;
    public void SetRoundScore(long? value) => m_RoundScore = value;
    public void SetRoundOpponentScore(long? value) => m_RoundOpponentScore = value;

    public void SetHappeningEdition(string? value) => m_HappeningEdition = value;
    public void SetHappeningStartTS(string? value) => m_HappeningStartTS = value;
    public void SetHappening_end_ts(string? value) => m_HappeningEndTS = value;
    public void SetHappening_is_recurring(bool? value) => m_HappeningRecurring = value;
    public void SetHappeningTier1Id(string? value) => m_HappeningTier1Id = value;
    public void SetHappeningTier2Id(string? value) => m_HappeningTier2Id = value;
    public void SetHappeningTypeTier1(string? value) => m_HappeningTypeTier1 = value;
    public void SetHappeningLeaderboardPosition(long? value) => m_LeaderBoardPosition = value;

    public void SetEconReason(string? value) => m_EconReason = value;
    public void SetEconFailReason(string? value) => m_EconFailReason = value;
    public void SetEconSpentUnit(string? value) => m_EconSpentUnit = value;
    public void SetEconSpentAmount(long? value) => m_EconSpentAmount = value;
    public void SetEconReceivedUnits(List<string>? value) => m_EconReceivedUnits = value;
    public void SetEconReceivedAmounts(List<long>? value) => m_EconReceivedAmounts = value;
    public void SetTransactionId(string? value) => m_EconTransactionId = value;

    public void SetAd_class(string? value) => m_AdClass = value;
    public void SetAd_id(string? value) => m_AdId = value;
    public void SetAd_info(string? value) => m_AdInfo = value;
    public void SetAd_is_generating_rev(bool? value) => m_AdIsGeneratingRevenue = value;
    public void SetAd_is_impression(bool? value) => m_AdIsImpression = value;
    public void SetAd_placement(string? value) => m_AdPlacement = value;
    public void SetAd_reason(string? value) => m_AdReason = value;

    public void SetPingInterval(int seconds) => m_PingInterval = seconds;
}
