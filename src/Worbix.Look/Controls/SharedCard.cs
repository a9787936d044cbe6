namespace Worbix.Look;

/// <summary>A cell of a list whose cells share one card. Only the outer corners of the first cell and the last cell are round.</summary>
public sealed class SharedCard : Surface
{
    public CardPart Part { get; set => Set(ref field, value); }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var area = SKRect.Create(size);
        canvas.Save();
        canvas.ClipRect(area);
        area.Top -= Part is CardPart.Middle or CardPart.Last ? Metrics.CardCorner * 2 : 0;
        area.Bottom += Part is CardPart.Middle or CardPart.First ? Metrics.CardCorner * 2 : 0;
        canvas.Fill(area, Metrics.CardCorner, IsOnIvory ? Palette.Sand : Palette.Surface);
        canvas.Restore();
        if (Part is CardPart.First or CardPart.Middle)
        {
            canvas.Fill(new SKRect(Metrics.CellCorner, size.Height - 2, size.Width - Metrics.CellCorner, size.Height), 0, Palette.Line);
        }
    }
}

public enum CardPart
{
    Whole,
    First,
    Middle,
    Last,
}
