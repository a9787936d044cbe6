namespace Worbix.Look;

/// <summary>A row, 108 high, of a list that shares one card: a thin line above it, or an ivory slab around it while it is selected.</summary>
public sealed class ListLine : Selectable
{
    private const float Inset = 36;
    private const float Edge = 14;

    /// <summary>No line above it: the list begins here, or the row before is selected.</summary>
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
        // The ring is drawn inside, since the card may end at the row's edge.
        PaintFocus(canvas, SKRect.Inflate(SKRect.Create(size), -Edge, -Edge), Metrics.CardCorner - Edge);
    }
}
