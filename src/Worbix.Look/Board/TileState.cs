namespace Worbix.Look;

public enum TileState
{
    Idle,
    Traced,
    Right,
    Wrong,

    /// <summary>Found before.</summary>
    Seen,

    /// <summary>On small boards and in empty states.</summary>
    Resting,
}
