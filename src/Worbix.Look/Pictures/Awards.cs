namespace Worbix.Look;

/// <summary>Badges, crests and cups for successful players and teams.</summary>
public static class Awards
{
    private static readonly Tone Silver = new(Palette.Rgb(0xF2F6F7), Palette.Rgb(0xC3CFD4), Palette.Rgb(0x7D8E96), Palette.Rgb(0x2C3A40));
    private static readonly Tone Bronze = new(Palette.Rgb(0xF0B183), Palette.Rgb(0xCE7F4B), Palette.Rgb(0x82431C), Palette.Rgb(0x3A1A06));

    /// <summary>The colours of a tournament's first three places, the best first.</summary>
    private static readonly Tone[] Metals = [Tone.Gold, Silver, Bronze];

    /// <summary>The colours of the teams' leagues, the lowest first.</summary>
    private static readonly Tone[] Leagues = [Bronze, Tone.Seen, Tone.Gold, Tone.Sky];

    private static readonly Tone[] Divisions =
    [
        Tone.Good,
        Tone.Sky,
        new(Palette.Rgb(0x5C82DB), Palette.TripleLetter, Palette.Rgb(0x1A3370), Palette.Ivory),
        new(Palette.Rgb(0xA67ED6), Palette.Rgb(0x7A4FA8), Palette.Rgb(0x4C2D70), Palette.Ivory),
        new(Palette.Rgb(0xD65A7C), Palette.TripleWord, Palette.Rgb(0x6B1730), Palette.Ivory),
        Tone.Gold,
    ];

    private static readonly Sprite[] Emblems = [Icons.Training, Icons.Streak, Icons.Level, Icons.Best, Icons.Won, Icons.Crown];

    private static readonly SKPath Rosette = Scalloped(12, 44, 5);
    private static readonly SKPath Shield = SKPath.ParseSvgPathData("M50 4 Q68 14 90 14 L90 50 Q88 80 50 97 Q12 80 10 50 L10 14 Q32 14 50 4 Z");

    public static int DivisionCount => Divisions.Length;

    public static int LeagueCount => Leagues.Length;

    /// <param name="metal">0 gold, 1 silver, 2 bronze.</param>
    /// <param name="division">0: the lowest.</param>
    public static Sprite Badge(int metal, int division) => Medal($"Badge{metal}{division}", Metals[metal], Emblems[division]);

    public static Sprite Division(int division) => Medal($"Division{division}", Divisions[division], Emblems[division]);

    /// <summary>A division's badge without its rim, for small sizes.</summary>
    public static Sprite SmallDivision(int division) => new($"SmallDivision{division}", 100, 100, (canvas, size) =>
    {
        canvas.Scale(size.Width / 100, size.Height / 100);
        canvas.Disc(50, 50, 49, Divisions[division].Face);
        canvas.Icon(Emblems[division], 50, 50, 76, Divisions[division].Label);
    });

    /// <summary>The crest of a teams' league, with one more star in each higher league.</summary>
    /// <param name="league">0: the lowest.</param>
    public static Sprite League(int league) => new($"League{league}", 100, 100, (canvas, size) =>
    {
        var tone = Leagues[league];
        canvas.Scale(size.Width / 100, size.Height / 100);
        canvas.Fill(Shield, tone.Edge);
        canvas.Save();
        canvas.Translate(6, 5);
        canvas.Scale(0.88f);
        canvas.Fill(Shield, tone.Face);
        canvas.Restore();
        canvas.Icon(Icons.Teams, 50, 40, 50, tone.Label);
        for (var star = 0; star <= league; star++)
        {
            canvas.Icon(Icons.Level, 50 + (star - league / 2f) * 13, 69, 16, tone.Label);
        }
    });

    /// <inheritdoc cref="League"/>
    public static Sprite Trophy(int league) => new($"Trophy{league}", 100, 100, (canvas, size) =>
    {
        canvas.Scale(size.Width / 100, size.Height / 100);
        canvas.Icon(Icons.Won, 50, 55, 112, Leagues[league].Edge);
        canvas.Icon(Icons.Won, 50, 50, 112, Leagues[league].Face);
    });

    /// <summary>An icon that is shown instead of an avatar, for example for a random opponent.</summary>
    public static Sprite Emblem(Sprite icon, Tone tone) => new(icon.Name, 100, 100, (canvas, size) =>
    {
        canvas.Scale(size.Width / 100, size.Height / 100);
        canvas.Fill(SKRect.Create(100, 100), 0, tone.Top, tone.Face);
        canvas.Icon(icon, 50, 50, 64, tone.Label);
    });

    /// <summary>A picture of an icon on a coloured square with round corners.</summary>
    public static Sprite Plate(Sprite icon, Tone tone) => new($"{icon.Name}Plate", 100, 100, (canvas, size) =>
    {
        canvas.Fill(SKRect.Create(size), size.Width * 0.33f, tone.Face);
        canvas.Icon(icon, size.Width / 2, size.Height / 2, size.Width * 0.65f, tone.Label);
    });

    public static Sprite Achievement(Sprite emblem, bool isWon) =>
        isWon ? Medal($"{emblem.Name}Medal", Tone.Gold, emblem) : Medal($"{emblem.Name}OpenMedal", Tone.Second, emblem);

    public static (SKColor Top, SKColor Bottom) LeagueColours(int league) => (Leagues[league].Top, Leagues[league].Edge);

    private static Sprite Medal(string name, Tone tone, Sprite emblem) => new(name, 100, 100, (canvas, size) =>
    {
        canvas.Scale(size.Width / 100, size.Height / 100);
        canvas.Fill(Rosette, tone.Edge);
        canvas.Disc(50, 50, 38, tone.Top, tone.Face);
        canvas.Icon(emblem, 50, 50, 58, tone.Label);
    });

    /// <summary>A disc with a wavy edge.</summary>
    private static SKPath Scalloped(int bumps, float radius, float depth)
    {
        var edge = new SKPoint[180];
        for (var i = 0; i < edge.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 90);
            var reach = radius + depth * MathF.Abs(MathF.Sin(i * MathF.PI / 180 * bumps));
            edge[i] = new SKPoint(50 + cos * reach, 50 + sin * reach);
        }
        using var shape = new SKPathBuilder();
        shape.AddPoly(edge, close: true);
        return shape.Detach();
    }
}
