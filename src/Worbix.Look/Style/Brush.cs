/*
 * Adds drawing methods to SKCanvas that set up a few shared paints and then draw with them at
 * once. Because the paints keep their settings between calls, each method sets what it needs and
 * resets what others don't expect, such as the shader of Lines. Shaders and blur filters are made
 * on first use and looked up by their values afterwards, while texts come from Lettering. The
 * shared paints and dictionaries also mean that two threads must not draw at the same time.
 */
namespace Worbix.Look;

/// <summary>The few shapes that form all drawings. Paints, shaders, fonts and measured texts are stored, so redrawing allocates no memory.</summary>
public static class Brush
{
    private const int MostKept = 2000;
    private static readonly SKPaint Fills = new() { IsAntialias = true };
    /// <summary>
    /// Its colour stays the default opaque black. Where a shader gives the colours, the paint's
    /// alpha still counts, so a translucent colour here would fade all gradients and glows.
    /// </summary>
    private static readonly SKPaint Shades = new() { IsAntialias = true };
    private static readonly SKPaint Lines = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };
    private static readonly SKPaint Blurs = new() { IsAntialias = true };
    private static readonly SKRoundRect Corners = new();
    private static readonly Dictionary<float, SKMaskFilter> BlurFilters = [];
    /// <summary>
    /// The key holds both colours and the top and bottom positions. A shape drawn at changing
    /// heights needs a new shader for each, whereas moving the canvas and keeping the area's
    /// coordinates reuses one.
    /// </summary>
    private static readonly Dictionary<(SKColor, SKColor, float, float), SKShader> Gradients = [];
    private static readonly Dictionary<(SKColor, float), SKShader> Glows = [];

    extension(SKCanvas canvas)
    {
        public void Fill(SKRect area, float corner, SKColor colour)
        {
            Fills.Color = colour;
            canvas.DrawRoundRect(area, corner, corner, Fills);
        }

        /// <summary>Fills the area with a gradient, from one colour at the top to another at the bottom.</summary>
        public void Fill(SKRect area, float corner, SKColor top, SKColor bottom)
        {
            Shades.Shader = Gradient(top, bottom, area.Top, area.Bottom);
            canvas.DrawRoundRect(area, corner, corner, Shades);
        }

        /// <summary>Draws a frame along the inside of the area's edge.</summary>
        public void Frame(SKRect area, float corner, SKColor colour, float width)
        {
            Lines.Color = colour;
            Lines.StrokeWidth = width;
            // A stroke lies half on each side of its path, so the path moves inwards by half the
            // width. With width 8, an area from 0 to 100 gets a path from 4 to 96, and the
            // stroke's outer side is back at 0 and 100. The area is a copy, so the caller's
            // rectangle stays as it was.
            area.Inflate(-width / 2, -width / 2);
            canvas.DrawRoundRect(area, corner - width / 2, corner - width / 2, Lines);
        }

        /// <summary>Draws a light rim. The light is strongest at the top and fades out downwards.</summary>
        public void TopLight(SKRect area, float corner, float width, float strength, float fade, float remaining = 0)
        {
            // The shader supplies the colours, but the paint's alpha still multiplies them. Opaque
            // white keeps the alpha of an earlier call from dimming the rim.
            Lines.Color = SKColors.White;
            Lines.StrokeWidth = width;
            // Below the fade distance the gradient keeps its last colour, so the rest of the rim
            // has the remaining strength.
            Lines.Shader = Gradient(White(strength), White(remaining), area.Top, area.Top + fade);
            area.Inflate(-width / 2, -width / 2);
            canvas.DrawRoundRect(area, corner - width / 2, corner - width / 2, Lines);
            // Without this, the next frame, ring or line would be drawn with this gradient instead
            // of its own colour.
            Lines.Shader = null;
        }

        public void Shadow(SKRect area, float corner, float sigma, SKColor colour)
        {
            if (!BlurFilters.TryGetValue(sigma, out var filter))
            {
                BlurFilters[sigma] = filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma);
            }
            Blurs.MaskFilter = filter;
            Blurs.Color = colour;
            canvas.DrawRoundRect(area, corner, corner, Blurs);
        }

        // The clip stays on the canvas until the caller restores it, so call this between Save and
        // Restore, as Scatter does for its drawings.
        public void ClipCorners(SKRect area, float corner)
        {
            Corners.SetRect(area, corner, corner);
            canvas.ClipRoundRect(Corners, SKClipOperation.Intersect, antialias: true);
        }

        public void Glow(SKPoint centre, float radius, SKColor colour)
        {
            if (!Glows.TryGetValue((colour, radius), out var shader))
            {
                // The light falls to 35% of its alpha at half the radius and to nothing at the
                // edge: 84, then 29, then 0.
                var middle = colour.WithAlpha((byte)(colour.Alpha * 0.35f));
                Glows[(colour, radius)] = shader = SKShader.CreateRadialGradient(
                    default, radius, [colour, middle, colour.WithAlpha(0)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
            }
            canvas.Save();
            // The stored shader is centred on the origin, so the canvas moves instead. Glows of
            // the same colour and radius thus share one shader wherever they are.
            canvas.Translate(centre.X, centre.Y);
            Shades.Shader = shader;
            Shades.IsDither = true;
            canvas.DrawCircle(0, 0, radius, Shades);
            // Shades also draws the plain gradients, which are drawn without dithering.
            Shades.IsDither = false;
            canvas.Restore();
        }

        public void Disc(float x, float y, float radius, SKColor colour)
        {
            Fills.Color = colour;
            canvas.DrawCircle(x, y, radius, Fills);
        }

        public void Disc(float x, float y, float radius, SKColor top, SKColor bottom)
        {
            Shades.Shader = Gradient(top, bottom, y - radius, y + radius);
            canvas.DrawCircle(x, y, radius, Shades);
        }

        public void Oval(float x, float y, float halfWidth, float halfHeight, SKColor colour)
        {
            Fills.Color = colour;
            canvas.DrawOval(x, y, halfWidth, halfHeight, Fills);
        }

        public void Ring(float x, float y, float radius, SKColor colour, float width)
        {
            Lines.Color = colour;
            Lines.StrokeWidth = width;
            canvas.DrawCircle(x, y, radius, Lines);
        }

        /// <param name="from">In degrees, clockwise from 12 o'clock.</param>
        public void Arc(float x, float y, float radius, float from, float sweep, SKColor colour, float width)
        {
            Lines.Color = colour;
            Lines.StrokeWidth = width;
            // Skia counts angles clockwise from 3 o'clock, so 90 is subtracted: 0 becomes -90, the
            // top. The round caps reach half the line's width beyond both ends.
            canvas.DrawArc(new SKRect(x - radius, y - radius, x + radius, y + radius), from - 90, sweep, false, Lines);
        }

        public void Line(SKPoint from, SKPoint to, SKColor colour, float width)
        {
            Lines.Color = colour;
            Lines.StrokeWidth = width;
            canvas.DrawLine(from, to, Lines);
        }

        public void Fill(SKPath path, SKColor colour)
        {
            Fills.Color = colour;
            canvas.DrawPath(path, Fills);
        }

        public void Trace(SKPath path, SKColor colour, float width)
        {
            Lines.Color = colour;
            Lines.StrokeWidth = width;
            canvas.DrawPath(path, Lines);
        }

        public void Icon(Sprite icon, float x, float y, float side, SKColor colour)
        {
            canvas.Save();
            // The sprite draws from its top left corner, so this makes x and y the middle of the
            // icon.
            canvas.Translate(x - side / 2, y - side / 2);
            icon.Draw(canvas, new SKSize(side, side), colour);
            canvas.Restore();
        }

        /// <summary>Writes one line of text. <paramref name="centre"/> is the height of the middle of its capital letters.</summary>
        public void Write(string text, float x, float centre, TextStyle style, SKColor colour, SKTextAlign side = SKTextAlign.Left)
        {
            if (text.Length > 0)
            {
                var line = Lettering.Set(text, style);
                // Turns the anchor into the left end of the line. For a text 60 wide at x = 100,
                // the line starts at 100, at 70 when centred, or at 40 when right-aligned.
                line.Draw(canvas, x - side switch { SKTextAlign.Center => line.Width / 2, SKTextAlign.Right => line.Width, _ => 0 }, centre, colour);
            }
        }

        /// <summary>Writes one line of text on a base line. This is for texts of several sizes side by side.</summary>
        public void WriteOn(string text, float x, float baseLine, TextStyle style, SKColor colour, SKTextAlign side = SKTextAlign.Left) =>
            canvas.Write(text, x, baseLine - style.Size * Fonts.HalfCapital, style, colour, side);
    }

    /// <summary>
    /// Strength runs from 0 to 1, and fractions are dropped: 0.5 gives an alpha of 127.
    /// </summary>
    public static SKColor White(float strength) => SKColors.White.WithAlpha((byte)(strength * 255));

    /// <summary>Mixes two colours. 0 returns the first colour, 1 returns the second.</summary>
    public static SKColor Mix(SKColor from, SKColor to, float part)
    {
        // The difference is a signed int, so mixing towards a darker value works too: halfway from
        // 200 to 100 is 150. Parts outside 0 to 1 are clamped, which keeps the result within a
        // byte.
        byte Between(byte a, byte b) => (byte)(a + (b - a) * Math.Clamp(part, 0, 1));
        return new SKColor(Between(from.Red, to.Red), Between(from.Green, to.Green), Between(from.Blue, to.Blue), Between(from.Alpha, to.Alpha));
    }

    private static SKShader Gradient(SKColor top, SKColor bottom, float from, float to)
    {
        if (Gradients.TryGetValue((top, bottom, from, to), out var shader))
        {
            return shader;
        }
        // Clears the whole store when it is full, and gradients still in use are made again at
        // their next drawing.
        if (Gradients.Count >= MostKept)
        {
            Gradients.Clear();
        }
        // Both points have x = 0, so the colour changes with height alone. Clamp continues the end
        // colours above and below.
        return Gradients[(top, bottom, from, to)] =
            SKShader.CreateLinearGradient(new SKPoint(0, from), new SKPoint(0, to), [top, bottom], SKShaderTileMode.Clamp);
    }
}
