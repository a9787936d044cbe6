/*
 * Draws a level's number on a gold star with rounded corners. The star's path is built once,
 * around the origin and in units of a square of 100, and shared by all instances. Paint moves and
 * scales the canvas to draw it in layers, then restores the canvas and writes the number in the
 * unscaled units.
 */
namespace Worbix.Look;

public sealed class LevelStar : Graphic
{
    private static readonly SKPath Star = Rounded(5, 50, 27, 0.34f);

    public int Level { get; set => Set(ref field, value); }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var tone = Tone.Gold;
        var side = MathF.Min(size.Width, size.Height);
        canvas.Save();
        canvas.Translate(size.Width / 2, size.Height / 2);
        canvas.Scale(side / 100);
        // The order matters: the lower edge comes first, then the top colour, then a slightly
        // smaller face that leaves a rim of the top colour visible.
        PaintStar(canvas, 3.4f, 1, tone.Edge);
        PaintStar(canvas, 0, 1, tone.Top);
        PaintStar(canvas, 0.5f, 0.965f, tone.Face);
        canvas.Save();
        canvas.Scale(0.83f);
        canvas.Trace(Star, Palette.Rgb(0xD6982A), 1.6f);
        canvas.Restore();
        canvas.Restore();
        var style = Styles.Giant with { Size = Level < 10 ? Styles.Giant.Size : Level < 100 ? 200 : 136 };
        canvas.Write(Numbers.Text(Level), size.Width / 2, size.Height / 2 + side * 0.02f, style, tone.Label, SKTextAlign.Center);
    }

    private static void PaintStar(SKCanvas canvas, float y, float scale, SKColor colour)
    {
        canvas.Save();
        canvas.Translate(0, y);
        canvas.Scale(scale);
        canvas.Fill(Star, colour);
        canvas.Restore();
    }

    /// <param name="round">How far the rounding of a corner reaches towards the next corner, as a fraction of the distance between them.</param>
    private static SKPath Rounded(int points, float outer, float inner, float round)
    {
        var corners = new SKPoint[2 * points];
        for (var i = 0; i < corners.Length; i++)
        {
            // Tips and notches alternate, 36 degrees apart for five points. Corner 0 is the upper
            // tip at (0, -50), and corner 1 is a notch near (15.9, -21.8).
            var (sin, cos) = MathF.SinCos(i * MathF.PI / points);
            var reach = i % 2 == 0 ? outer : inner;
            corners[i] = new SKPoint(sin * reach, -cos * reach);
        }
        using var shape = new SKPathBuilder();
        // Starts just before corner 0, where the last line of the loop ends, so the outline closes
        // without a gap.
        shape.MoveTo(Between(corners[0], corners[^1], round));
        for (var i = 0; i < corners.Length; i++)
        {
            var (corner, next) = (corners[i], corners[(i + 1) % corners.Length]);
            // The corner is only the curve's control point, so the outline bends towards it
            // without touching it. The fraction must stay below 0.5, or the straight part would
            // run backwards.
            shape.QuadTo(corner, Between(corner, next, round));
            shape.LineTo(Between(next, corner, round));
        }
        shape.Close();
        return shape.Detach();
    }

    private static SKPoint Between(SKPoint from, SKPoint to, float part) =>
        new(from.X + (to.X - from.X) * part, from.Y + (to.Y - from.Y) * part);
}
