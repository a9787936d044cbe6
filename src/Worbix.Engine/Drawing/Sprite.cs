using SkiaSharp;

namespace Worbix.Engine;

/// <summary>A picture with a name. It consists of pixels, or of code that draws it sharply at any size.</summary>
public sealed class Sprite
{
    private static readonly Dictionary<string, Sprite?> Loaded = [];
    private static readonly SKPaint Pixels = new() { IsAntialias = true };
    private static readonly SKPaint Tinting = new();

    private readonly Action<SKCanvas, SKSize, SKColor> _draw;

    static Sprite() => Host.Resetting += Loaded.Clear;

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

    /// <summary>A picture from the assets folder, loaded once. Null, with one line in the log, when the picture is missing or damaged.</summary>
    /// <param name="border">The edge that keeps its width when the picture is stretched.</param>
    public static Sprite? Load(string path, Insets border = default)
    {
        if (!Loaded.TryGetValue(path, out var sprite))
        {
            sprite = Assets.Bytes(path) is { } data ? Decode(path, data, border) : null;
            Loaded.Add(path, sprite);
        }
        return sprite;
    }

    /// <summary>Reads the contents of a PNG, JPEG or WebP file. If the contents are damaged, this logs a warning and returns null.</summary>
    public static Sprite? Decode(string name, byte[] data, Insets border = default)
    {
        using var encoded = SKData.CreateCopy(data);
        if (SKImage.FromEncodedData(encoded)?.ToRasterImage(ensurePixelData: true) is { } image)
        {
            return FromImage(name, image, border);
        }
        Log.Warning($"The picture '{name}' can't be read.");
        return null;
    }

    public static Sprite FromImage(string name, SKImage image, Insets border = default) => new(name, image.Width, image.Height, (canvas, size, tint) =>
    {
        using var filter = tint.WithAlpha(255) == SKColors.White ? null : SKColorFilter.CreateBlendMode(tint.WithAlpha(255), SKBlendMode.Modulate);
        Pixels.Color = SKColors.White.WithAlpha(tint.Alpha);
        Pixels.ColorFilter = filter;
        var area = SKRect.Create(size);
        if (border == default)
        {
            canvas.DrawImage(image, area, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), Pixels);
        }
        else
        {
            var middle = new SKRectI((int)border.Left, (int)border.Top, image.Width - (int)border.Right, image.Height - (int)border.Bottom);
            canvas.DrawImageNinePatch(image, middle, area, SKFilterMode.Linear, Pixels);
        }
    });

    /// <summary>An icon in one colour. The data is an SVG path, or the elements of an SVG picture. It is read when the icon is first drawn.</summary>
    /// <param name="side">The width and height of the drawing that the data describes.</param>
    public static Sprite Icon(string name, string data, float side = 24)
    {
        SKPath[]? shapes = null;
        return new(name, side, side, (canvas, size, tint) =>
        {
            Pixels.Color = tint;
            Pixels.ColorFilter = null;
            canvas.Scale(size.Width / side, size.Height / side);
            foreach (var shape in shapes ??= IconShapes.Read(data))
            {
                canvas.DrawPath(shape, Pixels);
            }
        });
    }

    private static void DrawTinted(SKCanvas canvas, SKSize size, SKColor tint, Action<SKCanvas, SKSize> draw)
    {
        if (tint == SKColors.White)
        {
            draw(canvas, size);
            return;
        }
        using var filter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        Tinting.ColorFilter = filter;
        canvas.SaveLayer(Tinting);
        draw(canvas, size);
        canvas.Restore();
    }
}
