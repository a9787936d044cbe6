using SkiaSharp;

namespace Worbix.Look;

/// <summary>A card at rest is flat and green. It turns to thick ivory while something on it waits for the player.</summary>
public sealed class Card : Surface
{
    /// <summary>Ivory: your turn, the selected row.</summary>
    public bool IsLive
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Ink(value);
                Invalidate();
            }
        }
    }

    /// <summary>Framed in gold: the leader, a personal best.</summary>
    public bool IsLeading { get; set => Set(ref field, value); }

    public float Corner { get; set => Set(ref field, value); } = Metrics.CardCorner;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
    }
}
