/*
 * Turns the SVG text of an icon into a Skia path in the units of its 24 × 24 field. The
 * constructor just keeps the text; the first use of Path runs Read, which finds shape elements
 * with a regular expression and adds each to a builder according to its attributes. The path is
 * then kept and shared by later callers, so they must not dispose of it.
 */
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Worbix.Look;

/// <summary>The outline of an icon on a field of 24 × 24, read from its drawing when it is first shown.</summary>
public sealed partial class IconShape(string drawing)
{
    internal const float Side = 24;

    internal SKPath Path => field ??= Read(drawing);

    private static SKPath Read(string drawing)
    {
        using var builder = new SKPathBuilder();
        foreach (Match element in Element.Matches(drawing))
        {
            var text = element.Value;
            // An unfilled element, such as a frame around the whole field, would become solid here
            // and cover the icon.
            if (text.Contains("fill=\"none\""))
            {
                continue;
            }
            if (Attribute(text, "d") is { } path)
            {
                using var part = SKPath.ParseSvgPathData(path);
                builder.AddPath(part);
            }
            else if (Attribute(text, "points") is { } points)
            {
                // Pairs after the first one of M are lines, so the points "1,1 5,1 5,5" become a
                // closed triangle.
                using var part = SKPath.ParseSvgPathData($"M{points}Z");
                builder.AddPath(part);
            }
            else if (Attribute(text, "r") is not null)
            {
                builder.AddCircle(Number(text, "cx"), Number(text, "cy"), Number(text, "r"));
            }
            else if (Attribute(text, "width") is not null)
            {
                // Width is tested before rx, because a rounded rect has both and would otherwise
                // be taken for an ellipse.
                var corner = Number(text, "rx");
                var area = SKRect.Create(Number(text, "x"), Number(text, "y"), Number(text, "width"), Number(text, "height"));
                builder.AddRoundRect(new SKRoundRect(area, corner));
            }
            else if (Attribute(text, "rx") is not null)
            {
                var (x, y, rx, ry) = (Number(text, "cx"), Number(text, "cy"), Number(text, "rx"), Number(text, "ry"));
                builder.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry));
            }
        }
        return builder.Detach();
    }

    /// <summary>
    /// The whitespace before the name keeps "r" from matching rx, and "d" from matching id.
    /// </summary>
    private static string? Attribute(string element, string name) =>
        Regex.Match(element, $"\\s{name}=\"([^\"]*)\"") is { Success: true } match ? match.Groups[1].Value : null;

    private static float Number(string element, string name) => float.Parse(Attribute(element, name) ?? "0");

    [GeneratedRegex("<(path|circle|rect|polygon|ellipse)\\b[^>]*>")]
    private static partial Regex Element { get; }
}
