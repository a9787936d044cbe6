using Worbix.Look;

namespace Worbix.Round;

/// <summary>One tile of a <see cref="BoardController"/>, which draws it.</summary>
public sealed class TileController(int id)
{
    /// <summary>0 to 15, row by row.</summary>
    public int id { get; } = id;

    public int row { get; } = id / 4;

    public int column { get; } = id % 4;

    /// <summary>What the player reads on it; two letters on some.</summary>
    public string letter => Face.Letter;

    /// <summary>Part of the word being traced.</summary>
    public bool selected { get; internal set; }

    internal BoardTile Face { get; set; }

    public bool IsNextTo(TileController other) => Math.Abs(row - other.row) <= 1 && Math.Abs(column - other.column) <= 1;
}
