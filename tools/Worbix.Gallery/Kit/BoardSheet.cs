/*
 * Builds one screen that shows the same sixteen tiles as a large board and as small boards in
 * several tile states, together with meters and a mode cell. Build places each piece at fixed
 * coordinates. Traced and Praised change the object they are given and return it, so that they can
 * wrap a constructor call inside the layout expression.
 */
namespace Worbix.Gallery;

/// <summary>Samples of boards, meters and players' panels.</summary>
internal static class BoardSheet
{
    /// <summary>
    /// The order matters, because Traced picks tiles by index, counted row by row with four in a
    /// row.
    /// </summary>
    private static readonly BoardTile[] Tiles =
    [
        new("P", 4), new("L", 2, 'D'), new("O", 1), new("S", 1),
        new("U", 2), new("N", 1), new("A", 1), new("R", 1, 'V'),
        new("E", 1), new("I", 1, 'W'), new("T", 1), new("D", 2),
        new("H", 4), new("T", 1), new("QU", 3, 'T'), new("E", 1),
    ];

    [Gallery("Boards")]
    public static Component Build() => Screen(
        Traced(new BoardPicture { Tiles = Tiles }, TileState.Traced).At(48, 24, 984, 984),
        LiveCard(
            Traced(SmallBoard(Tiles), TileState.Traced).At(28, 23, 286, 286),
            Caption("BEST WORD").At(356, 56, 500, 40),
            Text("PLANET", Styles.Figure).At(356, 104, 600, 110),
            Tag("+42", Tone.Accent, textSize: 42).At(356, 220, 140, 70),
            BonusMark('D').At(500, 225, 60, 60),
            BonusMark('W').At(574, 225, 60, 60)).At(48, 1028, 984, 340),
        Praised(Meter(Icons.Points, "Points", "418", fill: 0.82f)).At(48, 1396, 480, 270),
        Meter(Icons.Speed, "Speed", "12", "words / min", 0.64f).At(552, 1396, 480, 270),
        ModeCell(Icons.Random, Tone.Accent, "Random").At(48, 1686, 237, 216),
        Traced(SmallBoard(Tiles), TileState.Right).At(321, 1686, 221, 221),
        Traced(SmallBoard(Tiles), TileState.Wrong).At(566, 1686, 221, 221),
        Traced(SmallBoard(Tiles), TileState.Seen).At(811, 1686, 221, 221));

    /// <summary>
    /// The indices 0, 1, 6, 5, 8, 13 pick P, L, A, N, E, T, the word that the card shows as best
    /// word. Changing Tiles without this path breaks that match.
    /// </summary>
    private static BoardPicture Traced(BoardPicture board, TileState state)
    {
        board.Show([0, 1, 6, 5, 8, 13], state);
        return board;
    }

    private static Meter Praised(Meter meter)
    {
        meter.Praise = "PERSONAL BEST";
        return meter;
    }
}
