/*
 * Shows a list of games with a header, sections and word lines, and separately a welcome screen
 * with the wordmark. GameCard, Pair, Word and Selected build the repeated parts, and the callers
 * supply position and size. Inside a card, positions are relative to that card.
 */
namespace Worbix.Gallery;

/// <summary>Headers, sections, cards and rows, which are used in lists of games, players and words.</summary>
internal static class ListSheet
{
    /// <summary>
    /// Each word line is 108 high, so the three start at 0, 108 and 216 and together fill the
    /// card's 324.
    /// </summary>
    [Gallery("Lists")]
    public static Component Build() => Screen(
        Header(Title("You and Anouk"), static () => { }, Note("Started yesterday", Alignment.Centre), IconButton(Icons.Settings)),
        Section("YOUR TURN", count: 2, all: Link("See all")).AlongTop(52, 216, Metrics.Margin),
        GameCard(4, "Anouk", "Round 3 · 3 min ago", 820, 767, isLive: true).At(48, 296, 984, 168),
        GameCard(5, "Professor Hoot", "Playing round 1", 386, null, isLive: false).At(48, 488, 984, 160),
        Card(
            Selected(Word("PLAITED", "+42")).At(0, 0, 984, 108),
            Word("PLAINT", "+36").At(0, 108, 984, 108),
            Word("PLAIN", "+33").At(0, 216, 984, 108)).At(48, 680, 984, 324),
        new BalanceBar { Share = 0.55f }.At(48, 1030, 984, 22),
        Foot(PrimaryButton("Play round 3", icon: Icons.Play)));

    [Gallery("Wordmark")]
    public static Component Welcome()
    {
        var screen = Screen(
            new Wordmark().At(53, 563, 974, 154),
            Text("Trace words. Beat the clock.", Styles.Title with { Weight = FontWeight.SemiBold }, Alignment.Centre).AlongTop(70, 791),
            PrimaryButton("Play as guest").At(96, 1240, 888, 160),
            Button("Log in").At(96, 1432, 888, 136),
            QuietButton("Create account").At(96, 1592, 888, 120));
        screen.Glow = 620;
        return screen;
    }

    /// <summary>
    /// A live card has a play button at its right edge, which takes 30 + 88 = 118 units. The scores
    /// therefore move from 32 to 148 from the edge, leaving 30 between them and the button. Without
    /// a live game the last child is null and no button is added. A null score for the opponent is
    /// passed on to Scores.
    /// </summary>
    private static Card GameCard(int opponent, string name, string state, long own, long? other, bool isLive) => new Card { IsLive = isLive }.With(
        Pair(Avatar(opponent), Avatar(0)).At(28, 20, 134, 118),
        Name(name).At(188, 26, 400, 60),
        Note(state).At(188, 84, 420, 48),
        Scores(own, other).AtRight(isLive ? 148 : 32, isLive ? 50 : 28, 300, 60),
        isLive ? RoundButton(Icons.Play, kind: ButtonKind.Primary).AtRight(30, 34, 88, 94) : null);

    /// <summary>The pictures of two players. The player's own picture covers the opponent's lower right corner.</summary>
    private static Area Pair(Avatar other, Avatar own)
    {
        // The own picture is listed second so that it is drawn over the other one. It starts at
        // 74, 58 while the other ends at 108, 108, so it covers a corner of 34 by 50, and the rim
        // sets the two apart. Together they need 134 by 118, the size that GameCard gives the
        // pair.
        own.HasRim = true;
        return Area(other.At(0, 0, 108, 108), own.At(74, 58, 60, 60));
    }

    private static ListLine Word(string word, string points) => ListLine(
        Name(word).Fill(left: 36),
        Name(points, Alignment.Right).Fill(right: 36));

    private static ListLine Selected(ListLine line)
    {
        line.IsLive = true;
        return line;
    }
}
