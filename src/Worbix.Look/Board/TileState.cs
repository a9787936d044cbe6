namespace Worbix.Look;

public enum TileState
{
    Idle,
    Traced,
    Right,
    Wrong,

    /// <summary>Part of a word that the player has found earlier in the round.</summary>
    Seen,

    /// <summary>For tiles with which the player can't form words, such as those of small boards and of decorations.</summary>
    Resting,
}
