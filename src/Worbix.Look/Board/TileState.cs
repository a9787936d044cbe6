namespace Worbix.Look;

public enum TileState
{
    Idle,
    Traced,
    Right,
    Wrong,

    /// <summary>Part of a word that was found before.</summary>
    Seen,

    /// <summary>For tiles that can't be traced, such as those of small boards and of decorations.</summary>
    Resting,
}
