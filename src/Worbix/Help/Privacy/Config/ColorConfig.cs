using System.Globalization;
using SkiaSharp;

namespace Worbix.Help;

public interface IColorConfig
{
    SKColor GetColor();
}

public interface IBackgroundColorConfig
{
    SKColor GetBackgroundColor();
}

/// <summary>A colour as web pages write it: "#RRGGBB", or "#RRGGBBAA". If the text can't be read, the colour is grey.</summary>
public class ColorConfig : IColorConfig
{
    private static readonly SKColor Unreadable = new(128, 128, 128);

    private SKColor? _parsedColor;

    public string? color { get; set; }

    public virtual SKColor GetColor() => _parsedColor ??= Read(color);

    internal static string Write(SKColor colour) => $"#{colour.Red:X2}{colour.Green:X2}{colour.Blue:X2}";

    protected static SKColor Read(string? text) =>
        text is ['#', .. { Length: 6 or 8 } digits] && uint.TryParse(digits.PadRight(8, 'F'), NumberStyles.AllowHexSpecifier, null, out var value)
            ? new SKColor(value >> 8 | value << 24)
            : Unreadable;
}

public sealed class EnableColorConfig : ColorConfig
{
    public bool enabled { get; set; }
}
