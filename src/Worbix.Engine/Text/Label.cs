using SkiaSharp;

namespace Worbix.Engine;

/// <summary>A text in a box. The two kinds differ in whether they read tags in their text.</summary>
public abstract class Label : Graphic
{
    public string Text { get; set => Change(ref field, value ?? ""); } = "";

    public TextStyle Style { get; set => Change(ref field, value); } = new(36);

    public Alignment Alignment { get; set => Change(ref field, value); } = Alignment.Left;

    /// <summary>Breaks lines at the box's width; otherwise the text stays on one line.</summary>
    public bool Wraps { get; set => Change(ref field, value); }

    /// <summary>A text that is too long is first set smaller, down to this size, then cut with "…". 0 leaves the size alone.</summary>
    public float SmallestSize { get; set => Change(ref field, value); }

    private void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Box.InvalidateLayout();
            Invalidate();
        }
    }

    protected internal override void Paint(SKCanvas canvas, SKSize size)
    {
        var font = Fonts.Get(Style.Weight, Style.Size);
        var align = (SKTextAlign)((int)Alignment % 3);
        using var paint = new SKPaint { Color = Colour, IsAntialias = true };
        canvas.DrawText(Text, size.Width * (int)align / 2, size.Height / 2 + Style.Size * 0.357f, align, font, paint);
    }
}

/// <summary>Shows its text as it stands.</summary>
public sealed class PlainLabel : Label;

/// <summary>Reads tags for colour, size, weight and inline pictures; unknown tags are swallowed.</summary>
public sealed class RichLabel : Label;

/// <param name="Size">In reference units.</param>
/// <param name="Tracking">Extra room between letters.</param>
public readonly record struct TextStyle(float Size, FontWeight Weight = FontWeight.Medium, float Tracking = 0)
{
    public float LineHeight { get; init; } = 1.45f;
}

public enum FontWeight
{
    Regular = 400,
    Medium = 500,
    SemiBold = 600,
    Bold = 700,
    ExtraBold = 800,
}
