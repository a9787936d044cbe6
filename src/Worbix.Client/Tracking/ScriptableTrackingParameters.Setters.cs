/*
 * Holds the values that the game sets for tracking events, which the getters of this class return
 * when an event is created. Null means that no value is set. The location and the game mode stay
 * until the next call of their setters, while the complex methods of Tracking set the opponent,
 * result, round, economy and ad values for one event and then set them back to null. A value set
 * by hand in one of those groups is therefore lost after the next such event.
 */
namespace Worbix.Client;

public sealed partial class ScriptableTrackingParameters
{
    /// <summary>
    /// Returned by GetLocation, despite the different name.
    /// </summary>
    private string? _currentView;
    private string? _gameMode;
    /// <summary>
    /// Stored as a number, but GetGame_id returns it as text.
    /// </summary>
    private long? _gameId;
    private string? _gameLanguage;
    private string? _gameOpponentType;
    private string? _gameOpponentUserId;
    private bool? _gameIsFriend;
    private bool? _gameIsVictory;
    private long? _gameFinalScore;
    private long? _opponentFinalScore;
    /// <summary>
    /// Leaves the class as the win or lose margin, through GetGame_win_lose_margin.
    /// </summary>
    private long? _winLossRate;
    /// <summary>
    /// Feeds both GetRound_number and GetRound_id, so a change affects two values.
    /// </summary>
    private long? _roundNumber;
    private long? _roundsTotalRounds;
    private long? _roundScore;
    private long? _roundOpponentScore;

    /// <summary>
    /// ICustomTrackingParameters has no getter for this field or for _happeningTypeTier1.
    /// Tracking's complex methods read both from this class and pass them on as arguments.
    /// </summary>
    private string? _happeningEdition;
    private string? _happeningStartTS;
    private string? _happeningEndTS;
    private bool? _happeningRecurring;
    private string? _happeningTier1Id;
    private string? _happeningTier2Id;
    private string? _happeningTypeTier1;
    private long? _leaderBoardPosition;

    private string? _econReason;
    private string? _econFailReason;
    private string? _econSpentUnit;
    private long? _econSpentAmount;
    /// <summary>
    /// Belongs together with _econReceivedAmounts: the entry at an index in one list goes with the
    /// entry at the same index in the other, so set both from the same source.
    /// </summary>
    private List<string>? _econReceivedUnits;
    private List<long>? _econReceivedAmounts;
    private string? _econTransactionId;

    private string? _adClass;
    private string? _adId;
    private string? _adInfo;
    private bool? _adIsGeneratingRevenue;
    private bool? _adIsImpression;
    private string? _adPlacement;
    private string? _adReason;

    private long? _pingInterval;

    public void SetCurrentLocation(string? value) => _currentView = value;
    public void SetGameId(long? value) => _gameId = value;
    public void SetGameMode(string? value) => _gameMode = value;
    public void SetGameLanguage(string? value) => _gameLanguage = value;
    public void SetGameOpponentType(string? value) => _gameOpponentType = value;
    public void SetGameOpponentId(string? value) => _gameOpponentUserId = value;
    public void SetGameIsFriend(bool? value) => _gameIsFriend = value;
    public void SetGame_is_victory(bool? value) => _gameIsVictory = value;
    public void SetGameFinalScore(long? value) => _gameFinalScore = value;
    public void SetOpponentFinalScore(long? value) => _opponentFinalScore = value;
    public void SetWinLossRate(long? value) => _winLossRate = value;
    public void SetRoundNumber(long? value) => _roundNumber = value;
    public void SetRoundTotalRounds(long? value) => _roundsTotalRounds = value;
    public void SetRoundScore(long? value) => _roundScore = value;
    public void SetRoundOpponentScore(long? value) => _roundOpponentScore = value;

    public void SetHappeningEdition(string? value) => _happeningEdition = value;
    public void SetHappeningStartTS(string? value) => _happeningStartTS = value;
    public void SetHappening_end_ts(string? value) => _happeningEndTS = value;
    public void SetHappening_is_recurring(bool? value) => _happeningRecurring = value;
    public void SetHappeningTier1Id(string? value) => _happeningTier1Id = value;
    public void SetHappeningTier2Id(string? value) => _happeningTier2Id = value;
    public void SetHappeningTypeTier1(string? value) => _happeningTypeTier1 = value;
    public void SetHappeningLeaderboardPosition(long? value) => _leaderBoardPosition = value;

    public void SetEconReason(string? value) => _econReason = value;
    public void SetEconFailReason(string? value) => _econFailReason = value;
    public void SetEconSpentUnit(string? value) => _econSpentUnit = value;
    public void SetEconSpentAmount(long? value) => _econSpentAmount = value;
    /// <summary>
    /// Keeps the list itself, not a copy, so later changes to the list show up the next time the
    /// getter is read.
    /// </summary>
    public void SetEconReceivedUnits(List<string>? value) => _econReceivedUnits = value;
    public void SetEconReceivedAmounts(List<long>? value) => _econReceivedAmounts = value;
    public void SetTransactionId(string? value) => _econTransactionId = value;

    public void SetAd_class(string? value) => _adClass = value;
    public void SetAd_id(string? value) => _adId = value;
    public void SetAd_info(string? value) => _adInfo = value;
    public void SetAd_is_generating_rev(bool? value) => _adIsGeneratingRevenue = value;
    public void SetAd_is_impression(bool? value) => _adIsImpression = value;
    public void SetAd_placement(string? value) => _adPlacement = value;
    public void SetAd_reason(string? value) => _adReason = value;

    /// <summary>
    /// Takes a plain int, so unlike the other setters it can't remove the value again.
    /// </summary>
    public void SetPingInterval(int seconds) => _pingInterval = seconds;
}
