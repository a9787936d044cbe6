namespace Worbix.Look;

/// <summary>Short texts that are part of a drawing: letters on tiles, numbers in rings, labels of buttons.</summary>
public static class Lettering
{
    private const int MostKept = 2000;

    /// <summary>No button has room for more letters.</summary>
    private const int MostShown = 200;

    private static readonly Dictionary<(string, TextStyle), DrawnText> Texts = [];
    private static readonly Dictionary<(string, TextStyle, float), (string, TextStyle)> Fits = [];

    /// <summary>Raised with the whole text whenever a text is drawn that had to be cut.</summary>
    public static event Action<string>? Cut;

    internal static DrawnText Set(string text, TextStyle style)
    {
        if (Texts.TryGetValue((text, style), out var drawn))
        {
            return drawn;
        }
        if (Texts.Count >= MostKept)
        {
            Texts.Clear();
        }
        return Texts[(text, style)] = new DrawnText(text, style);
    }

    internal static float Width(string text, TextStyle style) => text.Length == 0 ? 0 : Set(text, style).Width;

    /// <summary>Makes a text fit into a width: first with letters one step smaller, and if that isn't enough, by cutting the text with "…".</summary>
    internal static (string Text, TextStyle Style) Fit(string text, TextStyle style, float width)
    {
        if (Width(text, style) <= width)
        {
            return (text, style);
        }
        if (!Fits.TryGetValue((text, style, width), out var fit))
        {
            if (Fits.Count >= MostKept)
            {
                Fits.Clear();
            }
            fit = Fits[(text, style, width)] = Shorten(text, style with { Size = Styles.StepBelow(style.Size) }, width);
        }
        if (fit.Item1 != text)
        {
            Cut?.Invoke(text);
        }
        return fit;
    }

    private static (string, TextStyle) Shorten(string text, TextStyle style, float width)
    {
        var shown = text;
        for (var length = Math.Min(text.Length - 1, MostShown); length > 0 && new DrawnText(shown, style).Width > width; length--)
        {
            if (!char.IsHighSurrogate(text[length - 1]))
            {
                shown = text[..length].TrimEnd() + "…";
            }
        }
        return (shown, style);
    }
}
