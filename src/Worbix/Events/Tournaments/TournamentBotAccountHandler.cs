using System.Globalization;
using Newtonsoft.Json;
using Worbix.Round;
using Worbix.Wire;

namespace Worbix.Events;

/// <summary>
/// Bots that fill up the group's daily leaderboard. They stay the same all week, begin each day without points, and move up after the player's
/// rounds, but never past the last real participant.
/// </summary>
public sealed class TournamentBotAccountHandler : IDisposable
{
    internal const int Places = 20;

    private const string CACHED_BOT_VERSION_KEY = "CachedBotVersion";
    private const string CACHED_BOT_NAMES_KEY = "CachedBotNames";
    private const string CACHED_BOT_AVATARS_KEY = "CachedAvatars";
    private const string CACHED_BOT_SCORES_KEY = "CachedBotScores";
    private const string CACHED_LAST_USER_SCORE_KEY = "CachedLastUserScore";

    private const int None = -1;
    private const int MostDraws = 100;
    private const int HighestLevel = 59;

    /// <summary>The greatest difference between a bot's level and the player's.</summary>
    private const int LevelsApart = 3;

    /// <summary>Bots stay below the last real participant. If this participant has fewer points than this number, bots get none.</summary>
    private const int LeastToStayBelow = 150;
    private const int LowestScore = 50;

    private readonly GameController _gameController;
    private readonly Ease _distributionCurve;
    private readonly TournamentMethodsExtended _tournamentMethods = Backend.Tournaments;
    private readonly IDisposable _logout;
    private List<string> _randomBotNames = [];
    private List<int> _randomBotAvatarIds = [];

    private List<int> _randomBotScores = [];

    /// <summary>The day of the year for which the bots' scores were made. On another day, the bots begin without points.</summary>
    private int _cachedBotVersion = None;

    /// <summary>The score that the lowest-ranked real participant had when the bots last moved up.</summary>
    private int _lastUserScoreData;
    private bool _leaderboardRefreshed = true;

    /// <param name="controller">Raises an event when a round begins.</param>
    /// <param name="distributionCurve">
    /// Returns how far a bot catches up with the lowest-ranked real participant: 0 for not at all, 1 for the same score. Gets a random number.
    /// </param>
    public TournamentBotAccountHandler(GameController controller, Ease distributionCurve)
    {
        (_gameController, _distributionCurve) = (controller, distributionCurve);
        _logout = SignalBroker.Default.Listen<Signals.OnUserLogOut>(ClearCache);
        controller.OnGameStarted += OnGameStarted;
    }

    internal static bool AreWanted => Backend.Settings.GetSetting("TournamentBotSettings", Json.Read<TournamentBotSettings>, new()).EnableBots;

    /// <summary>The number of bots. If there aren't enough names, it is below <see cref="Places"/>.</summary>
    public int Count => _randomBotNames.Count;

    /// <summary>The last real participant's score. It is 0 while the player is alone in the list, such as after starting the week offline.</summary>
    private int LowestRealScore => _tournamentMethods.DailyResults is [_, .., var last] ? last.stats?.dailyScore ?? 0 : 0;

    public void Dispose()
    {
        _logout.Dispose();
        _gameController.OnGameStarted -= OnGameStarted;
        _tournamentMethods.LeaderboardRefreshed -= OnLeaderboardRefreshed;
    }

    /// <summary>Loads today's bots, or makes new ones.</summary>
    public void Initialise()
    {
        _tournamentMethods.LeaderboardRefreshed -= OnLeaderboardRefreshed;
        _tournamentMethods.LeaderboardRefreshed += OnLeaderboardRefreshed;
        ReadCache();
        var today = WallClock.Now.DayOfYear;
        if (_cachedBotVersion == today)
        {
            return;
        }
        _cachedBotVersion = today;
        FillRandomBotNames();
        FillRandomAvatarIds();
        _randomBotScores = [.. new int[Places]];
        FillRandomBotScores();
        WriteCache();
    }

    public TournamentParticipant CreateBotParticipant(int placement) => new()
    {
        user = new WorbixUser
        {
            username = _randomBotNames[placement],
            avatarId = _randomBotAvatarIds[placement],
            isBot = true,
            userProgress = new UserProgress { userExperienceLevel = GetLevel(_randomBotNames[placement]) },
        },
        stats = new TournamentStats { dailyScore = _randomBotScores[placement], oldPosition = -1 },
        reward = new Worbix.Wire.Games.Reward(),
        tournamentReward = new TournamentReward(),
    };

    /// <summary>Forgets the bots. The next leaderboard gets new bots.</summary>
    public void ClearCache(Signals.OnUserLogOut? signal)
    {
        Preferences.SetInt(CACHED_BOT_VERSION_KEY, None);
        Preferences.SetInt(CACHED_LAST_USER_SCORE_KEY, 0);
        foreach (var key in (string[])[CACHED_BOT_NAMES_KEY, CACHED_BOT_AVATARS_KEY, CACHED_BOT_SCORES_KEY])
        {
            Preferences.SetText(key, "");
        }
    }

    public void OnGameStarted(AbstractGameController.GameMode mode)
    {
        if (mode == AbstractGameController.GameMode.TournamentMode)
        {
            _leaderboardRefreshed = false;
        }
    }

    /// <summary>Raises the bots' scores at most once after each of the player's rounds. Bots never overtake real participants.</summary>
    public void OnLeaderboardRefreshed()
    {
        var lowest = LowestRealScore;
        if (_cachedBotVersion != None && !_leaderboardRefreshed && lowest != _lastUserScoreData && _randomBotScores is [var best, ..] && lowest >= best)
        {
            FillRandomBotScores();
            WriteCache();
            _leaderboardRefreshed = true;
        }
    }

    /// <summary>A bot's level depends only on its name and the player's level, so it is the same whenever the list is made.</summary>
    private static int GetLevel(string name) => Math.Clamp(
        Backend.Player.corePlayerData.GetUserLevel() - LevelsApart + name.Sum(static letter => letter) % (2 * LevelsApart + 1), 1, HighestLevel);

    /// <summary>Raises the bots' scores. One bot in five keeps its score.</summary>
    private void FillRandomBotScores()
    {
        _lastUserScoreData = LowestRealScore;
        var (floor, ceiling) = _lastUserScoreData >= LeastToStayBelow ? (LowestScore, _lastUserScoreData) : (0, 0);
        _randomBotScores = [.. _randomBotScores.Select(score => Random.Shared.Next(5) == 0 ? score : Advance(Math.Clamp(score, floor, ceiling))).OrderDescending()];

        int Advance(int score) => score + (int)(Math.Clamp(_distributionCurve(Random.Shared.NextSingle()), 0, 1) * (ceiling - score));
    }

    private void FillRandomBotNames()
    {
        if (_randomBotNames.Count > 0)
        {
            return;
        }
        var names = (Assets.Text("Resources/BotNames/BotNames") ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        while (_randomBotNames.Count < Places)
        {
            if (DrawName(names) is not { } name)
            {
                Log.Error("Failed to find a unique bot name.");
                return;
            }
            _randomBotNames.Add(Random.Shared.Next(5) == 0 ? $"{name}#{Random.Shared.Next(1000, 9999)}" : name);
        }
    }

    /// <summary>Returns a random name for a bot. No other bot's name contains it. Null if many attempts find no such name.</summary>
    private string? DrawName(string[] names)
    {
        for (var draw = 0; draw < MostDraws && names.Length > 0; draw++)
        {
            var name = names[Random.Shared.Next(names.Length)];
            if (!_randomBotNames.Exists(chosen => chosen.Contains(name, StringComparison.Ordinal)))
            {
                return name;
            }
        }
        return null;
    }

    private void FillRandomAvatarIds()
    {
        if (_randomBotAvatarIds.Count == 0)
        {
            _randomBotAvatarIds = [.. Enumerable.Range(0, Places).Select(static _ => SpriteManager.GetRandomAvatarId())];
        }
    }

    /// <summary>Bots that can't be read are created again.</summary>
    private void ReadCache()
    {
        _cachedBotVersion = Preferences.GetInt(CACHED_BOT_VERSION_KEY, None);
        if (_cachedBotVersion == None)
        {
            return;
        }
        try
        {
            _randomBotNames = Read(CACHED_BOT_NAMES_KEY);
            _randomBotAvatarIds = ReadNumbers(CACHED_BOT_AVATARS_KEY);
            _randomBotScores = ReadNumbers(CACHED_BOT_SCORES_KEY);
            _lastUserScoreData = Preferences.GetInt(CACHED_LAST_USER_SCORE_KEY);
        }
        catch (Exception exception) when (exception is JsonException or FormatException or OverflowException)
        {
            Log.Error($"The tournament's bots can't be read: {exception.Message}");
            (_randomBotNames, _randomBotAvatarIds, _cachedBotVersion) = ([], [], None);
        }
    }

    private void WriteCache()
    {
        Preferences.SetInt(CACHED_BOT_VERSION_KEY, _cachedBotVersion);
        Preferences.SetInt(CACHED_LAST_USER_SCORE_KEY, _lastUserScoreData);
        Write(CACHED_BOT_NAMES_KEY, _randomBotNames);
        Write(CACHED_BOT_AVATARS_KEY, _randomBotAvatarIds);
        Write(CACHED_BOT_SCORES_KEY, _randomBotScores);
    }

    private static List<string> Read(string key) => SerializationUtils.FromJsonString<SerializedBotData>(Preferences.GetText(key))?.botData ?? [];

    private static List<int> ReadNumbers(string key) => Read(key).ConvertAll(static number => int.Parse(number, CultureInfo.InvariantCulture));

    private static void Write<T>(string key, List<T> values) => Preferences.SetText(
        key, SerializationUtils.ToJsonString(new SerializedBotData(values.ConvertAll(static value => string.Create(CultureInfo.InvariantCulture, $"{value}")))));

    internal sealed record SerializedBotData(List<string> botData);
}
