/*
 * Offers three desktop backgrounds as sprites that are painted when drawn. Draw wraps each one: it
 * scales a 1920 × 1080 space to the requested size, clips to it and lays down a gradient before
 * the picture's own painting. Two of the pictures use Scatter, which calls a small drawing for
 * each place in a slanting grid.
 */
namespace Worbix.Look;

/// <summary>Pictures of the game that players can use as the background of their desktop.</summary>
public static class Wallpapers
{
    private const float Width = 1920;
    private const float Height = 1080;
    private const string Letters = "WORDPLAYBIXSTARSMAGICTOUCHLINEQUESTS";

    private static readonly Sprite Logo = Wordmark.Draw();

    public static IReadOnlyList<Sprite> All { get; } =
    [
        Draw("Friends", Palette.Ground, static canvas =>
        {
            canvas.Glow(new SKPoint(Width / 2, Height / 2), 900, Palette.Glow.WithAlpha(84));
            // Puts the middle of the logo's box at height 600, 60 below the picture's middle,
            // because the animals rise above the tiles.
            canvas.Translate(Width / 2 - 600, Height / 2 - 60);
            Logo.Draw(canvas, new SKSize(1200, 240));
        }),
        Draw("Letters", Palette.DoubleLetter, static canvas => Scatter(canvas, 190, 128, static (canvas, i) =>
        {
            var look = TileLook.Of(i % 11 == 4 ? TileState.Traced : TileState.Idle);
            TileDrawing.Body(canvas, 128, look);
            TileDrawing.Letter(canvas, 128, look, Letters[i % Letters.Length].ToString());
        })),
        Draw("Crowd", Palette.TripleLetter, static canvas => Scatter(canvas, 240, 200, static (canvas, i) =>
        {
            canvas.ClipCorners(SKRect.Create(200, 200), 60);
            Characters.Of(i).Draw(canvas, new SKSize(200, 200));
        })),
    ];

    private static Sprite Draw(string name, SKColor colour, Action<SKCanvas> paint) => new(name, Width, Height, (canvas, size) =>
    {
        canvas.Scale(size.Width / Width, size.Height / Height);
        canvas.ClipRect(SKRect.Create(Width, Height));
        canvas.Fill(SKRect.Create(Width, Height), 0, colour, Brush.Mix(colour, Palette.Shadow, 0.6f));
        paint(canvas);
    });

    /// <summary>Fills the picture with small drawings in slanting rows.</summary>
    private static void Scatter(SKCanvas canvas, float distance, float side, Action<SKCanvas, int> paint)
    {
        // The two extra columns and rows cover the edges despite the shifts below. A distance of
        // 190 gives 12 columns and 7 rows.
        var columns = (int)(Width / distance) + 2;
        for (var i = 0; i < columns * ((int)(Height / distance) + 2); i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            canvas.Save();
            // Odd rows move half a step left, and each column sits 14 lower than the one before.
            canvas.Translate((column - row % 2 * 0.5f) * distance, (row - 0.3f) * distance + column * 14);
            // Tilts by -15 to 14 degrees around the drawing's own middle. The angle depends on the
            // index alone, so redrawing gives the same picture: 1 gives 2 degrees, 2 gives -11.
            canvas.RotateDegrees(i * 47 % 30 - 15, side / 2, side / 2);
            paint(canvas, i);
            canvas.Restore();
        }
    }
}
