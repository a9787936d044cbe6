namespace Worbix.Look;

public enum TileState
{
    Idle,
    Traced,
    Right,
    Wrong,

    /// <summary>Part of a word that was found before.</summary>
    Seen,

    /// <summary>On small boards and in empty states.</summary>
    Resting,
}
