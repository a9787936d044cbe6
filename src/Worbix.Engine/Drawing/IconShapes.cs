/*
 * Turns icon data, either bare path data or SVG markup, into Skia paths. Markup is filtered by
 * fill, then each remaining element becomes one path, in document order; path text from both forms
 * ends in the same parser.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Worbix.Engine;

/// <summary>Reads the few SVG elements that icon sets use.</summary>
internal static class IconShapes
{
    /// <summary>
    /// The added root lets the markup hold several top-level elements. Groups yield null and drop
    /// out, but their descendants are still visited.
    /// </summary>
    public static SKPath[] Read(string data) => data.TrimStart().StartsWith('<')
        ? [.. XElement.Parse($"<svg>{data}</svg>").Descendants().Where(IsFilled).Select(Shape).OfType<SKPath>()]
        : [Parse(data)];

    /// <summary>The element's own `fill` counts. If it has none, the `fill` of the nearest group around it counts.</summary>
    private static bool IsFilled(XElement element) =>
        element.AncestorsAndSelf().Select(static around => (string?)around.Attribute("fill")).FirstOrDefault(static fill => fill is not null) != "none";

    private static SKPath? Shape(XElement element)
    {
        using var shape = new SKPathBuilder();
        switch (element.Name.LocalName)
        {
            case "path":
                return Parse((string?)element.Attribute("d") ?? "");
            case "polygon":
                // Further pairs after M are implicit lines, so points "0,0 4,0 4,4" become "M0,0
                // 4,0 4,4Z", a closed triangle.
                return Parse($"M{(string?)element.Attribute("points")}Z");
            case "circle":
                shape.AddCircle(Number("cx"), Number("cy"), Number("r"));
                break;
            case "ellipse":
                shape.AddOval(new SKRect(Number("cx") - Number("rx"), Number("cy") - Number("ry"), Number("cx") + Number("rx"), Number("cy") + Number("ry")));
                break;
            case "rect":
                shape.AddRoundRect(SKRect.Create(Number("x"), Number("y"), Number("width"), Number("height")), Number("rx"), Number("rx"));
                break;
            default:
                return null;
        }
        return shape.Detach();

        // A missing or unparsable attribute, such as "50%", counts as 0. The invariant culture
        // keeps "0.5" independent of the user's locale.
        float Number(string name) =>
            float.TryParse((string?)element.Attribute(name), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    /// <summary>
    /// Skia returns null for malformed data; throwing here makes the whole read fail instead of
    /// dropping one shape.
    /// </summary>
    private static SKPath Parse(string data) => SKPath.ParseSvgPathData(data) ?? throw new FormatException($"This is no path data: {data}");
}
