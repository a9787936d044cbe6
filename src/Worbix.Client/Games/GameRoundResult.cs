using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Client;

/// <summary>What the player did in a round, on its way from the board to the services.</summary>
public sealed class GameRoundResult
{
    public long SwipeDistance { get; set; }

    public string? LongestWord { get; set; }

    public string? BestWord { get; set; }

    public int BestWordScore { get; set; }

    public int Score { get; set; }

    public int Experience { get; set; }

    public int Ink { get; set; }

    public List<GameRoundMove> Moves { get; set; } = [];

    /// <summary>The bonus marks of the board, with those that boosters have placed.</summary>
    public List<string>? Bonus { get; set; }

    /// <summary>The record of the game that this result was entered into.</summary>
    internal GameRound? Round { get; set; }
}
