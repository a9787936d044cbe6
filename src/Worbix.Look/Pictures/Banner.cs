/*
 * Draws announcement pictures in code: Draw scatters pale letter tiles over a gradient, and Group
 * sets three frameless characters on a common lower edge. Positions follow from the loop index
 * instead of chance, so each repaint looks the same.
 */
namespace Worbix.Look;

/// <summary>The coloured backgrounds of event announcements.</summary>
public static class Banner
{
    private const string Letters = "WORDPLAYTIME";

    /// <summary>A background in one colour with faint, scattered tiles.</summary>
    public static Sprite Draw(SKColor colour) => new($"Banner{colour}", 984, 320, (canvas, size) =>
    {
        canvas.Fill(SKRect.Create(size), 0, Brush.Mix(colour, SKColors.White, 0.08f), Brush.Mix(colour, Palette.Shadow, 0.28f));
        var scale = Math.Clamp(size.Height / 500, 1, 2);
        // The remainders make the twelve tiles look random: the height steps run 0, 2, 4, 1, 3 and
        // repeat, and the angles stay between -25 and 24 degrees.
        for (var i = 0; i < Letters.Length; i++)
        {
            canvas.Save();
            canvas.Translate(size.Width * (0.04f + i * 0.085f), size.Height * (0.2f + i * 7 % 5 * 0.17f));
            canvas.RotateDegrees(i * 47 % 50 - 25);
            canvas.Scale(scale);
            canvas.Fill(SKRect.Create(-42, -42, 84, 84), 18, Brush.White(0.05f));
            canvas.Write(Letters[i].ToString(), 0, 0, new TextStyle(46, FontWeight.ExtraBold), Brush.White(0.07f), SKTextAlign.Center);
            canvas.Restore();
        }
    });

    /// <summary>Three characters side by side. The character in the middle is in front.</summary>
    public static Sprite Group(int first) => new($"Group{first}", 220, 130, (canvas, size) =>
    {
        canvas.Scale(size.Width / 220, size.Height / 130);
        // Later pictures cover earlier ones, so place 1, the middle, comes last.
        foreach (var (place, side) in new[] { (0, 96f), (2, 96f), (1, 124f) })
        {
            canvas.Save();
            canvas.Translate(110 + (place - 1) * 62 - side / 2, 130 - side);
            Characters.Peeking(first + place).Draw(canvas, new SKSize(side, side));
            canvas.Restore();
        }
    });
}
