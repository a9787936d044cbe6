namespace Worbix.Words;

/// <summary>One traced word. Two moves are equal if they have the same tiles. Word, time and score don't matter.</summary>
public sealed class GameRoundMove : IEquatable<GameRoundMove>
{
    /// <summary>The numbers of the tiles, in the order in which they were traced.</summary>
    public List<int> Sequence { get => field ??= []; set; }

    /// <summary>Milliseconds after the start of the round.</summary>
    public int TimeOffset { get; set; }

    /// <summary>The traced word as the player sees it. Dictionaries store some letters as other characters.</summary>
    public string Word { get; set; } = "";

    public int TotalScore { get; set; }

    public bool Equals(GameRoundMove? other) => other is not null && Sequence.SequenceEqual(other.Sequence);

    public override bool Equals(object? obj) => Equals(obj as GameRoundMove);

    // The sequence grows while the player traces a word, but a hash must never change.
    public override int GetHashCode() => 0;
}
