/*
 * Describes the course of a game as event data: started, continued, round finished and game
 * finished. GameEvent adds what these events share about the board, boosters, difficulty and
 * opponent to the common values of StandardEvent. Nullable properties that stay null are left out
 * of the JSON, through the attribute on StandardEvent, while properties that can't be null are
 * written even if nobody sets them.
 */
namespace Worbix.Client.StandardEvents;

public abstract class GameEvent : StandardEvent
{
    public string? GameBoardId { get; set; }
    public string? GameBoardType { get; set; }
    public string? GameBoostersActive { get; set; }
    public long? GameDifficulty { get; set; }
    public string? GameDifficultyComponents { get; set; }
    public string? GameDifficultyComponentsAmounts { get; set; }
    public string? GameDifficultyDisplay { get; set; }
    public string? GameDifficultyDisplayReason { get; set; }
    public bool? GameIsFriend { get; set; }
    public bool? GameIsRecorded { get; set; }
    public string? GameLanguage { get; set; }
    public GameOpponentType? GameOpponentType { get; set; }
    /// <summary>
    /// The lower-case i matters: the name becomes "game_opponent_userid", while UserId would end in
    /// "user_id".
    /// </summary>
    public string? GameOpponentUserid { get; set; }
    public string? GameStartCode { get; set; }
}

/// <summary>
/// Json.NET writes enums as numbers unless a converter is set, which would make Bot 0 and User 1,
/// so the order of the members can matter.
/// </summary>
public enum GameOpponentType
{
    Bot,
    User,
}

public sealed class GameContinued : GameEvent;

public sealed class GameFinished : GameEvent
{
    public long? GameFinalBonus { get; set; }
    public long? GameFinalScore { get; set; }
    /// <summary>
    /// Not nullable, so the event contains false if nobody sets the result.
    /// </summary>
    public bool GameIsVictory { get; set; }
    public long? GameOpponentFinalBonus { get; set; }
    public long? GameOpponentFinalScore { get; set; }
    public long? GameStreakCount { get; set; }
    public long? GameWinLoseMargin { get; set; }
}

public sealed class GameRoundFinished : GameEvent
{
    public string? RoundBonus { get; set; }
    public long? RoundItemsAttempted { get; set; }
    public long? RoundItemsAvailable { get; set; }
    public long? RoundItemsSuccessful { get; set; }
    public long? RoundNumber { get; set; }
    public string? RoundOpponentBonus { get; set; }
    public string? RoundOpponentRunningScore { get; set; }
    public long? RoundOpponentScore { get; set; }
    public long? RoundPlayerSequence { get; set; }
    public string? RoundRunningScore { get; set; }
    public long? RoundScore { get; set; }
    public long? RoundSlotsAvailable { get; set; }
    public long? RoundStreak { get; set; }
    public long? RoundTotalRounds { get; set; }
    public string? RoundWord { get; set; }
}

public sealed class GameStarted : GameEvent
{
    public string? GameBoostersAvailable { get; set; }
    public string? GameBoostersAvailableAmounts { get; set; }
}
