using SkiaSharp;

namespace Worbix.Look;

/// <summary>Four tiles that lift one after another while the player waits. A short wait shows nothing.</summary>
public sealed class Loading : Graphic
{
    private const string Letters = "WORB";
    private const float Side = 66;
    private const float Gap = 8;
    private const float Patience = 0.3f;
    private const float Round = 1.2f;
    private double _since;

    protected override void OnEnabled() => _since = Host.Current.Clock.Now;

    protected override void OnUpdate() => Invalidate();

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var time = (float)(Host.Current.Clock.Now - _since) - Patience;
        if (time < 0)
        {
            return;
        }
        var left = (size.Width - 4 * Side - 3 * Gap) / 2;
        for (var tile = 0; tile < Letters.Length; tile++)
        {
            // Each tile is up for a third of the round, half of that after its neighbour.
            var phase = (time / Round - tile * 0.17f) % 1 * 3;
            var lift = phase is > 0 and < 1 ? MathF.Sin(phase * MathF.PI) : 0;
            var look = TileLook.Between(TileLook.Of(TileState.Idle), TileLook.Of(TileState.Traced), lift * 3 - 1);
            canvas.Save();
            canvas.Translate(left + tile * (Side + Gap), (size.Height - Side) / 2 - lift * 16);
            TileDrawing.Body(canvas, Side, look);
            TileDrawing.Letter(canvas, Side, look, Names[tile]);
            canvas.Restore();
        }
    }

    private static readonly string[] Names = [.. Letters.Select(letter => letter.ToString())];
}
