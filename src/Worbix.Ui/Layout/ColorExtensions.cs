using SkiaSharp;

namespace Worbix.Ui;

public static class ColorExtensions
{
    /// <param name="alpha">The opacity, from 0 to 1.</param>
    public static SKColor SetAlpha(this SKColor colour, float alpha) => colour.WithAlpha((byte)MathF.Round(Math.Clamp(alpha, 0, 1) * 255));

    /// <summary>Reads a colour in the format of web pages, such as "#RRGGBBAA".</summary>
    public static SKColor TryParseAsColor(this string? text, SKColor fallbackColor)
    {
        if (text is ['#', .. { Length: 4 } digits])
        {
            text = $"#{digits[3]}{digits[..3]}";
        }
        else if (text is ['#', .. { Length: 8 } pairs])
        {
            text = $"#{pairs[6..]}{pairs[..6]}";
        }
        return SKColor.TryParse(text, out var colour) ? colour : fallbackColor;
    }
}
