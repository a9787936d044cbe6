using SkiaSharp;

namespace Worbix.Look;

/// <summary>A thick shape: what has a lower edge can be pressed, or is live.</summary>
public sealed class Slab : Surface
{
    public Tone Tone { get; set => Set(ref field, value); } = Tone.Ivory;

    public float Corner { get; set => Set(ref field, value); } = Metrics.CardCorner;

    public float Edge { get; set => Set(ref field, value); } = Metrics.Edge;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
    }
}
