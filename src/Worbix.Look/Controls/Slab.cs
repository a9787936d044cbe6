namespace Worbix.Look;

/// <summary>A surface that looks like a thick block, for something to press or something that needs the player's attention.</summary>
public sealed class Slab : Pressable
{
    public Tone Tone
    {
        get;
        set
        {
            Set(ref field, value);
            InkContent();
        }
    } = Tone.Ivory;

    public float Corner { get; set => Set(ref field, value); } = Metrics.CardCorner;

    public float Edge { get; set => Set(ref field, value); } = Metrics.Edge;

    private protected override bool IsIvory => Tone.Label == Palette.Ink;

    private protected override float EdgeHeight => Edge;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        if (Tone == Tone.Popup)
        {
            canvas.Shadow(SKRect.Create(0, 24, size.Width, size.Height), Corner, 36, Palette.Shadow.WithAlpha(153));
        }
        PaintThick(canvas, size, Tone, Corner);
    }
}
