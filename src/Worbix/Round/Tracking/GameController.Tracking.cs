/*
 * Reports the start and end of a round to tracking. The start stores the game, the round number
 * and the booster names, then fills the shared tracking parameters; the end builds its report from
 * these stored values and clears the game and the parameters again. So ReportStart has to run
 * before TrackGame or TrackGivenUp. The stored game and the parameters are static, while the round
 * number and the booster names belong to one controller.
 */
using System.Globalization;

namespace Worbix.Round;

public sealed partial class GameController
{
    /// <summary>
    /// Rounds count from zero, so a match has LastRound + 1 = 3 rounds.
    /// </summary>
    private const int LastRound = 2;

    /// <summary>The names of all boosters for reports. Bonus tiles come first.</summary>
    private static readonly string BoostersAvailable =
        string.Join(';', BoosterInfo.All.Select(static booster => booster.Type).OrderBy(static type => type != BoosterType.BonusTile));

    private string _boostersActive = "";

    /// <summary>The round that tracking reports at its end. By then, the game may already be in its next round, so the number is stored.</summary>
    private int _roundNumber;

    /// <summary>
    /// The field is static and would otherwise keep its game through a reset of the host.
    /// </summary>
    static GameController() => Host.Resetting += static () => s_Game = null;

    /// <summary>The game whose round is being played. Reports during the round contain its id.</summary>
    public static Game? s_Game { get; private set; }

    private static ScriptableTrackingParameters TrackingParameters => ScriptableTrackingParameters.Shared;

    /// <summary>
    /// A user id of 0 means that nobody is logged in.
    /// </summary>
    private static bool IsLoggedIn => Player.GetUserId() != 0;

    private static string BoardType => currentGameMode.ToString();

    private static string LanguageNumber => FilePersistantManager.GetCurrentLanguage().ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Without a login this is null and Game isn't read, so Game may be null then.
    /// </summary>
    private WorbixUser? Opponent => IsLoggedIn ? Game!.Opponent : null;

    private string OpponentType => Opponent is null ? "None" : Opponent.IsPerson() ? "Player" : "Bot";

    private static string OpponentId => Result.Record!.Opponent.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// False without an opponent, and also when the cache has no friend list for the current
    /// language.
    /// </summary>
    private bool IsFriend => Opponent is { } opponent
        && Backend.Friends.GetMyWxFriendsFromCache(FilePersistantManager.GetCurrentLanguage()) is { users: { } friends }
        && friends.Exists(friend => friend.userId == opponent.userId);

    /// <summary>If the report fails, the round continues.</summary>
    private void TrackStart() => Guard.Run(this, static game => game.ReportStart());

    private void ReportStart()
    {
        // This has to come before SetTrackingParamsObjectData, which reads the round from s_Game.
        s_Game = Game;
        _roundNumber = Game?.round ?? 0;
        TrackingParameters.SetGameId(s_Game?.id);
        // Stored now, because the boosters are gone when the end of the round is reported.
        var active = boosters.Where(static booster => booster is not EmptyTieredBooster).ToArray();
        _boostersActive = string.Join(';', active.Select(static booster => booster.GetType().Name));
        SetTrackingParamsObjectData(LanguageNumber);
        TrackHappening();
        // Only a match can be continued: round 0 is reported as started, rounds 1 and 2 as
        // continued. Other modes always report a start.
        if (currentGameMode.Kind.IsMatch && Game!.round > 0)
        {
            Tracking.Trackgame_continued_complex(BoardType, _boostersActive, OpponentType, OpponentId, IsFriend, LanguageNumber);
        }
        else
        {
            // One "1" for each active booster, in the order of their names: two boosters give
            // "1;1", none gives an empty text.
            var amounts = string.Join(';', active.Select(static _ => 1));
            Tracking.Trackgame_started_complex(
                BoardType, _boostersActive, BoostersAvailable, amounts, OpponentType, OpponentId, IsFriend, LanguageNumber);
        }
    }

    /// <summary>
    /// Needs s_Game to be set, because its round is read without a check.
    /// </summary>
    public static void SetTrackingParamsObjectData(string language)
    {
        TrackingParameters.SetRoundNumber(s_Game!.round);
        TrackingParameters.SetGameMode(BoardType);
        TrackingParameters.SetGameLanguage(language);
    }

    /// <summary>Reports the end of the round. The end of a match is reported later, when the opponent has finished it.</summary>
    private void TrackGame()
    {
        var record = CreateGameFinishedTrackingParams();
        if (!currentGameMode.Kind.IsMatch)
        {
            // Without a login, the record is sent without a result.
            if (IsLoggedIn)
            {
                record.SetResult(Game!);
            }
            Tracking.Trackgame_finished_complex(record);
        }
        else if (_roundNumber < LastRound)
        {
            // Rounds 0 and 1 of a match end here. An opponent's score of 0 is reported as null.
            var round = Game!.rounds![_roundNumber];
            var opponentScore = round.OpponentScore;
            Tracking.Trackgame_round_finished_complex(
                BoardType, _boostersActive, OpponentType, OpponentId, IsFriend, LanguageNumber,
                _roundNumber, LastRound + 1, round.MyScore, opponentScore > 0 ? opponentScore : null);
        }
        else if (Locator.LocateFirst(typeof(FinishedGamesPersistenceTracker)) is FinishedGamesPersistenceTracker finishedGames)
        {
            finishedGames.AddPendingGame(record);
        }
        // Comes last, because the reports above are sent while the parameters still describe this
        // game.
        ResetTrackingDataOnGameEnd();
    }

    /// <summary>
    /// Sends the finished report at once, even for a match, and sets no result on the record.
    /// </summary>
    private void TrackGivenUp()
    {
        Tracking.Trackgame_finished_complex(CreateGameFinishedTrackingParams());
        ResetTrackingDataOnGameEnd();
    }

    /// <summary>
    /// The score comes from the game if the mode has one on the server, otherwise from the local
    /// result.
    /// </summary>
    private FinishedGamesPersistenceTracker.TrackableGameData CreateGameFinishedTrackingParams() => new(
        Game!.id, BoardType, _boostersActive, IsFriend, FilePersistantManager.GetCurrentLanguage(), OpponentType, Result.Record!.Opponent,
        currentGameMode.Kind.HasServerGame ? Game.MyScore : Result.totalScore);

    public static void ResetTrackingDataOnGameEnd()
    {
        s_Game = null;
        TrackingParameters.SetGameId(null);
        TrackingParameters.SetRoundNumber(null);
        TrackingParameters.SetGameMode(null);
        TrackingParameters.SetHappeningEdition(null);
        TrackingParameters.SetHappeningStartTS(null);
        TrackingParameters.SetHappeningTypeTier1(null);
        TrackingParameters.SetHappeningTier1Id(null);
        TrackingParameters.SetHappeningTier2Id(null);
        TrackingParameters.SetHappeningLeaderboardPosition(null);
    }
}
