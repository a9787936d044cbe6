using SkiaSharp;

namespace Worbix.Engine;

/// <summary>Words that layouts are written with: <c>using static Worbix.Engine.Ui;</c></summary>
public static class Ui
{
    /// <summary>A plain area whose children place themselves.</summary>
    public static Area Area(params ReadOnlySpan<Component?> children) => new Area().With(children);

    public static Stack Row(float gap, params ReadOnlySpan<Component?> children) =>
        new Stack { IsHorizontal = true, Gap = gap, Alignment = Alignment.Left }.With(children);

    public static Stack Column(float gap, params ReadOnlySpan<Component?> children) =>
        new Stack { Gap = gap }.With(children);

    public static Area Space(float size = 0) => size > 0 ? new Area().Sized(size, size) : new Area().Grow();

    public static PlainLabel Text(string text, TextStyle style, SKColor colour, Alignment alignment = Alignment.Left) =>
        new() { Text = text, Style = style, Colour = colour, Alignment = alignment };
}

/// <summary>An object that only holds others.</summary>
public sealed class Area : Component;
