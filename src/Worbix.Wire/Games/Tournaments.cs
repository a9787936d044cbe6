using System.Globalization;

namespace Worbix.Wire.Games;

/// <summary>A competition between the players of a division. It lasts a week.</summary>
public sealed class Tournament : CachedResponse
{
    public int applicationId { get; set; }
    public string? priceList { get; set; }
    public int skillLevel { get; set; }
    public long startDate { get; set; }

    /// <summary>1 while the tournament is running, 2 after its end.</summary>
    public int state { get; set; }

    /// <summary>-1 for the tournament that the client creates after the player's first round, until the server has answered.</summary>
    public long tournamentId { get; set; }

    /// <summary>The number of the division, from 100 to 105.</summary>
    public int division { get; set; }

    /// <summary>In milliseconds.</summary>
    public long duration { get; set; }

    public bool open { get; set; }
    public List<TournamentParticipant>? participants { get; set; }

    /// <summary>The rewards for the week's places, beginning with the first place.</summary>
    public List<TournamentReward>? rewardLadder { get; set; }

    public Tournament? tournament { get; set; }

    public override object CacheIdentifier => tournamentId;

    /// <summary>The tournament's id and version. The client sends them, so that the server needn't send an unchanged tournament again.</summary>
    public Dictionary<string, string?> MiniDict() => new()
    {
        ["tournamentId"] = tournamentId.ToString(CultureInfo.InvariantCulture),
        ["cacheKey"] = cacheKey,
        ["cacheTimestamp"] = cacheTimestamp,
    };
}

public sealed class TournamentParticipant
{
    public WorbixUser? user { get; set; }
    public TournamentStats? stats { get; set; }

    /// <summary>The reward that the player can claim when the tournament is finished.</summary>
    public Reward? reward { get; set; }

    public TournamentReward? tournamentReward { get; set; }
    public string? promotionStatus { get; set; }
}

public sealed class TournamentStats
{
    public int oldPosition { get; set; }

    /// <summary>The score for the whole week.</summary>
    public int score { get; set; }

    /// <summary>The score of the best round of the day.</summary>
    public int dailyScore { get; set; }

    /// <summary>The final place of the week, counted from 0. Several players may share it. Null while the week runs.</summary>
    public int? place { get; set; }
}

public sealed class Reward
{
    public long amount { get; set; }
    public int currency { get; set; }
}

public sealed class TournamentReward
{
    /// <summary>The products that the player wins. The first of them is the badge.</summary>
    public List<ProductReward>? productRewards { get; set; }

    /// <summary>The chips come first, then the coins.</summary>
    public List<CurrencyReward>? currencyRewards { get; set; }
}

public sealed class ProductReward
{
    public int amount { get; set; }
    public string? productName { get; set; }

    public static bool Equals(ProductReward? a, ProductReward? b) =>
        a != null && b != null && a.amount == b.amount && a.productName == b.productName;
}

public sealed class CurrencyReward
{
    public int amount { get; set; }
    public int currency { get; set; }

    public static bool Equals(CurrencyReward? a, CurrencyReward? b) =>
        a != null && b != null && a.amount == b.amount && a.currency == b.currency;
}

public sealed class TournamentPlayerStats : CachedResponse
{
    public long userId { get; set; }
    public long highestRoundScore { get; set; }
    public long highestWeeklyScore { get; set; }
    public int bestLeague { get; set; }
    public int bestRanking { get; set; }
    public int playedRounds { get; set; }
    public int bestWordScore { get; set; }
    public int dailyWinnerCounter { get; set; }
    public int weeklyWinnerCounter { get; set; }
    public int highestRoundWordCount { get; set; }
    public int consecutivePromotionsCounter { get; set; }
    public string? bestWord { get; set; }
    public string? longestWord { get; set; }

    public override object CacheIdentifier => $"tournamentPlayerStats{userId}";
}
