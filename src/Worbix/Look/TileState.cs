/*
 * Names the states of a tile and gives the five colours for each. Of uses the state's number as an
 * index into Looks, so the enum and the table must keep the same order and length.
 */
using SkiaSharp;
using static Worbix.Look.Palette;

namespace Worbix.Look;

public enum TileState
{
    /// <summary>
    /// As the first member this is 0, and so the value of a state that was never set.
    /// </summary>
    Idle,
    Traced,
    Right,
    Wrong,

    /// <summary>Found before.</summary>
    Seen,

    /// <summary>On small boards and in empty states.</summary>
    Resting,
}

/// <param name="Line">The path and the bead under the letter.</param>
internal sealed record TileLook(SKColor Top, SKColor Face, SKColor Edge, SKColor Letter, SKColor Line)
{
    /// <summary>
    /// The fourth row, for example, is Wrong, whose number is 3. A state without a row would make
    /// Of throw.
    /// </summary>
    private static readonly TileLook[] Looks =
    [
        new(Rgb(0xFFFCF3), Rgb(0xF8EDD7), IvoryEdge, Ink, IvoryEdge),
        new(Rgb(0xFFB28C), Rgb(0xFF9263), Tone.Accent.Edge, Tone.Accent.Label, Rgb(0xFFDCC6)),
        new(Tone.Good.Top, Tone.Good.Face, Tone.Good.Edge, Tone.Good.Label, Rgb(0xD2F5E1)),
        new(Tone.Bad.Top, Tone.Bad.Face, Tone.Bad.Edge, Tone.Bad.Label, Rgb(0x8F1C32)),
        new(Tone.Seen.Top, Tone.Seen.Face, Tone.Seen.Edge, Tone.Seen.Label, Rgb(0xE3EFF4)),
        new(Rgb(0x2A5658), Rgb(0x244D4F), Rgb(0x122F31), Rgb(0xA9C2BD), Raised),
    ];

    public static TileLook Of(TileState state) => Looks[(int)state];
}
