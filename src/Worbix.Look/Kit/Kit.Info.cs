using static Worbix.Engine.Ui;

namespace Worbix.Look;

public static partial class Kit
{
    /// <summary>An icon in the colour of texts, or on a coloured plate. The caller sets the size: plates are 72 or 104 units wide.</summary>
    public static Icon Icon(Sprite shape, Tone? plate = null) => new() { Shape = shape, Plate = plate, Colour = Palette.Text };

    public static Tag Tag(string text = "", Tone? tone = null, Sprite? icon = null, float textSize = 28) =>
        new() { Text = text, Tone = tone ?? Tone.Good, Icon = icon, TextSize = textSize };

    /// <summary>A badge with a number. It is hidden at 0.</summary>
    public static Badge Badge(int count = 0) => new Badge { Count = count }.Sized(58, 58);

    public static Avatar Avatar(int character, int level = 0) => new() { Picture = Characters.Of(character), Level = level };

    public static Tile Tile(string letter, TileState state = TileState.Idle, int value = 0, char bonus = default) =>
        new() { Letter = letter, State = state, Value = value, Bonus = bonus };

    /// <summary>A board for cards and lists, 280 to 400 units wide. <see cref="BoardPicture.Show"/> draws a word's path on it.</summary>
    public static BoardPicture SmallBoard(params IReadOnlyList<BoardTile> tiles) => new(isSmall: true) { Tiles = tiles };

    public static BonusMark BonusMark(char bonus) => new BonusMark { Bonus = bonus }.Sized(60, 60);

    public static Counter CoinCounter(int amount = 0) => new Counter { Amount = amount }.Sized(272, 72);

    public static Counter ChipCounter(int amount = 0) => new Counter { Amount = amount, Currency = Chip.Draw }.Sized(264, 72);

    public static Counter PlayMoneyCounter() => new Counter { Currency = PlayMoney.Draw }.Sized(200, 72);

    public static LevelRing LevelRing() => new LevelRing().Sized(112, 112);

    public static ProgressBar Progress(float value = 0, Tone? tone = null) =>
        new ProgressBar { Value = value, Tone = tone ?? Tone.Good }.Sized(height: 16);

    public static Meter Meter(Sprite icon, string label, string value = "", string unit = "", float fill = 0) =>
        new Meter { Icon = icon, Label = label, Value = value, Unit = unit, Fill = fill }.Sized(480, 270);

    public static ClockFace Clock(float duration) => new() { Duration = duration, Remaining = duration };

    /// <summary>An animation that appears when the player waits for more than a moment.</summary>
    public static Loading Loading() => new Loading().Sized(320, 110);

    /// <summary>The loading animation without a text, for screens that explain the wait themselves.</summary>
    public static Loading SilentLoading() => new Loading { Explanation = "" }.Sized(288, 110);

    /// <summary>The content of an empty list: a short word on tiles, a title that says what is missing, and a note on what to do.</summary>
    public static Area EmptyState(string word, string title, string note) => Area(
        Tiles(word, 68, 14, TileState.Resting).AlongTop(100, 10),
        Text(title, Styles.Count, Alignment.Centre).AlongTop(48, 106, margin: 24),
        Note(note, Alignment.Centre).AlongTop(44, 152, margin: 24)).Sized(height: 208);

    /// <summary>A word on slightly tilted tiles, in the middle of its box.</summary>
    public static Area Tiles(string word, float side, float gap, TileState state = TileState.Idle)
    {
        ReadOnlySpan<float> tilts = [5, -3, 2, -4, 3, -6];
        ReadOnlySpan<float> lifts = [-0.07f, 0.08f, -0.05f, 0.07f, -0.08f, 0.05f];
        var tiles = Area();
        for (var i = 0; i < word.Length; i++)
        {
            var x = (i - (word.Length - 1) / 2f) * (side + gap);
            tiles.With(Tile(word[i].ToString(), state).Centred(side, side, x, lifts[i % 6] * side).Tilted(tilts[i % 6] * 1.6f));
        }
        return tiles;
    }

    /// <summary>Faint letters in a wide ring around the middle of their box, for the background of a nearly empty screen.</summary>
    public static Area ScatteredTiles()
    {
        const string letters = "STARWORDENLOPI";
        ReadOnlySpan<float> sides = [150, 108, 136, 116];
        var tiles = Area();
        for (var i = 0; i < letters.Length; i++)
        {
            var (y, x) = MathF.SinCos(i * MathF.Tau / letters.Length);
            var (side, away) = (sides[i % 4], 560 + i % 3 * 110);
            tiles.With(Tile(letters[i].ToString(), TileState.Resting).Centred(side, side, x * away, y * away).Tilted(12 - i % 5 * 6));
        }
        tiles.Object.Add(new Group { Alpha = 0.45f, BlocksPointer = false });
        return tiles;
    }

    /// <summary>Three animals that look over the edge of a button or a card. They stand at the bottom of their box.</summary>
    /// <param name="first">The number of the first animal.</param>
    public static Area Onlookers(int first)
    {
        var box = Area(new Picture { Sprite = Banner.Group(first), KeepsAspect = true, Stands = true }.Fill());
        box.Object.Add(new Clip());
        return box;
    }

    /// <summary>A button for a nearly empty screen, with three animals that look over it.</summary>
    /// <inheritdoc cref="Onlookers"/>
    public static Area WithOnlookers(Button button, int first) => Area(Onlookers(first).AlongTop(380, -376), button.Fill());

    public static Plate Plate(SKColor colour, float corner = float.PositiveInfinity) => new() { Colour = colour, Corner = corner };
}
