using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Client;

/// <summary>What the player did in a round, however it was played. Awards and services read it.</summary>
public sealed class GameRoundResult
{
    public long SwipeDistance { get; set; }

    /// <summary>
    /// When the last word was found, in milliseconds since 1970 (UTC). A round counts for that day, also when it was left in its middle,
    /// or the player took his time over an offer.
    /// </summary>
    public long? Time { get; set; }

    public string? LongestWord { get; set; }

    public string? BestWord { get; set; }

    public int BestWordScore { get; set; }

    public int Score { get; set; }

    public int Experience { get; set; }

    public int Ink { get; set; }

    public List<GameRoundMove> Moves { get; set; } = [];

    /// <summary>So many of the moves, the last ones, are a team member's.</summary>
    public int HelpersWords { get; set; }

    /// <summary>How many per cent of the player's own attempts were right.</summary>
    public float Accuracy { get; set; }

    /// <summary>No word of the board is worth more than the best one that was found.</summary>
    public bool HasBestOfBoard { get; set; }

    /// <summary>The bonus marks of the board, with those that boosters have placed.</summary>
    public List<string>? Bonus { get; set; }

    /// <summary>The record of the game that this result was entered into.</summary>
    internal GameRound? Round { get; set; }
}
