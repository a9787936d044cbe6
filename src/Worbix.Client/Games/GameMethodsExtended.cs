using Worbix.Wire.Games;
using static Worbix.Wire.Games.GameListType;
using static Worbix.Words.GameHelper;

namespace Worbix.Client;

/// <summary>The player's games against others. Stores four lists of games on the device, and sends the player's actions to the server.</summary>
public sealed partial class GameMethodsExtended : SkylanceMethods<GameMethodsRequests>
{
    /// <summary>The id for a random opponent.</summary>
    private const long Anyone = -1;

    private static readonly string[] ListTypes = [REQUESTS, INVITES, GAMES, FINISHEDGAMES];

    /// <summary>The ids of the players whom this player has just invited. An id is removed when the server has answered.</summary>
    private readonly HashSet<long> _invited = [];

    /// <summary>Raised when the server has sent new data of games.</summary>
    public event Action? GameListRefreshedEvent;

    public static GameMethodsExtended Instance => OnePerGame<GameMethodsExtended>.Instance;

    private TessaryCache Cache => Services.TessaryCache;

    public override void Init(SkylanceMethodsParams parameters)
    {
        base.Init(parameters);
        Cache.RegisterCacheSerializerV2(new GameListCacheSerializer());
    }

    public override void OnLogin(LoginResult loginResult) => Services.QueueExecutor.ListenToRequests(
        OnGameListRefreshed,
        typeof(RequestAcceptGame), typeof(RequestCreateGame), typeof(RequestDeclineGame), typeof(RequestPlayRound),
        typeof(RequestResignGame), typeof(RequestReadGame), typeof(RequestRefreshCache), typeof(RequestSendChatMessage));

    /// <summary>Requests the game lists, because their answer also contains the tournament, which changes every day.</summary>
    public override Task OnDateChanged() => GetAllGameLists();

    public void RegisterListener(Action listener) => GameListRefreshedEvent += listener;

    public void UnregisterListener(Action listener) => GameListRefreshedEvent -= listener;

    // ---- lists

    /// <summary>Requests all games and the tournament. If a game has changed, screens are updated.</summary>
    public async Task<GameLists> GetAllGameLists()
    {
        var copies = Array.ConvertAll(ListTypes, FindList);
        var answer = await Requests.RefreshCache(
            [.. copies.Select(static list => new RequestGameList().InitWithGameList(list))],
            includeTournaments: true,
            TournamentHelper.Held?.MiniDict());
        Backend.Tournaments.Take(answer.tournament);
        var lists = new GameLists([.. ListTypes.Select((type, i) => ProcessGames(answer.cacheableGameList?.ElementAtOrDefault(i), type, doCache: true))]);
        ForgetOld(copies);
        AchievementHelper.CheckAchievementForFinishedGames(lists.FinishedGames);
        var (before, after) = (ListGames(copies), ListGames(Array.ConvertAll(ListTypes, FindList)));
        if (!before.Select(Edition).SequenceEqual(after.Select(Edition)))
        {
            Backend.RaiseChanged();
        }
        after.ForEach(game => CallAbout(before.Find(copy => copy.id == game.id), game));
        return lists;

        static List<Game> ListGames(GameList?[] lists) => [.. lists.SelectMany(GetGamesFromGameList)];

        static (long, string?) Edition(Game game) => (game.id, game.cacheTimestamp);
    }

    /// <summary>Removes the games that are no longer in any list, except those of a campaign.</summary>
    private void ForgetOld(GameList?[] copies)
    {
        var named = ListTypes.SelectMany(type => GetGamesFromGameList(FindList(type))).Select(static game => game.id);
        foreach (var game in copies.SelectMany(GetGamesFromGameList).ExceptBy(named, static game => game.id).ToList())
        {
            if (!IsCampaignOpponent(game.Opponent?.userId ?? 0))
            {
                ForgetGame(game.id);
            }
        }
    }

    public GameLists GetAllGameListsFromCache() => new([.. ListTypes.Select(type => ProcessGames(FindList(type), type, doCache: false))]);

    public static List<Game> GetGamesFromGameList(GameList? gameList) => gameList?.games ?? [];

    /// <summary>Returns the list's games, except those that the player has cleared. If <paramref name="doCache"/> is true, stores the list.</summary>
    public List<Game> ProcessGames(GameList? gameList, string gameListType, bool doCache)
    {
        if (gameList is null)
        {
            return [];
        }
        gameList.games ??= [];
        gameList.GameListType = gameListType;
        if (gameListType == FINISHEDGAMES)
        {
            RemoveCompletedGamesAboveClearDate(gameList);
        }
        var games = (doCache ? Cache.DoCache(gameList) : gameList)?.games ?? [];
        games.ForEach(static game => game.UpdateRounds());
        return games;
    }

    /// <summary>
    /// Removes the games that ended before the player last cleared the list of finished games. Games with unread messages stay until these are read.
    /// </summary>
    public static void RemoveCompletedGamesAboveClearDate(GameList gameList)
    {
        if (AchievementHelper.Progress.GamesCleared is { } date)
        {
            gameList.games?.RemoveAll(game =>
                game.lastUpdated > 0 && DateTimeOffset.FromUnixTimeMilliseconds(game.lastUpdated) < date
                && Words.GameHelper.GetNumberOfUnreadChatMessages(game.chatConversation) == 0);
        }
    }

    // ---- one game

    public Game? GetGameFromCache(long gameId)
    {
        var game = Cache.GetCacheEntry<Game>(gameId);
        game?.UpdateRounds();
        return game;
    }

    /// <summary>Removes the game from the device, but not from the server.</summary>
    public void ForgetGame(long gameId) => Cache.ClearCacheEntry<Game>(gameId);

    public async Task<Game> GetGame(long gameId)
    {
        var game = Keep(await Requests.ReadGame(gameId));
        if (game.ParsedState == GameState.FINISHED && Holds(GAMES, gameId))
        {
            End(game);
        }
        return game;
    }

    public Task<GameBoard> GetPracticeBoard(int language) => Requests.PracticeBoard(language, GetDictionaryVersionForLanguage(language));

    /// <param name="language">The language of the boards.</param>
    /// <param name="requestId">The same for all attempts of a search, so that the server creates one game. Null if there is only one attempt.</param>
    public async Task<Game> RequestRandomOpponent(int language, string? requestId = null)
    {
        var opponent = new WorbixUser { userId = Anyone };
        var search = new Game { language = language, dictionaryVersion = GetDictionaryVersionForLanguage(language), player2User = opponent };
        // A stored list contains only the ids of its games, so the game must be stored separately.
        Cache.PutCacheEntry(search);
        Change(REQUESTS, games => games.Add(search), create: true);
        try
        {
            var game = await Requests.CreateGame(language, search.dictionaryVersion, Backend.Statistics.GetRanking(language), opponent, requestId);
            if (game is { id: > 0, player2User.userId: not Anyone })
            {
                Keep(game);
                Change(GAMES, games => Put(games, game, games.Count), create: true);
            }
            return game;
        }
        finally
        {
            Remove(search.id, REQUESTS);
        }
    }

    public async Task<Game> CreateCampaignBotGame(long botUserId, int language) =>
        Keep(await Requests.CreateGame(language, GetDictionaryVersionForLanguage(language), botUserId));

    public async Task<Game> SendGameInvite(long userId, int language)
    {
        _invited.Add(userId);
        Backend.RaiseChanged();
        try
        {
            var game = Keep(await Requests.CreateGame(language, GetDictionaryVersionForLanguage(language), userId));
            if (game.ParsedState == GameState.REQUEST)
            {
                Change(REQUESTS, games => Put(games, game, games.Count), create: true);
            }
            else
            {
                Begin(game);
            }
            return game;
        }
        finally
        {
            _invited.Remove(userId);
            Backend.RaiseChanged();
        }
    }

    /// <summary>Finds what is open between the player and another person.</summary>
    /// <param name="userId">The other person.</param>
    /// <param name="language">The language in which the player wants to play. Running games and received invitations in other languages don't count.</param>
    /// <returns>The game that runs, or the invitation. It is null if nothing is open, or if the server hasn't answered the player's invitation yet.</returns>
    public (Pairing Pairing, Game? Game) FindPairing(long userId, int language)
    {
        var lists = GetAllGameListsFromCache();
        return _invited.Contains(userId) ? (Pairing.HasInvited, null)
            : Find(lists.Games.FindAll(game => game.language == language && !game.CurrentRound.MeDone)) is { } running ? (Pairing.Playing, running)
            : Find(lists.Invites.FindAll(game => game.language == language)) is { } received ? (Pairing.IsInvited, received)
            : Find(lists.Requests) is { } sent ? (Pairing.HasInvited, sent)
            : (Pairing.Nothing, null);

        Game? Find(List<Game> games) => games.Find(game => game.Opponent?.userId == userId && game.type != TeamPlayHelper.TeamInviteType);
    }

    public async Task AcceptGameInvite(long gameId, int language, int type)
    {
        var game = Keep(await Requests.AcceptGame(gameId, language, GetDictionaryVersionForLanguage(language)));
        if (type == TeamPlayHelper.TeamInviteType)
        {
            Remove(gameId, INVITES);
        }
        else
        {
            Begin(game);
        }
        Backend.RaiseChanged();
    }

    /// <summary>Declines or withdraws an invitation. If the other player has just accepted it, the game begins, and the answer contains it.</summary>
    public void DeclineGameInvite(long gameId, int language)
    {
        Remove(gameId, INVITES, REQUESTS);
        Requests.DeclineGame(gameId, language, GetDictionaryVersionForLanguage(language)).Then(answer =>
        {
            if (answer.rounds is { Count: > 0 })
            {
                Begin(Keep(answer));
            }
        });
    }

    /// <summary>Starts a game against each player who has invited this player through the social network.</summary>
    public void AutoCreateGame(List<string> facebookIds, int language) =>
        Requests.AutoCreateGame(facebookIds, id: -1, language, GetDictionaryVersionForLanguage(language), type: 0).LogFailure();

    /// <summary>Gives up the game. On this device, the opponent wins at once, before the server has answered.</summary>
    public void ResignGame(long gameId)
    {
        if (GetGameFromCache(gameId) is not { } game)
        {
            return;
        }
        game.Resign();
        Finish(game);
        Requests.ResignGame(gameId).Then(ended =>
        {
            Finish(ended);
            Backend.RaiseChanged();
        });
    }

    public async Task SendChatMessage(long gameId, string message)
    {
        var game = Keep(await Requests.SendChatMessage(gameId, message));
        if (Holds(GAMES, gameId))
        {
            Change(GAMES, games => Put(games, game, games.Count - 1));
        }
    }

    /// <param name="gameId">The game whose chat the player has read.</param>
    /// <param name="until">When the last message that the player has seen was sent. Later messages stay unread.</param>
    public void MarkChatRead(long gameId, long until) => Requests.MarkChatRead(gameId, until).Then(game => Keep(game));

    public RankingWrapper? GetCachedGlobalRanking() => Cache.GetCacheEntry<RankingWrapper>("globalRankingOfUsers");

    public async Task<RankingWrapper> FetchGlobalRanking(int language)
    {
        var ranking = await Requests.GlobalRankings(applicationId: 1, language, type: 0);
        return Cache.DoCache(ranking) ?? ranking;
    }

    public async Task<SessionUserAndWallet?> AddUserExperience(int experience) => (await Requests.AddExperience(experience)).userWithWallets;

    /// <summary>Turns an invitation into a game.</summary>
    private void Begin(Game game)
    {
        Remove(game.id, INVITES, REQUESTS);
        Change(GAMES, games => Put(games, game, 0), create: true);
    }

    private void OnGameListRefreshed(Type request, Response response) => GameListRefreshedEvent?.Invoke();

    // ---- the copies on the device

    private GameList? FindList(string type) => Cache.GetCacheEntry<GameList>(type);

    private bool Holds(string type, long gameId) => FindList(type)?.games?.Exists(game => game.id == gameId) == true;

    /// <summary>Calls a player who is using another window if another person has played, written, invited them or answered an invitation.</summary>
    /// <param name="copy">The game as the device has known it. Null if it is new.</param>
    /// <param name="game">The game as the server knows it.</param>
    private static void CallAbout(Game? copy, Game game)
    {
        if (!Backend.IsWatched && game.Opponent?.IsPerson() == true
            && (CountUnread(game) > CountUnread(copy)
                || (copy is null ? !game.IsPlayer1 : (copy.state, CountMoves(copy)) != (game.state, CountMoves(game)))))
        {
            App.AskForAttention();
        }

        static int CountUnread(Game? game) => Words.GameHelper.GetNumberOfUnreadChatMessages(game?.chatConversation);

        static int? CountMoves(Game game) => game.rounds?.Count(static round => round.OpponentDone);
    }

    private Game Keep(Game game)
    {
        CallAbout(Cache.GetCacheEntry<Game>(game.id), game);
        var kept = Cache.DoCache(game) ?? game;
        kept.UpdateRounds();
        return kept;
    }

    private void Change(string type, Action<List<Game>> change, bool create = false)
    {
        if ((FindList(type) ?? (create ? new GameList { GameListType = type } : null)) is { } list)
        {
            change(list.games ??= []);
            Cache.PutCacheEntry(list);
        }
    }

    private void Remove(long gameId, params ReadOnlySpan<string> types)
    {
        foreach (var type in types)
        {
            if (Holds(type, gameId))
            {
                Change(type, games => games.RemoveAll(game => game.id == gameId));
            }
        }
    }

    /// <summary>Moves a game to the top of the list of finished games. If the game is already in that list, it keeps its place.</summary>
    private void Finish(Game game)
    {
        var kept = Keep(game);
        Remove(game.id, GAMES);
        Change(FINISHEDGAMES, games => Put(games, kept, Math.Max(0, games.FindIndex(other => other.id == kept.id))), create: true);
    }

    private static void Put(List<Game> games, Game game, int place)
    {
        games.RemoveAll(other => other.id == game.id);
        games.Insert(Math.Min(place, games.Count), game);
    }
}

public sealed class GameLists(List<Game>[] lists)
{
    /// <summary>Games that are waiting for an opponent, or for the opponent's acceptance.</summary>
    public List<Game> Requests { get; } = lists[0];

    /// <summary>Invitations from other players.</summary>
    public List<Game> Invites { get; } = lists[1];

    public List<Game> Games { get; } = lists[2];

    public List<Game> FinishedGames { get; } = lists[3];
}
