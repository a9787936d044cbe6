/*
 * Wraps the server calls about games: a method packs its arguments into a request object and hands
 * it to the inherited Send, whose task delivers the typed answer. Nothing is checked or cached
 * here, so callers must pass valid ids and handle failed tasks. Calls that depend on a language
 * build their game with NewGame, except for the rankings.
 */
using SkylanceApi;
using Worbix.GameServer;
using Worbix.Wire;

namespace Worbix.Services;

/// <summary>What the game asks the server about games between two players.</summary>
public sealed class GameMethodsRequests(QueueExecutor queueExecutor, SkylanceApi.Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public Task<CacheableGameLists> RefreshCache(
        List<RequestGameList> requests, bool includeTournaments, Dictionary<string, string?>? tournament) =>
        Send(new RequestRefreshCache { requests = requests, includeTournaments = includeTournaments, tournament = tournament });

    public Task<Game> ReadGame(long gameId) => Send(new RequestReadGame { game = new Game { id = gameId } });

    /// <summary>
    /// Both gains are sent exactly as the caller worked them out.
    /// </summary>
    public Task<GameResponse> PlayRound(GameRound round, int xpGained, int inkGained) =>
        Send(new RequestPlayRound { round = round, xpGained = xpGained, inkGained = inkGained });

    public Task<Game> CreateGame(int language, WorbixUser player2User, int requestedRanking = 0) => Send(new RequestCreateGame
    {
        game = NewGame(0, language, player2User, requestedRanking),
    });

    /// <summary>
    /// Accepting sends language and dictionary version along with the id, whereas resigning sends
    /// the id alone.
    /// </summary>
    public Task<Game> AcceptGame(long id, int language) => Send(new RequestAcceptGame { game = NewGame(id, language) });

    public Task<Game> DeclineGame(long id, int language) => Send(new RequestDeclineGame { game = NewGame(id, language) });

    /// <summary>
    /// Passes -1 as the id, where CreateGame and PracticeBoard pass 0.
    /// </summary>
    public Task<Game> AutoCreateGame(List<string> facebookIds, int language) =>
        Send(new RequestAutoCreateGame { facebookIds = facebookIds, game = NewGame(-1, language) });

    /// <summary>
    /// Only the id is filled in; the game's other fields keep their defaults and say nothing about
    /// its real state.
    /// </summary>
    public Task<Game> ResignGame(long gameId) => Send(new RequestResignGame { game = new Game { id = gameId } });

    public Task<Game> SendChatMessage(long gameId, string message) =>
        Send(new RequestSendChatMessage { game = new Game { id = gameId, chatMessage = message } });

    public Task<Game> MarkChatRead(long gameId) => Send(new RequestMarkChatRead { game = new Game { id = gameId } });

    public Task<RankingWrapper> GlobalRankings(int applicationId, int language, int type) =>
        Send(new RequestGlobalRankings { game = new Game { applicationId = applicationId, language = language, type = type } });

    public Task<GameBoard> PracticeBoard(int language) => Send(new RequestPracticeBoard { game = NewGame(0, language) });

    public Task<UpdatedExperienceResponse> AddExperience(int experience) => Send(new RequestUpdateExperience { xpGained = experience });

    public Task<UserStatistics> ReadAllPlayerStats(long userId) => Send(new RequestReadAllPlayerStats { user = new User { userId = userId } });

    /// <summary>
    /// Derives the dictionary version from the language, so the two can't disagree in a request.
    /// Calls without an opponent leave player2User null and the requested ranking 0.
    /// </summary>
    private static Game NewGame(long id, int language, WorbixUser? opponent = null, int requestedRanking = 0) => new()
    {
        id = id,
        language = language,
        dictionaryVersion = Words.GameHelper.GetDictionaryVersionForLanguage(language),
        player2User = opponent,
        requestedRanking = requestedRanking,
    };
}
