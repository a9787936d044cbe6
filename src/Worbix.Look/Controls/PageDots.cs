namespace Worbix.Look;

/// <summary>A dot for each page, and an arrow at both ends. The current page has a larger dot. A press on a dot or an arrow opens its page.</summary>
public sealed class PageDots : Graphic, IPointerClick
{
    private const float Distance = 36;
    private const float Arrow = 44;

    public PageDots() => Colour = Palette.Text;

    public int Count { get; set => Set(ref field, value); }

    public int Active { get; set => Set(ref field, value); }

    /// <summary>The width of all dots, with the arrows at both ends.</summary>
    public float Length => (Count + 2) * Distance + Arrow;

    public event Action<int>? Chosen;

    bool IPointerListener.IsListening => Chosen is not null && Count > 1;

    private static byte ArrowAlpha(bool leadsOn) => (byte)(leadsOn ? 180 : 0);

    /// <summary>The distance from the middle of the row to a dot's middle.</summary>
    public float GetOffset(int index) => (index - (Count - 1) / 2f) * Distance;

    void IPointerClick.PointerClick(PointerEvent pointer)
    {
        var x = Box.WorldToLocal(pointer.Position).X - (Box.Min.X + Box.Max.X) / 2;
        var dot = (int)MathF.Round(x / Distance + (Count - 1) / 2f);
        var page = dot >= 0 && dot < Count ? dot : Active + MathF.Sign(x);
        if (page >= 0 && page < Count)
        {
            Chosen?.Invoke(page);
        }
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        if (Chosen is not null && Count > 1)
        {
            canvas.Icon(Icons.Previous, size.Width / 2 + GetOffset(-1) - Distance / 2, size.Height / 2, Arrow, Colour.WithAlpha(ArrowAlpha(Active > 0)));
            canvas.Icon(Icons.Next, size.Width / 2 + GetOffset(Count) + Distance / 2, size.Height / 2, Arrow, Colour.WithAlpha(ArrowAlpha(Active < Count - 1)));
        }
        for (var i = 0; i < Count; i++)
        {
            canvas.Disc(size.Width / 2 + GetOffset(i), size.Height / 2, i == Active ? 11 : 8, i == Active ? Colour : Colour.WithAlpha(70));
        }
    }
}
