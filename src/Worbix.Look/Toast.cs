/*
 * Draws an ivory bar from two rounded shapes, the edge colour first and then a face that is
 * shorter by ThinEdge, with an icon on a disc at the left and one fitted line of text beside it.
 */
using SkiaSharp;

namespace Worbix.Look;

/// <summary>One line of news at the top of the screen.</summary>
public sealed class Toast : Graphic
{
    public string Text { get; set => Set(ref field, value); } = "";

    public Sprite Icon { get; set => Set(ref field, value); } = Icons.Check;

    protected override bool IsCostly => true;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var area = SKRect.Create(size);
        canvas.Shadow(SKRect.Create(4, Metrics.ThinEdge + 8, size.Width - 8, size.Height), Metrics.CellCorner, 12, Palette.Shadow.WithAlpha(97));
        canvas.Fill(area, Metrics.CellCorner, Tone.Ivory.Edge);
        area.Bottom -= Metrics.ThinEdge;
        canvas.Fill(area, Metrics.CellCorner, Tone.Ivory.Top, Tone.Ivory.Face);
        canvas.TopLight(area, Metrics.CellCorner, 3, Tone.Ivory.TopLight, area.Height / 2);
        canvas.Disc(52, area.MidY, 25, Palette.GoodDeep);
        canvas.Icon(Icon, 52, area.MidY, 36, Palette.Ivory);
        // The text starts at 94 and keeps 28 free on the right: a toast 700 wide leaves 578.
        var (text, style) = Lettering.Fit(Text, Styles.Count, size.Width - 94 - 28);
        canvas.Write(text, 94, area.MidY, style, Palette.Ink);
    }
}
