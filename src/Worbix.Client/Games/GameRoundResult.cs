using Newtonsoft.Json;
using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Client;

/// <summary>The player's result in a round of any type. Achievements, statistics and the server use it.</summary>
public sealed class GameRoundResult
{
    public long SwipeDistance { get; set; }

    /// <summary>The time of the last word, in milliseconds since 1970 (UTC). The round counts for that day, even if it is sent days later.</summary>
    public long? Time { get; set; }

    public string? LongestWord { get; set; }

    public string? BestWord { get; set; }

    public int BestWordScore { get; set; }

    public int Score { get; set; }

    public int Experience { get; set; }

    public int Ink { get; set; }

    public List<GameRoundMove> Moves { get; set; } = [];

    /// <summary>
    /// The number of words that a helper has added after the player's last word. The helper is a team member, and comes if the player uses a booster
    /// for this. The helper's words are at the end of <see cref="Moves"/>.
    /// </summary>
    public int HelpersWords { get; set; }

    /// <summary>The words that the player has found. Only these count for achievements and personal bests.</summary>
    [JsonIgnore]
    public IReadOnlyList<GameRoundMove> OwnMoves => [.. Moves.SkipLast(HelpersWords)];

    /// <summary>The percentage of correct words among all words that the player has tried.</summary>
    public float Accuracy { get; set; }

    /// <summary>True if the player has found a word with the highest possible score of this board.</summary>
    public bool HasBestOfBoard { get; set; }

    /// <summary>The bonus tiles of the board, including those that boosters have added.</summary>
    public List<string>? Bonus { get; set; }

    /// <summary>The round in which the player got this result. Null until the result has been added to a game.</summary>
    internal GameRound? Round { get; set; }
}
