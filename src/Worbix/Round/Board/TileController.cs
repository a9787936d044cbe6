namespace Worbix.Round;

/// <summary>One tile of a <see cref="BoardController"/>, which draws it.</summary>
public sealed class TileController(int id)
{
    /// <summary>0 to 15, row by row.</summary>
    public int id { get; } = id;

    public int row { get; } = id / 4;

    public int column { get; } = id % 4;

    /// <summary>The text on the tile. Some tiles have two letters.</summary>
    public string letter => Face.Letter;

    /// <summary>True if the tile is part of the word that is being traced.</summary>
    public bool selected { get; private set; }

    /// <summary>True if the tile is part of the word that a new player is asked to trace.</summary>
    public bool isTutorialTile => Face.IsHint;

    internal BoardTile Face { get; private set; }

    public void SetLabel(string letter, int score) => Face = new BoardTile(letter, score);

    /// <summary>D, T, V and W are bonus marks; any other character makes a plain tile.</summary>
    public void SetBonus(char bonus) => Face = Face with { Bonus = bonus };

    public void SetAsTutorialTile(bool isTutorialTile) => Face = Face with { IsHint = isTutorialTile };

    public void SetSelected(bool selected) => this.selected = selected;

    public bool IsNextTo(TileController other) => Math.Abs(row - other.row) <= 1 && Math.Abs(column - other.column) <= 1;
}
