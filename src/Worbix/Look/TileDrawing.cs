/*
 * Draws the parts of a letter tile on a canvas whose origin is the tile's upper left corner.
 * Measures are fractions of the side, so one set of proportions serves all sizes, and colours come
 * from TileLook by state. Callers draw Body first, then Bead, then Letter, since later layers
 * cover earlier ones. Body and Letter both ask IsPressedIn, so that the letter sinks together with
 * the face.
 */
using SkiaSharp;

namespace Worbix.Look;

/// <summary>The layers of a tile, each drawn from the tile's upper left corner: body, then the path's bead, then the letter.</summary>
public static class TileDrawing
{
    private const float Corner = 0.21f;
    private const float Edge = 0.05f;

    public static void Body(SKCanvas canvas, float side, TileState state, char bonus = default)
    {
        var look = TileLook.Of(state);
        var isIn = IsPressedIn(state);
        // With a side of 100, a flat tile has its face from 0 to 95 and an edge of 5; a pressed
        // one has it from 3 to 98 and an edge of 2. The face stays 95 high and just moves down.
        var drop = isIn ? side * 0.03f : 0;
        var edge = side * (isIn ? 0.02f : Edge);
        var corner = side * Corner;
        if (side > 60)
        {
            var shadow = SKRect.Create(side * 0.03f, side * (isIn ? 0.06f : 0.085f), side * 0.94f, side);
            canvas.Shadow(shadow, corner, side * (isIn ? 0.03f : 0.05f), Palette.Shadow.WithAlpha((byte)(isIn ? 77 : 107)));
        }
        var face = new SKRect(0, drop, side, side - edge);
        // The edge colour goes first and down to the full side; the face then covers all but the
        // strip at the bottom.
        canvas.Fill(face with { Bottom = side }, corner, look.Edge);
        canvas.Fill(face, corner, look.Top, look.Face);
        canvas.TopLight(face, corner, MathF.Max(1.5f, side * 0.014f), state == TileState.Resting ? 0.12f : 0.78f, side * 0.3f);
        if (bonus is 'V' or 'W' && side > 60)
        {
            PaintWordFrame(canvas, face, side, corner, bonus, state);
        }
    }

    /// <summary>The disc under a traced letter.</summary>
    public static void Bead(SKCanvas canvas, float side, TileState state, bool isFirst = false) =>
        canvas.Disc(side / 2, side * 0.505f, side * (isFirst ? 0.355f : 0.3f), TileLook.Of(state).Line);

    /// <summary>The colour of the line that joins traced letters.</summary>
    public static SKColor LineColour(TileState state) => TileLook.Of(state).Line;

    /// <summary>The ring on the last traced tile: that is where the finger is.</summary>
    public static void Ring(SKCanvas canvas, float side, TileState state)
    {
        // The frame runs from 0.03 to 0.98 of the side, which is exactly the face of a pressed
        // tile.
        var width = side * 0.034f;
        canvas.Frame(new SKRect(0, side * 0.03f, side, side * 0.98f), side * Corner, LineColour(state), width);
    }

    public static void Letter(SKCanvas canvas, float side, TileState state, string letter, int value = 0, char bonus = default)
    {
        var look = TileLook.Of(state);
        var drop = IsPressedIn(state) ? side * 0.03f : 0;
        // A tile with more than one letter gets smaller type, to fit the same face.
        var style = new TextStyle(side * (letter.Length > 1 ? 0.42f : 0.54f), FontWeight.ExtraBold);
        canvas.Write(letter, side / 2, drop + side * 0.48f, style, look.Letter, SKTextAlign.Center);
        // The value shows on idle tiles alone, which aren't pressed, so its position needs no
        // drop.
        if (value > 0 && state == TileState.Idle)
        {
            canvas.WriteOn(Numbers.Text(value), side * 0.86f, side * 0.83f, new TextStyle(side * 0.15f, FontWeight.Bold), Palette.Ink2, SKTextAlign.Right);
        }
        Mark(canvas, side * 0.145f, drop + side * 0.145f, side * 0.28f, bonus);
    }

    /// <summary>A bonus mark by itself: letters' are circles, words' are squares.</summary>
    public static void Mark(SKCanvas canvas, float x, float y, float width, char bonus)
    {
        // The default bonus has no text and ends here, so callers can pass it without a check.
        if (MarkText(bonus) is not { } text)
        {
            return;
        }
        var area = SKRect.Create(x - width / 2, y - width / 2, width, width);
        canvas.Fill(area, bonus is 'D' or 'T' ? width / 2 : width * 0.24f, MarkColour(bonus));
        canvas.Write(text, x, y, new TextStyle(width * 0.45f, FontWeight.ExtraBold), Palette.Ivory, SKTextAlign.Center);
    }

    private static void PaintWordFrame(SKCanvas canvas, SKRect face, float side, float corner, char bonus, TileState state)
    {
        var inset = side * 0.036f;
        // SKRect is a struct, so shrinking it here leaves the caller's face alone. The corner
        // shrinks too, to follow the outer curve.
        face.Inflate(-inset, -inset);
        var colour = state == TileState.Wrong ? Tone.Bad.Label.WithAlpha(150) : MarkColour(bonus);
        canvas.Frame(face, corner - inset * 0.8f, colour, side * (bonus == 'W' ? 0.034f : 0.018f));
    }

    /// <summary>
    /// A state added to the enum counts as pressed in unless it is named here.
    /// </summary>
    private static bool IsPressedIn(TileState state) => state is not (TileState.Idle or TileState.Resting);

    private static string? MarkText(char bonus) => bonus switch { 'D' => "DL", 'T' => "TL", 'V' => "DW", 'W' => "TW", _ => null };

    /// <summary>
    /// The last case stands for 'W': both callers let through no other letters than D, T, V and W.
    /// </summary>
    private static SKColor MarkColour(char bonus) => bonus switch
    {
        'D' => Palette.DoubleLetter,
        'T' => Palette.TripleLetter,
        'V' => Palette.DoubleWord,
        _ => Palette.TripleWord,
    };
}
