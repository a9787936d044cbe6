using SkiaSharp;

namespace Worbix.Look;

/// <summary>How something went lately, the present at the right in gold.</summary>
public sealed class Bars : Graphic
{
    private const int Count = 12;
    private const int Highest = 5;
    private readonly int[] _values = new int[Count];

    public void Clear()
    {
        Array.Clear(_values);
        Invalidate();
    }

    /// <summary>Starts a new bar; the oldest one goes.</summary>
    public void Add(int value)
    {
        _values.AsSpan(1).CopyTo(_values);
        _values[^1] = value;
        Invalidate();
    }

    /// <summary>One more for the present.</summary>
    public void Raise()
    {
        _values[^1]++;
        Invalidate();
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var step = (size.Width + 10) / Count;
        for (var i = 0; i < Count; i++)
        {
            var height = float.Lerp(14, size.Height, MathF.Min(1, (float)_values[i] / Highest));
            var bar = new SKRect(i * step, size.Height - height, (i + 1) * step - 10, size.Height);
            canvas.Fill(bar, 7, i == Count - 1 ? Palette.Gold : Palette.Rgb(0x5A9391));
        }
    }
}
