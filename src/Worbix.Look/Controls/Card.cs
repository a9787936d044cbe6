namespace Worbix.Look;

/// <summary>A flat green card. It becomes thick and ivory while something on it waits for the player.</summary>
public sealed class Card : Selectable
{
    /// <summary>True shows a gold frame, for example for the leader or a personal best.</summary>
    public bool IsLeading { get; set => Set(ref field, value); }

    /// <summary>Makes the card of the most important offer stand out from the cards beside it. Only works on an ivory surface.</summary>
    public bool IsFeatured { get; set => Set(ref field, value); }

    public float Corner { get; set => Set(ref field, value); } = Metrics.CardCorner;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        if (IsLive)
        {
            PaintThick(canvas, size, Tone.Ivory, Corner);
            return;
        }
        var area = SKRect.Create(size);
        if (IsOnIvory)
        {
            canvas.Fill(area, Corner, IsFeatured ? Palette.Rgb(0xFFE3D2) : Palette.Sand);
        }
        else
        {
            canvas.Fill(area, Corner, IsLeading ? Palette.SurfaceLead : Palette.Surface);
            canvas.TopLight(area, Corner, 2, 0.13f, size.Height, 0.04f);
        }
        if (IsLeading || IsFeatured)
        {
            canvas.Frame(area, Corner, IsLeading ? Palette.Gold : Palette.Accent, IsLeading ? 4 : 5);
        }
        PaintTouch(canvas, area, Corner);
        PaintFocus(canvas, SKRect.Create(size), Corner);
    }
}
