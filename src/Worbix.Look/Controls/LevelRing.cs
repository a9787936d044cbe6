/*
 * Draws a disc, a dim full ring, a gold arc for the progress over it and the level's number in the
 * middle, all sized from the radius.
 */
namespace Worbix.Look;

/// <summary>The player's level, in a ring that shows the progress to the next level.</summary>
public sealed class LevelRing : Graphic
{
    public int Level { get; set => Set(ref field, value); }

    /// <summary>0 to 1.</summary>
    public float Progress { get; set => Set(ref field, value); }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var (x, y) = (size.Width / 2, size.Height / 2);
        var radius = MathF.Min(x, y);
        var line = radius * 0.214f;
        var ring = radius * 0.82f;
        canvas.Disc(x, y, radius, Palette.Well);
        canvas.Ring(x, y, ring, Palette.Rgb(0x2B5658), line);
        if (Progress > 0)
        {
            // A progress of 0.25 gives 90 degrees, and values above 1 stop at the full circle.
            canvas.Arc(x, y, ring, 0, 360 * MathF.Min(Progress, 1), Palette.Gold, line);
        }
        // Three digits need smaller text: at radius 50, level 99 gets size 35 and level 100 gets
        // 27.
        var digits = new TextStyle(radius * (Level < 100 ? 0.7f : 0.54f), FontWeight.ExtraBold);
        canvas.Write(Numbers.Text(Level), x, y, digits, Palette.Text, SKTextAlign.Center);
    }
}
