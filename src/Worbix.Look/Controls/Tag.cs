namespace Worbix.Look;

/// <summary>A pill with a word or a number: NEW, +12, "Already found".</summary>
public sealed class Tag : Graphic, IMeasured
{
    /// <summary>A pill without enough room shrinks down to this scale. Only then does its text end in "…".</summary>
    private const float SmallestScale = 0.8f;

    public string Text { get; set => SetMeasured(ref field, value); } = "";

    public Sprite? Icon { get; set => SetMeasured(ref field, value); }

    public Tone Tone { get; set => Set(ref field, value); } = Tone.Good;

    /// <summary>The size of the letters. The height of the pill depends on this size.</summary>
    public float TextSize { get; set => SetMeasured(ref field, value); } = 28;

    /// <summary>If the box is wider than the tag, the tag lies on this side of the box.</summary>
    public SKTextAlign Side { get; set => Set(ref field, value); }

    public float PreferredWidth => Lettering.Width(Text, Style) + Mark + TextSize * 1.1f;

    public float PreferredHeight(float width) => MathF.Round(TextSize * 1.65f);

    private TextStyle Style => new(TextSize, FontWeight.ExtraBold, Text == Text.ToUpperInvariant() ? 1 : 0);

    private float Mark => Icon is null ? 0 : TextSize * 1.15f + 6;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        if (Text.Length == 0)
        {
            return;
        }
        using var _ = new SKAutoCanvasRestore(canvas);
        var scale = Math.Clamp(size.Width / PreferredWidth, SmallestScale, 1);
        canvas.Scale(scale);
        size = new SKSize(size.Width / scale, size.Height / scale);
        var (width, height) = (MathF.Min(PreferredWidth, size.Width), PreferredHeight(0));
        var spare = size.Width - width;
        var left = Side switch { SKTextAlign.Center => spare / 2, SKTextAlign.Right => spare, _ => 0 };
        var middle = size.Height / 2;
        canvas.Fill(SKRect.Create(left, middle - height / 2, width, height), height / 2, Tone.Face);
        var x = left + TextSize * 0.55f;
        if (Icon is { } icon)
        {
            canvas.Icon(icon, x + TextSize * 0.52f, middle, TextSize * 1.15f, Tone.Label);
        }
        var (text, style) = Lettering.Fit(Text, Style, width - Mark - TextSize * 1.1f + 0.5f);
        canvas.Write(text, x + Mark, middle, style, Tone.Label);
    }
}
