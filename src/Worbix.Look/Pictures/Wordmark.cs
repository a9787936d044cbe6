namespace Worbix.Look;

/// <summary>The game's name on tiles, 974 × 156 units large, and the animals that look over them.</summary>
public sealed class Wordmark : Graphic
{
    private const float Side = 154;
    private const float Gap = 10;
    private static readonly string[] Letters = ["W", "O", "R", "B", "I", "X"];

    // For each tile: its angle, how far it is moved down, and the number and size of the animal that looks over it.
    private static readonly (float Tilt, float Drop, int Friend, float Size)[] Places =
        [(-5, 10, 4, 236), (3, -12, 0, 246), (-2, 8, 5, 232), (4, -10, 8, 236), (-3, 12, 3, 240), (6, -8, 10, 236)];

    /// <summary>The program's icon: the tile with the letter W, and the animal that looks over it.</summary>
    public static readonly Sprite Icon = new("Icon", 256, 256, static (canvas, size) =>
    {
        canvas.Scale(size.Width / 330);
        canvas.Translate(165 - Middle(0), 236);
        PaintFriend(canvas, 0);
        PaintTile(canvas, 0, TileState.Traced);
        PaintPaws(canvas, 0);
    });

    private static readonly Wordmark Shared = new();

    internal static Sprite Draw() => new("Worbix", 974, 190, new Wordmark().Paint);

    protected override bool IsCostly => true;

    /// <summary>The name looks the same on all screens, so it is painted only once.</summary>
    protected override Graphic Twin => Shared;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var width = Letters.Length * (Side + Gap) - Gap;
        canvas.Translate(size.Width / 2, size.Height / 2);
        canvas.Scale(size.Width / width);
        for (var i = 0; i < Letters.Length; i++)
        {
            PaintFriend(canvas, i);
        }
        for (var i = 0; i < Letters.Length; i++)
        {
            PaintTile(canvas, i, i == 3 ? TileState.Traced : TileState.Idle);
        }
        for (var i = 0; i < Letters.Length; i++)
        {
            PaintPaws(canvas, i);
        }
    }

    private static float Middle(int tile) => (tile - (Letters.Length - 1) / 2f) * (Side + Gap);

    private static void Enter(SKCanvas canvas, int tile)
    {
        canvas.Translate(Middle(tile), Places[tile].Drop);
        canvas.RotateDegrees(Places[tile].Tilt);
    }

    private static void PaintTile(SKCanvas canvas, int tile, TileState state)
    {
        canvas.Save();
        Enter(canvas, tile);
        canvas.Translate(-Side / 2, -Side / 2);
        var look = TileLook.Of(state);
        TileDrawing.Body(canvas, Side, look);
        TileDrawing.Letter(canvas, Side, look, Letters[tile]);
        canvas.Restore();
    }

    private static void PaintFriend(SKCanvas canvas, int tile)
    {
        var (_, drop, friend, side) = Places[tile];
        canvas.Save();
        canvas.Translate(Middle(tile) - side / 2, drop - 50 - side * 0.9f);
        canvas.ClipRect(new SKRect(-side, -side, 2 * side, side * 0.9f));
        Characters.Peeking(friend).Draw(canvas, new SKSize(side, side));
        canvas.Restore();
    }

    private static void PaintPaws(SKCanvas canvas, int tile)
    {
        var fur = Palette.Rgb(Character.All[Places[tile].Friend].Fur);
        canvas.Save();
        Enter(canvas, tile);
        for (var x = -40; x <= 40; x += 80)
        {
            canvas.Oval(x, -72, 17, 15, Palette.Shadow.WithAlpha(56));
            canvas.Oval(x, -76, 17, 15, fur);
        }
        canvas.Restore();
    }
}
