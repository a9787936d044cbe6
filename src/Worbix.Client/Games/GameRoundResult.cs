using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Client;

/// <summary>The player's result in a round, in whatever way it was played. Awards and services read it.</summary>
public sealed class GameRoundResult
{
    public long SwipeDistance { get; set; }

    /// <summary>
    /// When the last word was found, in milliseconds since 1970 (UTC). The round counts for that day, even if it reaches the server on a
    /// later one.
    /// </summary>
    public long? Time { get; set; }

    public string? LongestWord { get; set; }

    public string? BestWord { get; set; }

    public int BestWordScore { get; set; }

    public int Score { get; set; }

    public int Experience { get; set; }

    public int Ink { get; set; }

    public List<GameRoundMove> Moves { get; set; } = [];

    /// <summary>The number of moves that a team member has made. They come last in <see cref="Moves"/>.</summary>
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
