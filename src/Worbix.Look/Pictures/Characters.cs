namespace Worbix.Look;

/// <summary>The animals that are used as players' pictures. They are sharp at any size.</summary>
public static class Characters
{
    private static readonly char[] Digits = [.. "0123456789"];
    private static readonly SKPath Ray = SKPath.ParseSvgPathData("M50 55 L39 -25 L61 -25 Z");
    private static readonly Dictionary<(int, bool, Headwear), Sprite> Sprites = [];

    public static int Count => Character.All.Length;

    /// <summary>The rivals of all campaigns, four for each chapter. The four rivals of a chapter have the same headwear.</summary>
    public static IReadOnlyList<Sprite> CampaignRivals { get; } =
    [
        Of(10, Headwear.ElfHat), Of(2, Headwear.ElfHat), Of(12, Headwear.ElfHat), Of(5, Headwear.ElfHat),
        Of(13, Headwear.Key), Of(7, Headwear.Key), Of(21, Headwear.Key), Of(8, Headwear.Key),
        Of(11, Headwear.Antlers), Of(9, Headwear.Antlers), Of(3, Headwear.Antlers), Of(4, Headwear.Antlers),
        Of(19, Headwear.SantaHat), Of(17, Headwear.SantaHat), Of(1, Headwear.SantaHat), Of(20, Headwear.SantaHat),
        .. Chapter(6, Headwear.Sprout), .. Chapter(9, Headwear.Feelers), .. Chapter(14, Headwear.RainHat), .. Chapter(16, Headwear.Wreath),
        .. Chapter(20, Headwear.StrawHat), .. Chapter(25, Headwear.IceCream), .. Chapter(31, Headwear.SailorCap), .. Chapter(34, Headwear.Sun),
        .. Chapter(36, Headwear.NutCap), .. Chapter(39, Headwear.Toadstool), .. Chapter(43, Headwear.Leaf), .. Chapter(49, Headwear.Pumpkin),
    ];

    // Avatars for a few coins wear everyday hats, dearer avatars special hats, and the dearest avatars precious hats.
    private static readonly Headwear[] Everyday = [Headwear.WoollyHat, Headwear.PartyHat, Headwear.Headphones, Headwear.SportsCap, Headwear.Beret];
    private static readonly Headwear[] Special = [Headwear.Bowler, Headwear.ChefHat, Headwear.ScholarCap, Headwear.PirateHat, Headwear.CowboyHat];
    private static readonly Headwear[] Precious = [Headwear.HornedHelmet, Headwear.Crown, Headwear.FeatherHat, Headwear.TopHat, Headwear.WizardHat];

    /// <summary>An avatar that players buy or win. Neighbours wear different hats, and the dearest avatars wear the finest hats.</summary>
    public static Sprite Prize(int number) => Of(35 + number, number switch
    {
        33 => Headwear.Crown,
        35 => Headwear.Wreath,
        36 => Headwear.SailorCap,
        37 => Headwear.SpaceHelmet,
        >= 102 => Precious[number % 5],
        >= 13 and <= 24 or 34 => Everyday[number % 5],
        _ => Special[number % 5],
    });

    /// <summary>The character for any number. After the last animal, the first animal returns, in another shirt and on another background.</summary>
    public static Sprite Of(int number, Headwear wear = Headwear.None) => Get(number, isFramed: true, wear);

    /// <summary>The character without its background, so that it can look over an edge.</summary>
    public static Sprite Peeking(int number) => Get(number, isFramed: false, Headwear.None);

    /// <summary>Whether both pictures show the same animal. Its clothes may differ.</summary>
    public static bool AreAlike(Sprite one, Sprite other) => one.Name.TrimEnd(Digits) == other.Name.TrimEnd(Digits);

    /// <summary>Four different animals with the same headwear.</summary>
    private static IEnumerable<Sprite> Chapter(int first, Headwear wear) => Enumerable.Range(0, 4).Select(i => Of(first + (5 * i), wear));

    private static Sprite Get(int number, bool isFramed, Headwear wear)
    {
        if (Sprites.TryGetValue((number, isFramed, wear), out var sprite))
        {
            return sprite;
        }
        var character = Dressed(number);
        return Sprites[(number, isFramed, wear)] = new Sprite($"{character.Name}{number}", 100, 100, (canvas, size) =>
        {
            canvas.Save();
            canvas.Scale(size.Width / 100, size.Height / 100);
            if (isFramed)
            {
                canvas.Fill(SKRect.Create(100, 100), 0, Palette.Rgb(character.Background));
                canvas.Disc(50, 55, 42, Brush.White(0.15f));
                if (Precious.Contains(wear))
                {
                    PaintShine(canvas);
                }
            }
            new CharacterDrawing(canvas, character).Paint(wear);
            canvas.Restore();
        });
    }

    /// <summary>Rays and a golden frame, so that the dearest avatars stand out in every list.</summary>
    private static void PaintShine(SKCanvas canvas)
    {
        for (var ray = 0; ray < 12; ray++)
        {
            canvas.Save();
            canvas.RotateDegrees(ray * 30, 50, 55);
            canvas.Fill(Ray, Brush.White(0.2f));
            canvas.Restore();
        }
        canvas.Frame(SKRect.Create(100, 100), 30, Palette.Gold, 5);
    }

    private static Character Dressed(int number)
    {
        var (round, animal) = Math.DivRem(Math.Abs(number), Count);
        var character = Character.All[animal];
        if (round == 0)
        {
            return character;
        }
        var other = Character.All[(animal + round) % Count];
        return character with { Background = other.Background, Shirt = other.Shirt };
    }
}
