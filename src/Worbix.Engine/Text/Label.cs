using SkiaSharp;

namespace Worbix.Engine;

/// <summary>A text in a box. The two kinds differ in whether they read tags in their text.</summary>
public abstract class Label : Graphic, IMeasured
{
    private TextContent? _content;
    private TextLayout? _layout;

    public string Text { get; set => Change(ref field, value ?? ""); } = "";

    public TextStyle Style { get; set => Change(ref field, value); } = new(36);

    public Alignment Alignment { get; set => Change(ref field, value); } = Alignment.Left;

    /// <summary>Breaks lines at the box's width; otherwise the text stays on one line.</summary>
    public bool Wraps { get; set => Change(ref field, value); }

    /// <summary>A long text first gets smaller, down to this size. If it is still too long, it is cut with "…". 0 never changes the size.</summary>
    public float SmallestSize { get; set => Change(ref field, value); }

    /// <summary>The width of the text with all its words on one line.</summary>
    public float PreferredWidth => TextLayout.Measure(Content, float.PositiveInfinity).Width;

    public float PreferredHeight(float width) => TextLayout.Measure(Content, Wraps ? width : float.PositiveInfinity).Height;

    /// <summary>Whether the box is too small to show all of the text.</summary>
    public bool IsCut => Text.Length > 0 && SetInto(new SKSize(Box.Width, Box.Height)).IsCut;

    private protected abstract bool HasTags { get; }

    private TextContent Content => _content ??= TextReader.Read(Text, Style, HasTags);

    protected internal override void Paint(SKCanvas canvas, SKSize size)
    {
        if (Text.Length > 0)
        {
            SetInto(size).Draw(canvas, Colour);
        }
    }

    private TextLayout SetInto(SKSize size) =>
        _layout?.Area == size ? _layout : _layout = new TextLayout(Content, size, Alignment, Wraps, SmallestSize);

    private void Change<T>(ref T field, T value)
    {
        if (Fields.Replace(ref field, value))
        {
            (_content, _layout) = (null, null);
            Box.InvalidateLayout();
            Invalidate();
        }
    }
}

/// <summary>A label that shows its text as it is, without reading tags in it.</summary>
public sealed class PlainLabel : Label
{
    private protected override bool HasTags => false;
}

/// <summary>A label that reads tags for colours and inline pictures. Other tags aren't shown.</summary>
public sealed class RichLabel : Label
{
    private protected override bool HasTags => true;
}

/// <param name="Size">In the units in which boxes are measured, not in pixels.</param>
/// <param name="Tracking">Extra room between letters.</param>
public readonly record struct TextStyle(float Size, FontWeight Weight = FontWeight.Medium, float Tracking = 0)
{
    public float LineHeight { get; init; } = 1.45f;

    /// <summary>Whether a player writes the text, such as a message, and not the game.</summary>
    public bool IsTyped { get; init; }
}

public enum FontWeight
{
    Regular = 400,
    Medium = 500,
    SemiBold = 600,
    Bold = 700,
    ExtraBold = 800,
}
