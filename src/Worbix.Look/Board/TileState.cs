namespace Worbix.Look;

public enum TileState
{
    Idle,
    Traced,
    Right,
    Wrong,

    /// <summary>Part of a word that was found before.</summary>
    Seen,

    /// <summary>For tiles that aren't in use: on small boards, and on screens without content.</summary>
    Resting,
}
