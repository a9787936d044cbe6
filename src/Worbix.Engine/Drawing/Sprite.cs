using System.Xml.Linq;
using SkiaSharp;

namespace Worbix.Engine;

/// <summary>A picture with a name. It consists of pixels, or of code that draws it sharply at any size.</summary>
public sealed class Sprite
{
    private const float IconSide = 24;
    private static readonly SKPaint Pixels = new() { IsAntialias = true };
    private static readonly SKPaint Tinting = new();

    private readonly Action<SKCanvas, SKSize, SKColor> _draw;

    public Sprite(string name, float width, float height, Action<SKCanvas, SKSize> draw)
        : this(name, width, height, (canvas, size, tint) => DrawTinted(canvas, size, tint, draw))
    {
    }

    /// <summary>For pictures that can draw themselves in any colour, such as icons.</summary>
    public Sprite(string name, float width, float height, Action<SKCanvas, SKSize, SKColor> draw) =>
        (Name, Size, _draw) = (name, new SKSize(width, height), draw);

    public string Name { get; }

    public SKSize Size { get; }

    public void Draw(SKCanvas canvas, SKSize size) => Draw(canvas, size, SKColors.White);

    /// <param name="tint">Multiplies the picture's own colours; white leaves them unchanged.</param>
    public void Draw(SKCanvas canvas, SKSize size, SKColor tint)
    {
        var count = canvas.Save();
        _draw(canvas, size, tint);
        canvas.RestoreToCount(count);
    }

    /// <summary>Draws the picture into pixels of its own size. They can be used outside the engine, for example by the desktop.</summary>
    public SKBitmap ToBitmap()
    {
        var pixels = new SKBitmap(new SKImageInfo((int)Size.Width, (int)Size.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var surface = SKSurface.Create(new SKImageInfo(pixels.Width, pixels.Height));
        Draw(surface.Canvas, Size);
        surface.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        return pixels;
    }

    /// <summary>Reads the contents of a PNG, JPEG or WebP file. If the contents are damaged, this logs a warning and returns null.</summary>
    public static Sprite? Decode(string name, byte[] data)
    {
        using var encoded = SKData.CreateCopy(data);
        if (SKImage.FromEncodedData(encoded)?.ToRasterImage(ensurePixelData: true) is { } image)
        {
            return FromImage(name, image);
        }
        Log.Warning($"The picture '{name}' can't be read.");
        return null;
    }

    public static Sprite FromImage(string name, SKImage image) => new(name, image.Width, image.Height, (canvas, size, tint) =>
    {
        using var filter = tint.WithAlpha(255) == SKColors.White ? null : SKColorFilter.CreateBlendMode(tint.WithAlpha(255), SKBlendMode.Modulate);
        Pixels.Color = SKColors.White.WithAlpha(tint.Alpha);
        Pixels.ColorFilter = filter;
        canvas.DrawImage(image, SKRect.Create(size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), Pixels);
    });

    /// <summary>
    /// An icon in one colour, from the elements of an SVG picture of 24 × 24. They are read when the icon is first drawn. Only paths are drawn, so an icon
    /// must have no circles or rectangles.
    /// </summary>
    public static Sprite Icon(string name, string data)
    {
        SKPath[]? shapes = null;
        return new(name, IconSide, IconSide, (canvas, size, tint) =>
        {
            Pixels.Color = tint;
            Pixels.ColorFilter = null;
            canvas.Scale(size.Width / IconSide, size.Height / IconSide);
            foreach (var shape in shapes ??= ReadShapes(data))
            {
                canvas.DrawPath(shape, Pixels);
            }
        });
    }

    /// <summary>The visible paths. Others only mark the icon's edges: their `fill`, or that of a group around them, is `none`.</summary>
    private static SKPath[] ReadShapes(string data) =>
    [
        .. XElement.Parse($"<svg>{data}</svg>").Descendants("path")
            .Where(static path => path.AncestorsAndSelf().All(static around => (string?)around.Attribute("fill") != "none"))
            .Select(static path => SKPath.ParseSvgPathData((string?)path.Attribute("d"))),
    ];

    private static void DrawTinted(SKCanvas canvas, SKSize size, SKColor tint, Action<SKCanvas, SKSize> draw)
    {
        if (tint == SKColors.White)
        {
            draw(canvas, size);
            return;
        }
        using var filter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        Tinting.ColorFilter = filter;
        // The shadow of a picture may reach a little beyond its size.
        canvas.SaveLayer(SKRect.Inflate(SKRect.Create(size), size.Width / 4, size.Height / 4), Tinting);
        draw(canvas, size);
        canvas.Restore();
    }
}
