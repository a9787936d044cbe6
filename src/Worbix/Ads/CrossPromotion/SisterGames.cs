/*
 * Draws the pictures and icons of the other games in code and gathers them into the list of games
 * to promote. DrawPicture and DrawIcon both go through Draw, which wraps a drawing in a sprite and
 * scales it to the size asked for. Letters in each drawing end up in DrawTile, for whole words by
 * way of DrawWord. The static members are initialised from top to bottom, so the colours must stay
 * above the icons that take them, and the sprites above Configs.
 */
using SkiaSharp;

namespace Worbix.Ads.CrossPromo;

/// <summary>The maker's other games, with their pictures.</summary>
public static class SisterGames
{
    /// <summary>
    /// The drawings of pictures use these units for their coordinates. Draw converts them to the
    /// real size.
    /// </summary>
    private const float Width = 984;
    private const float Height = 1128;

    /// <summary>
    /// DrawIcon takes its colours by value during initialisation, so an icon placed above these
    /// fields would get the default colour instead.
    /// </summary>
    private static readonly SKColor Plum = Palette.Rgb(0x7A3B63);
    private static readonly SKColor DeepPlum = Palette.Rgb(0x3C1A3A);
    private static readonly SKColor Dusk = Palette.Rgb(0x3B4C86);
    private static readonly SKColor Glow = Palette.Rgb(0xF7A36B);
    private static readonly SKColor Sun = Palette.Rgb(0xFFE0A0);
    private static readonly SKColor Water = Palette.Rgb(0x24365F);

    /// <summary>The picture of a game with small crosswords.</summary>
    public static Sprite PravellPicture { get; } = DrawPicture("Pravell", DrawCrossword);

    public static Sprite PravellIcon { get; } = DrawIcon("Pravell icon", "P", Plum, DeepPlum);

    /// <summary>The picture of a game in which words form bridges.</summary>
    public static Sprite SundrabeckPicture { get; } = DrawPicture("Sundrabeck", DrawBridge);

    public static Sprite SundrabeckIcon { get; } = DrawIcon("Sundrabeck icon", "S", Glow, Dusk);

    /// <summary>Shown until the picture of a game is downloaded.</summary>
    public static Sprite AnyPicture { get; } = DrawPicture("Other game", static canvas =>
    {
        canvas.Fill(SKRect.Create(Width, Height), 0, Palette.Surface, Palette.Well);
        // The constant position gives a slope of zero, so the tiles stand upright on one line.
        // Four tiles of 200 and three gaps of 20 make 860, which fits in the width of 984.
        DrawWord(canvas, "PLAY", 200, 20, static _ => new SKPoint(0, Height / 2));
    });

    public static Sprite AnyIcon { get; } = DrawIcon("Other game icon", "?", Palette.SurfaceLead, Palette.Surface);

    /// <summary>The text "From the makers of Worbix".</summary>
    public static string Header => Localize("FROM_THE_CREATORS_OF", App.ProductName).InCapitals();

    /// <summary>The other games that the home screen can advertise.</summary>
    public static CrossPromotionConfigList Configs { get; } = new([
        new CrossPromotionConfig
        {
            GameName = "Pravell", ApplicationId = 2, TagLineTag = "PRAVELL_TAGLINE", TagLinePopupTag = "PRAVELL_NOTE",
            GameIconSprite = PravellIcon, HeaderSprite = PravellPicture,
        },
        new CrossPromotionConfig
        {
            GameName = "Sundrabeck", ApplicationId = 3, TagLineTag = "SUNDRABECK_TAGLINE", TagLinePopupTag = "SUNDRABECK_NOTE",
            GameIconSprite = SundrabeckIcon, HeaderSprite = SundrabeckPicture,
        },
    ]);

    private static void DrawCrossword(SKCanvas canvas)
    {
        const float side = 158;
        const float step = 172;
        // The spaces are empty cells. Across, the rows read PAUSE and EAT; down, the third column
        // reads TUNE and the fifth REST. A changed letter therefore has to suit both directions.
        ReadOnlySpan<string> rows = ["  T R", "PAUSE", "  N S", "  EAT"];
        canvas.Fill(SKRect.Create(Width, Height), 0, Plum, DeepPlum);
        canvas.Glow(new SKPoint(Width / 2, Height / 2), 620, Glow.WithAlpha(90));
        for (var row = 0; row < rows.Length; row++)
        {
            for (var column = 0; column < rows[row].Length; column++)
            {
                if (rows[row][column] is not ' ' and var letter)
                {
                    // Column 2 is the middle of five and 1.5 the middle of rows 0 to 3, which
                    // centres the grid. The tile at row 1, column 0 is at x = 492 - 344 = 148 and
                    // y = 564 - 86 = 478. Steps of 172 leave 14 between tiles of 158.
                    var middle = new SKPoint(Width / 2 + (column - 2) * step, Height / 2 + (row - 1.5f) * step);
                    DrawTile(canvas, letter, side, middle, 0, row == 1 ? TileState.Traced : TileState.Idle);
                }
            }
        }
    }

    private static void DrawBridge(SKCanvas canvas)
    {
        const float shore = 760;
        canvas.Fill(SKRect.Create(Width, shore), 0, Dusk, Glow);
        canvas.Glow(new SKPoint(Width / 2, 560), 520, Sun.WithAlpha(160));
        canvas.Disc(Width / 2, 600, 150, Sun);
        canvas.Fill(new SKRect(0, shore, Width, Height), 0, Palette.Rgb(0xB06A6B), Water);
        for (var i = 0; i < 6; i++)
        {
            // Each strip of light on the water is 28 narrower than the last and starts 14 further
            // right, so all stay centred. The first is 300 wide with alpha 150, the sixth 160 wide
            // with alpha 50.
            var y = shore + 40 + i * 52;
            canvas.Fill(SKRect.Create(Width / 2 - 150 + i * 14, y, 300 - i * 28, 10), 5, Sun.WithAlpha((byte)(150 - i * 20)));
        }
        // The square makes an arch: the middle letter is at y = 560, and the outer ones, at
        // offsets -3 and 3, are at 560 + 135 = 695. The shift of 7 for each offset spreads the
        // tiles, which otherwise have no gap.
        DrawWord(canvas, "BRIDGES", 122, 0, static offset => new SKPoint(offset * 7, 560 + offset * offset * 15));
    }

    /// <summary>Draws letters side by side, in the middle of the picture's width.</summary>
    /// <param name="place">
    /// Gets a letter's position, counted from the middle of the word: 1 is the next letter to the right. Returns how far to shift the letter to the
    /// right of its place in the row (X), and its distance from the top of the picture (Y).
    /// </param>
    private static void DrawWord(SKCanvas canvas, string word, float side, float gap, Func<float, SKPoint> place)
    {
        for (var i = 0; i < word.Length; i++)
        {
            // A word of seven letters gets offsets from -3 to 3, and one of four gets -1.5 to 1.5,
            // so the row is centred for even lengths too.
            var offset = i - (word.Length - 1) / 2f;
            // The second point, a hundredth of a letter further on, serves to measure the slope of
            // the curve here.
            var (moved, next) = (place(offset), place(offset + 0.01f));
            var x = Width / 2 + offset * (side + gap) + moved.X;
            // Tilts the tile along the curve. For the last letter of BRIDGES, the height changes
            // by about 0.90 over a run of 1.22, which gives about 36 degrees clockwise.
            var slope = MathF.Atan2(next.Y - moved.Y, 0.01f * (side + gap)) * 180 / MathF.PI;
            DrawTile(canvas, word[i], side, new SKPoint(x, moved.Y), slope);
        }
    }

    private static void DrawTile(SKCanvas canvas, char letter, float side, SKPoint middle, float tilt, TileState state = TileState.Idle)
    {
        var look = TileLook.Of(state);
        canvas.Save();
        canvas.Translate(middle);
        canvas.RotateDegrees(tilt);
        // The origin moves to the tile's middle for the rotation, then back by half a side,
        // because the tile is drawn from its corner. In another order the tile would turn about
        // the wrong point.
        canvas.Translate(-side / 2, -side / 2);
        TileDrawing.Body(canvas, side, look);
        TileDrawing.Letter(canvas, side, look, $"{letter}");
        canvas.Restore();
    }

    private static Sprite DrawPicture(string name, Action<SKCanvas> draw) => Draw(name, Width, Height, draw);

    /// <summary>
    /// Icons have their own square of 240 units. Only the first character of the text is drawn, so
    /// the text must not be empty.
    /// </summary>
    private static Sprite DrawIcon(string name, string letter, SKColor top, SKColor bottom) => Draw(name, 240, 240, canvas =>
    {
        canvas.Fill(SKRect.Create(240, 240), 72, top, bottom);
        canvas.TopLight(SKRect.Create(240, 240), 72, 4, 0.4f, 120);
        DrawTile(canvas, letter[0], 140, new SKPoint(120, 122), -6);
    });

    private static Sprite Draw(string name, float width, float height, Action<SKCanvas> draw) => new(name, width, height, (canvas, size) =>
    {
        // Width and height are scaled separately, so a size with other proportions stretches the
        // drawing.
        canvas.Scale(size.Width / width, size.Height / height);
        draw(canvas);
    });
}
