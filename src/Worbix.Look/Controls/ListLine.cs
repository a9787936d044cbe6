namespace Worbix.Look;

/// <summary>A row of a list whose rows share one card. It is 108 units high, with a thin line above it. While selected, the row is ivory.</summary>
public sealed class ListLine : Selectable
{
    private const float Inset = 36;
    private const float Edge = 14;

    /// <summary>True if the row has no line above it, because it is the first row, or the row before it is selected.</summary>
    public bool IsFirst { get; set => Set(ref field, value); }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        if (IsLive)
        {
            PaintThick(canvas, size, Tone.Ivory, Metrics.CardCorner);
            return;
        }
        if (!IsFirst)
        {
            canvas.Fill(new SKRect(Inset, -1, size.Width - Inset, 1), 0, IsOnIvory ? Tone.Sand.Face : Palette.Line);
        }
        PaintTouch(canvas, SKRect.Create(size), Metrics.CardCorner);
        // The ring that shows the keyboard's focus is drawn inside the row. Around the row, it could reach beyond the card.
        PaintFocus(canvas, SKRect.Inflate(SKRect.Create(size), -Edge, -Edge), Metrics.CardCorner - Edge);
    }
}
