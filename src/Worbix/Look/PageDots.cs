using SkiaSharp;

namespace Worbix.Look;

/// <summary>A dot for each page, the one in view larger than the others.</summary>
public sealed class PageDots : Graphic
{
    private const float Distance = 36;

    public PageDots() => Colour = Palette.Text;

    public int Count { get; set => Set(ref field, value); }

    public int Active { get; set => Set(ref field, value); }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        for (var i = 0; i < Count; i++)
        {
            var x = size.Width / 2 + (i - (Count - 1) / 2f) * Distance;
            canvas.Disc(x, size.Height / 2, i == Active ? 11 : 8, i == Active ? Colour : Colour.WithAlpha(70));
        }
    }
}
