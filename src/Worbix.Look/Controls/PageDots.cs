namespace Worbix.Look;

/// <summary>A dot for each page, the one in view larger than the others.</summary>
public sealed class PageDots : Graphic
{
    private const float Distance = 36;

    public PageDots() => Colour = Palette.Text;

    public int Count { get; set => Set(ref field, value); }

    public int Active { get; set => Set(ref field, value); }

    /// <summary>Where a dot's middle lies, seen from that of the row.</summary>
    public float GetOffset(int index) => (index - (Count - 1) / 2f) * Distance;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        for (var i = 0; i < Count; i++)
        {
            canvas.Disc(size.Width / 2 + GetOffset(i), size.Height / 2, i == Active ? 11 : 8, i == Active ? Colour : Colour.WithAlpha(70));
        }
    }
}
