/*
 * Turns the player's actions on games into request objects and hands them to the inherited Send or
 * SendOnce, whose task yields the server's answer. Creating and accepting a game use SendOnce, the
 * rest use Send. No state is held here: GameMethodsExtended calls these methods, then puts
 * returned games into the cache and its lists. It also listens for several of these request types,
 * so sending a different type changes when its refresh event is raised.
 */
using Worbix.Wire.Games;

namespace Worbix.Client;

public sealed class GameMethodsRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <summary>
    /// The order of the requests matters, because GetAllGameLists matches the answer's lists to its
    /// list types by position. The second list in the answer is taken as the invitations, for
    /// example.
    /// </summary>
    public Task<CacheableGameLists> RefreshCache(
        List<RequestGameList> requests, bool includeTournaments, Dictionary<string, string?>? tournament) =>
        Send(new RequestRefreshCache { requests = requests, includeTournaments = includeTournaments, tournament = tournament });

    public Task<Game> ReadGame(long gameId) => Send(new RequestReadGame { game = new Game { id = gameId } });

    /// <summary>
    /// The round must already contain the player's result, since experience and ink are copied from
    /// it into the request. The time is that of the last word, not of sending, so a late round
    /// still counts for its own day.
    /// </summary>
    public Task<GameResponse> PlayRound(GameRound round, long? time) =>
        Send(new RequestPlayRound { round = round, xpGained = round.xpGained, inkGained = round.inkGained, requestTime = time });

    /// <summary>Looks for an opponent. The request isn't kept for later, because by then the player may no longer wait.</summary>
    /// <param name="language">The language of the board.</param>
    /// <param name="dictionaryVersion">The version of the player's dictionary.</param>
    /// <param name="requestedRanking">The rating that a random opponent should have.</param>
    /// <param name="player2User">The opponent. Only the id is needed.</param>
    /// <param name="requestId">The same for all attempts, so that the server creates one game. Null if there is only one attempt.</param>
    public Task<Game> CreateGame(
        int language, int dictionaryVersion, int requestedRanking, WorbixUser player2User, string? requestId = null) => SendOnce(new RequestCreateGame
    {
        requestId = requestId,
        game = new Game
        {
            language = language, dictionaryVersion = dictionaryVersion, requestedRanking = requestedRanking, player2User = player2User,
        },
    });

    /// <summary>
    /// Used for a known opponent, so the requested rating is 0, and there is no request id because
    /// this is a single attempt.
    /// </summary>
    public Task<Game> CreateGame(int language, int dictionaryVersion, long opponent) =>
        CreateGame(language, dictionaryVersion, requestedRanking: 0, new WorbixUser { userId = opponent });

    public Task<Game> AcceptGame(long id, int language, int dictionaryVersion) =>
        SendOnce(new RequestAcceptGame { game = new Game { id = id, language = language, dictionaryVersion = dictionaryVersion } });

    /// <summary>
    /// Also withdraws the player's own invitation. If the answer contains rounds, the other player
    /// has accepted first, and the caller starts the game instead.
    /// </summary>
    public Task<Game> DeclineGame(long id, int language, int dictionaryVersion) =>
        Send(new RequestDeclineGame { game = new Game { id = id, language = language, dictionaryVersion = dictionaryVersion } });

    public Task<Game> AutoCreateGame(List<string> facebookIds, long id, int language, int dictionaryVersion, int type) =>
        Send(new RequestAutoCreateGame
        {
            facebookIds = facebookIds, game = new Game { id = id, language = language, dictionaryVersion = dictionaryVersion, type = type },
        });

    public Task<Game> ResignGame(long gameId) => Send(new RequestResignGame { game = new Game { id = gameId } });

    public Task<Game> SendChatMessage(long gameId, string message) =>
        Send(new RequestSendChatMessage { game = new Game { id = gameId, chatMessage = message } });

    public Task<Game> MarkChatRead(long gameId, long until) => Send(new RequestMarkChatRead { game = new Game { id = gameId }, until = until });

    /// <summary>
    /// The game is just a carrier for the three filter values here, so it has no id.
    /// </summary>
    public Task<RankingWrapper> GlobalRankings(int applicationId, int language, int type) =>
        Send(new RequestGlobalRankings { game = new Game { applicationId = applicationId, language = language, type = type } });

    public Task<GameBoard> PracticeBoard(int language, int dictionaryVersion) =>
        Send(new RequestPracticeBoard { game = new Game { language = language, dictionaryVersion = dictionaryVersion } });

    public Task<UpdatedExperienceResponse> AddExperience(int experience) => Send(new RequestUpdateExperience { xpGained = experience });

    public Task<UserStatistics> ReadAllPlayerStats(long userId) => Send(new RequestReadAllPlayerStats { user = new User { userId = userId } });
}
