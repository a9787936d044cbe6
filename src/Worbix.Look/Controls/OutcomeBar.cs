namespace Worbix.Look;

/// <summary>A bar that shows how many games were won (from the left) and lost (from the right). The gap between them stands for draws.</summary>
public sealed class OutcomeBar : Graphic
{
    private const float Gap = 6;

    /// <summary>The share of games that were won, from 0 to 1.</summary>
    public float Won { get; set => Set(ref field, value); }

    /// <summary>The share of games that were lost, from 0 to 1.</summary>
    public float Lost { get; set => Set(ref field, value); }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var area = SKRect.Create(size);
        canvas.Save();
        canvas.ClipCorners(area, size.Height / 2);
        canvas.Fill(area, 0, Palette.Well);
        canvas.Fill(area with { Right = size.Width * Won }, 0, Palette.Good);
        var lost = size.Width * (1 - Lost);
        canvas.Fill(area with { Left = Won > 0 ? MathF.Max(lost, size.Width * Won + Gap) : lost }, 0, Palette.BadBright);
        canvas.Restore();
    }
}
