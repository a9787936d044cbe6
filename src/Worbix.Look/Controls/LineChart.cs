namespace Worbix.Look;

/// <summary>A line that shows how a number has changed over time. The latest value is at the right.</summary>
public sealed class LineChart : Graphic
{
    private const float Left = 116;
    private const float Right = 24;
    private const float Top = 24;
    private const float Bottom = 64;

    private static readonly TextStyle Small = new(28, FontWeight.SemiBold);

    public IReadOnlyList<long> Values { get; set => Set(ref field, value); } = [];

    /// <summary>The numbers that have a line across the chart, the highest first. The chart reaches from the last number up to the first.</summary>
    public IReadOnlyList<long> Levels { get; set => Set(ref field, value); } = [];

    /// <summary>The texts below some of the values, each with the value's index.</summary>
    public IReadOnlyList<(int Value, string Text)> Marks { get; set => Set(ref field, value); } = [];

    protected override bool IsCostly => true;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        if (Values.Count < 2 || Levels.Count < 2)
        {
            return;
        }
        var area = new SKRect(Left, Top, size.Width - Right, size.Height - Bottom);
        foreach (var level in Levels)
        {
            var y = HeightOf(level, area);
            canvas.Line(new SKPoint(area.Left, y), new SKPoint(area.Right, y), Palette.Line, 2);
            canvas.Write(Numbers.Text(level), area.Left - 20, y, Small, Palette.Text3, SKTextAlign.Right);
        }
        foreach (var (value, text) in Marks)
        {
            // Centred text below the latest value would reach beyond the chart's right edge.
            var (x, align) = value == Values.Count - 1 ? (area.Right, SKTextAlign.Right) : (PlaceOf(value, area), SKTextAlign.Center);
            canvas.Write(text, x, area.Bottom + 38, Small, Palette.Text3, align);
        }

        using var builder = new SKPathBuilder();
        builder.AddPoly([.. Values.Select((value, i) => new SKPoint(PlaceOf(i, area), HeightOf(value, area)))], close: false);
        using var way = builder.Detach();
        canvas.Trace(way, Palette.Accent, 6);
        canvas.Disc(PlaceOf(Values.Count - 1, area), HeightOf(Values[^1], area), 11, Palette.Accent);
    }

    private float PlaceOf(int value, SKRect area) => area.Left + 20 + (area.Width - 40) * value / (Values.Count - 1);

    private float HeightOf(long value, SKRect area) => area.Bottom - area.Height * (value - Levels[^1]) / Math.Max(1, Levels[0] - Levels[^1]);
}
