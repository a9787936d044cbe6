namespace Worbix.Wire.Games;

/// <summary>A player's statistics, for each language and type of game.</summary>
public sealed class UserStatistics : CachedResponse
{
    public List<UserStatistic>? statistics { get; set; }

    public override object CacheIdentifier => "statistics";
}

public sealed class UserStatistic : CachedResponse
{
    public long userId { get; set; }
    public int language { get; set; }

    /// <summary>The number of the game type. 0 for ordinary games.</summary>
    public int type { get; set; }

    /// <summary>The player's rating. 0 until they have finished a game.</summary>
    public long ranking { get; set; }
    public long bestRanking { get; set; }
    public List<UserRankingEntry>? rankingOverTime { get; set; }
    public List<UserRankingEntry>? subsetOfRankingOverTime { get; set; }
    public int bestScoreInRound { get; set; }
    public int mostWordsInRound { get; set; }
    public int bestScoreInMatch { get; set; }
    public int matchesPlayed { get; set; }
    public int won { get; set; }
    public int lost { get; set; }
    public int draw { get; set; }
    public string? longestWord { get; set; }
    public string? bestWord { get; set; }
    public int bestWordScore { get; set; }
    public int mostGamesWonAgainstOpponent { get; set; }
    public long swipeDistance { get; set; }
    public int winningStreak { get; set; }
    public int currentWinningStreak { get; set; }
    public double accuracy { get; set; }
    public double creativity { get; set; }
    public double speed { get; set; }

    public override object CacheIdentifier => $"{userId}:{type}:{language}";
}

public sealed class UserRankingEntry
{
    public long ranking { get; set; }
    public long timestamp { get; set; }
}

/// <summary>The player's results against each opponent, in one language and type of game.</summary>
public sealed class OpponentStatsList : CachedResponse
{
    public List<OpponentStats>? opponentStatistics { get; set; }

    public override object CacheIdentifier => opponentStatistics is [var first, ..] ? $"{first.type}:{first.language}" : "";
}

public sealed class OpponentStats
{
    public WorbixUser? opponent { get; set; }
    public int matchesPlayed { get; set; }
    public int won { get; set; }
    public int lost { get; set; }
    public int draw { get; set; }
    public int language { get; set; }
    public int type { get; set; }
}

/// <summary>The best players of a language.</summary>
public sealed class RankingWrapper : CachedResponse
{
    public List<RankUser>? rankingWrapper { get; set; }

    public override object CacheIdentifier => "globalRankingOfUsers";
}

public sealed class RankUser
{
    public int avatarId { get; set; }
    public string? avatarIdAsString { get; set; }
    public string? userName { get; set; }
    public GameResponseRanking? ranking { get; set; }
    public string? facebookid { get; set; }
    public string? facebookName { get; set; }
    public bool useFacebookImage { get; set; }
}

public sealed class GameResponseRanking
{
    public int applicationId { get; set; }
    public int friendRanking { get; set; }
    public int language { get; set; }
    public int randomOpponentRanking { get; set; }
    public int ranking { get; set; }
    public int type { get; set; }
    public long userId { get; set; }
}

[API("game/clavor/readAllPlayerStats", isShown = true)]
public sealed class RequestReadAllPlayerStats : CacheableRequest<UserStatistics>
{
    /// <summary>Contains only the player's id.</summary>
    public User? user { get; set; }

    /// <summary>Contains only a language. If the player has no games, the answer contains their rating in this language.</summary>
    public Game? game { get; set; }
}

[API("game/clavor/readPlayerStats", isShown = true)]
public sealed class RequestReadPlayerStats : CacheableRequest<UserStatistic>
{
    /// <summary>Contains only the player's id.</summary>
    public User? user { get; set; }

    /// <summary>Contains only the language of the requested statistics.</summary>
    public Game? game { get; set; }
}

[API("game/clavor/listOpponentStats", isShown = true)]
public sealed class RequestOpponentStatsList : CacheableRequest<OpponentStatsList>
{
    /// <summary>Contains only the language of the requested statistics.</summary>
    public Game? game { get; set; }
}
