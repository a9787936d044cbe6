namespace Worbix.Wire.Games;

[API("game/clavor/refreshCache", isLong = true, isRefresh = true, isShown = true, description = "Gets the gamelists from the server")]
public sealed class RequestRefreshCache : Request<CacheableGameLists>
{
    /// <summary>The requested lists, each with the version that the client already has. The answer contains the lists in the same order.</summary>
    public List<RequestGameList>? requests { get; set; }

    public bool includeTournaments { get; set; }

    /// <summary>The tournament that the client already has: its "tournamentId", and its version as "cacheTimestamp".</summary>
    public Dictionary<string, string?>? tournament { get; set; }
}

[API("game/worbix/playRound", isLong = true, description = "Sends the result of a round to the server", persisted = true)]
public sealed class RequestPlayRound : Request<GameResponse>
{
    public GameRound? round { get; set; }
    public int xpGained { get; set; }
    public int inkGained { get; set; }
}

/// <summary>A request about one game. Only the fields that the request needs are set.</summary>
public abstract class GameRequest<T> : Request<T>
    where T : Response
{
    public Game? game { get; set; }
}

[API("game/clavor/readGame", allowDuplicate = false, isShown = true, description = "Reads a game from the server")]
public sealed class RequestReadGame : GameRequest<Game>;

[API("game/clavor/createGame", description = "Creates a new game, inviting another user or requesting a random user")]
public sealed class RequestCreateGame : GameRequest<Game>;

[API("game/clavor/acceptGame", description = "Accepts a game invite from another player")]
public sealed class RequestAcceptGame : GameRequest<Game>;

[API("game/clavor/declineGame", description = "Declines a game invite from another player")]
public sealed class RequestDeclineGame : GameRequest<Game>;

[API("game/worbix/autocreateGame", description = "Autocreates a game for a persion that was invited via facebook", persisted = true)]
public sealed class RequestAutoCreateGame : GameRequest<Game>
{
    /// <summary>The ids of the players who have invited this player through a social network.</summary>
    public List<string>? facebookIds { get; set; }
}

[API("game/clavor/resignGame", description = "Resigning a active game")]
public sealed class RequestResignGame : GameRequest<Game>;

[API("game/clavor/sendChatMessage", description = "Sends a chat message", persisted = true)]
public sealed class RequestSendChatMessage : GameRequest<Game>;

[API("game/clavor/markChatRead", description = "Marks a chat as read")]
public sealed class RequestMarkChatRead : GameRequest<Game>
{
    /// <summary>When the last message that the player has seen was sent. Null for all messages.</summary>
    public long? until { get; set; }
}

[API("game/clavor/practiceBoard", isDeed = false, isShown = true, description = "Reads a practise board from the server")]
public sealed class RequestPracticeBoard : GameRequest<GameBoard>;

[API("game/clavor/listRankings", isShown = true, description = "Fetch the global rankings for a game from the server")]
public sealed class RequestGlobalRankings : GameRequest<RankingWrapper>;

[API("game/clavor/addXp", description = "", persisted = true)]
public sealed class RequestUpdateExperience : Request<UpdatedExperienceResponse>
{
    public int xpGained { get; set; }
}

/// <summary>The answer to a request that sends the result of a round.</summary>
public class GameResponse : Response
{
    public Game? game { get; set; }
    public UserProgress? userProgress { get; set; }
}

public sealed class UpdatedExperienceResponse : Response
{
    public SessionUserAndWallet? userWithWallets { get; set; }
}
