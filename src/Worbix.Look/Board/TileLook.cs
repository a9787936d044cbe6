using static Worbix.Look.Palette;

namespace Worbix.Look;

/// <summary>How a tile looks in one state, or between two states.</summary>
/// <param name="Line">The colour of the path, and of the disc under the letter.</param>
/// <param name="Depth">How far the tile is pressed in: from 0 (at rest) to 1 (part of a word).</param>
/// <param name="TopLight">How strongly the upper rim shines.</param>
public readonly record struct TileLook(SKColor Top, SKColor Face, SKColor Edge, SKColor Letter, SKColor Line, float Depth = 1, float TopLight = 0.78f)
{
    private static readonly TileLook[] Looks =
    [
        new(Rgb(0xFFFCF3), Rgb(0xF8EDD7), IvoryEdge, Ink, IvoryEdge.WithAlpha(0), Depth: 0),
        new(Rgb(0xFFB28C), Rgb(0xFF9263), Tone.Accent.Edge, Tone.Accent.Label, Rgb(0xFFDCC6)),
        new(Tone.Good.Top, Tone.Good.Face, Tone.Good.Edge, Tone.Good.Label, Rgb(0xD2F5E1)),
        new(Tone.Bad.Top, Tone.Bad.Face, Tone.Bad.Edge, Tone.Bad.Label, Rgb(0x8F1C32)),
        new(Tone.Seen.Top, Tone.Seen.Face, Tone.Seen.Edge, Tone.Seen.Label, Rgb(0xE3EFF4)),
        new(Rgb(0x2A5658), Rgb(0x244D4F), Rgb(0x122F31), Rgb(0xA9C2BD), Raised.WithAlpha(0), Depth: 0, TopLight: 0.12f),
    ];

    public static TileLook Of(TileState state) => Looks[(int)state];

    public static TileLook Between(TileLook from, TileLook to, float part) => part switch
    {
        <= 0 => from,
        >= 1 => to,
        _ => new(
            Brush.Mix(from.Top, to.Top, part),
            Brush.Mix(from.Face, to.Face, part),
            Brush.Mix(from.Edge, to.Edge, part),
            // The letter changes its colour quickly. Otherwise, the dark letter and its tile would have the same grey during the change.
            Brush.Mix(from.Letter, to.Letter, Math.Clamp(part * 4 - 1.5f, 0, 1)),
            Fade(from.Line, to.Line, part),
            float.Lerp(from.Depth, to.Depth, part),
            float.Lerp(from.TopLight, to.TopLight, part)),
    };

    /// <summary>Mixes two colours. A line that appears or disappears keeps its colour, and only changes its transparency.</summary>
    private static SKColor Fade(SKColor from, SKColor to, float part) =>
        Brush.Mix(from.Alpha == 0 ? to.WithAlpha(0) : from, to.Alpha == 0 ? from.WithAlpha(0) : to, part);
}
