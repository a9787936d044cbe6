/*
 * Puts buttons, tiles, clocks, fields, counters, rows and avatars on one screen at fixed
 * coordinates, each group under a small heading. States that a factory method does not offer are
 * set by helpers, which change the component and return it so that the layout stays one
 * expression. Typed text is the exception: it needs the focus and the keyboard, so it is scheduled
 * with Invoke. Nothing here is laid out relative to its neighbours, so moving one group means
 * moving the numbers of those below it.
 */
namespace Worbix.Gallery;

/// <summary>Every component in every state, on one screen.</summary>
internal static class ComponentSheet
{
    /// <summary>
    /// The content spans 48 to 1032 across. The three button columns start at 48, 384 and 720,
    /// which is a width of 312 plus a gap of 24 each time. The second clock has 8 seconds left, so
    /// that it falls within the last ten that its caption speaks of.
    /// </summary>
    [Gallery("Components")]
    public static Component Build() => Screen(
        Label("BUTTONS", 48, 40),
        PrimaryButton("Play", icon: Icons.Play).At(48, 80, 312, 104),
        Button("Chat").At(384, 80, 312, 104),
        QuietButton("Not now").At(720, 80, 312, 104),
        Pressed(PrimaryButton("Pressed")).At(48, 200, 312, 104),
        Disabled(Button("Disabled")).At(384, 200, 312, 104),
        PriceButton(500, kind: ButtonKind.Primary).At(720, 200, 312, 104),

        Label("TILES", 48, 330),
        Tile("A", value: 1).At(48, 370, 120, 120),
        Tile("B", TileState.Traced, bonus: 'D').At(184, 370, 120, 120),
        Tile("C", TileState.Right, bonus: 'T').At(320, 370, 120, 120),
        Tile("D", TileState.Wrong, bonus: 'V').At(456, 370, 120, 120),
        Tile("E", TileState.Seen, bonus: 'W').At(592, 370, 120, 120),
        Word("idle", 48, 120), Word("traced", 184, 120), Word("right", 320, 120), Word("wrong", 456, 120), Word("repeat", 592, 120),

        Label("CLOCK", 752, 330),
        new ClockFace { Duration = 120, Remaining = 67 }.At(752, 370, 124, 124),
        new ClockFace { Duration = 120, Remaining = 8 }.At(906, 370, 124, 124),
        Word("calm", 752, 124), Word("last 10 s", 890, 156),

        Label("WORD RESULT", 48, 550),
        Row(20,
            Tag("+12", Tone.Good, Icons.Check, 36),
            Tag("Not a word", Tone.Bad, Icons.Close, 36),
            Tag("Already found", Tone.Seen, Icons.Again, 36)).At(48, 588, 984, 60),

        Label("TABS", 48, 670),
        Tabs(null, "Found", "All words").At(48, 710, 560, 92),
        Label("SWITCH", 644, 670),
        Switch(isOn: true).At(644, 720, 124, 72),
        Switch().At(784, 720, 124, 72),
        Label("BADGE", 928, 670),
        Badge(3).At(949, 727, 58, 58),

        Label("TEXT FIELD", 48, 826),
        Typing(Input("Find a friend"), "Find a frie").At(48, 866, 560, 96),
        Label("PROGRESS", 644, 826),
        Progress(0.64f, Tone.Gold).At(644, 880, 388, 24),
        Text("640", new TextStyle(32, FontWeight.Bold)).At(644, 916, 190, 48),
        Note("1,000 XP", Alignment.Right).At(832, 916, 200, 48),

        Label("COUNTERS", 48, 986),
        CoinCounter(2450).OnClick(static () => { }).At(48, 1026, 264, 72),
        ChipCounter(12).OnClick(static () => { }).At(332, 1026, 212, 72),
        Label("TAGS", 644, 986),
        Row(16, Tag("NEW"), Tag("BEST", Tone.Gold, Icons.Best), Tag("+12", Tone.Accent)).At(644, 1032, 388, 60),

        Label("LIST ROW", 48, 1124),
        ListRow(
            Avatar(6, level: 7).With(Badge(2).AtRight(-23, -12, 58, 58)),
            Name("Tobias"),
            Note("Online · Team Inkwell"),
            Button("Add").Sized(160, 92),
            Chevron()).At(48, 1164, 984, 128),

        Label("EMPTY STATE", 48, 1316),
        Card(EmptyState("HMM", "No games yet", "Start one, it takes 2 minutes").Fill()).At(48, 1356, 480, 208),
        Label("LOADING", 552, 1316),
        Loading().At(632, 1350, 320, 90),

        Label("AVATARS", 48, 1590),
        AllCharacters().At(48, 1630, 984, 270));

    /// <summary>
    /// Focus comes before typing, since the keyboard belongs to the host and is not told which
    /// field to fill. Both wait for Invoke, because at this point the input has not yet been put
    /// into its Field or onto the screen.
    /// </summary>
    private static FieldFace Typing(TextField input, string text)
    {
        input.Invoke(() =>
        {
            input.Focus();
            Host.Current.Keyboard.Type(text);
        }, 0);
        return Field(input, Icons.Search);
    }

    /// <summary>
    /// Sinks the face directly, so the button looks pressed without any pointer event.
    /// </summary>
    private static Button Pressed(Button button)
    {
        button.Face.Sink(1);
        return button;
    }

    private static Button Disabled(Button button)
    {
        button.IsInteractable = false;
        return button;
    }

    /// <summary>
    /// Six cells of 126 and five gaps of 45.6 make exactly 984, the width given in Build. The
    /// height of 270 there holds two rows of 126 with a gap of 18, thus twelve characters; a larger
    /// Characters.Count needs more height.
    /// </summary>
    private static Grid AllCharacters()
    {
        var grid = new Grid { CellSize = new(126), Gap = new(45.6f, 18), Columns = 6 };
        for (var number = 0; number < Characters.Count; number++)
        {
            grid.With(Avatar(number));
        }
        return grid;
    }

    /// <summary>
    /// The with expression copies the style, so Styles.Tag keeps its own tracking for other users.
    /// </summary>
    private static PlainLabel Label(string text, float x, float y)
    {
        var label = Text(text, Styles.Tag with { Tracking = 2.5f }).At(x, y, 400, 24);
        label.Colour = Palette.Text3;
        return label;
    }

    /// <summary>
    /// The fixed 494 puts captions just under the tiles, which end at 370 + 120 = 490, and level
    /// with the lower edge of the clocks.
    /// </summary>
    private static PlainLabel Word(string text, float x, float width)
    {
        var label = Text(text, new TextStyle(28, FontWeight.SemiBold), Alignment.Centre).At(x, 494, width, 40);
        label.Colour = Palette.Text2;
        return label;
    }
}
