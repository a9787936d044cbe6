/*
 * Builds the cells that statistics pages stack in their cards: a name with a value, a link to the
 * opponents, a bar of outcomes, and a word on tiles. Each cell lays out its labels in its
 * constructor and gets its content from one setter, so callers construct first and set afterwards.
 * Titles arrive already translated, but the outcome cell looks up its own three captions. A word
 * cell creates one letter cell for each character and passes the points to each of them.
 */
namespace Worbix.Account;

/// <summary>A row with a name and a value.</summary>
public sealed class DataCellControllerV2 : BehaviourBase
{
    private readonly PlainLabel _title = Note();
    private readonly PlainLabel _data = Text("", Styles.Count, Alignment.Right);

    public DataCellControllerV2()
    {
        var row = Row(24, _title.Grow(), _data).Fill();
        row.Padding = new Insets(36, 0, 36, 0);
        this.Sized(height: 84).With(new ListLine().Fill().With(row));
    }

    public void SetLabels(string title, string data) => (_title.Text, _data.Text) = (title, data);
}

/// <summary>Leads to the statistics about opponents.</summary>
public sealed class GameStatisticsCellControllerV2 : BehaviourBase
{
    private readonly PlainLabel _txtTitle = Name();
    private readonly PlainLabel _txtViewAll = Note();

    public GameStatisticsCellControllerV2() =>
        this.Sized(height: 128).With(ListRow(Icon(Icons.History, Tone.Second), _txtTitle, null, _txtViewAll, Chevron()).Fill().OnClick(OnClicked));

    /// <summary>
    /// Raised by a click on the row; without a subscriber, the click does nothing.
    /// </summary>
    public event Action? Clicked;

    public void SetLabels(string title, string viewAll) => (_txtTitle.Text, _txtViewAll.Text) = (title, viewAll);

    public void OnClicked() => Clicked?.Invoke();
}

/// <summary>Wins, draws and losses as parts of one bar.</summary>
public sealed class GameStatsSliderCell : BehaviourBase
{
    private readonly OutcomeBar _bar = new();
    private readonly PlainLabel _wins = Name();
    private readonly PlainLabel _draws = Name(alignment: Alignment.Centre);
    private readonly PlainLabel _losses = Name(alignment: Alignment.Right);

    public GameStatsSliderCell() => this.Sized(height: 176).With(
        _bar.AlongTop(24, 32, 36),
        Part(_wins, "STATS_WINS", Alignment.Left),
        Part(_draws, "STATS_DRAWS", Alignment.Centre),
        Part(_losses, "STATS_LOSSES", Alignment.Right));

    public void SetSlider(int won, int lost, int draw)
    {
        var played = won + lost + draw;
        // Without games the divisor is 1, so both shares are 0 instead of NaN. With 6 wins, 3
        // losses and 1 draw, the bar gets 0.6 and 0.3, and the remaining 0.1 belongs to the draws.
        var total = Math.Max(1, played);
        (_bar.Won, _bar.Lost) = ((float)won / total, (float)lost / total);
        Show(_wins, won, played);
        Show(_draws, draw, played);
        Show(_losses, lost, played);
    }

    /// <summary>Hides a count of 0, unless the player has no games at all.</summary>
    private static void Show(PlainLabel number, int count, int played)
    {
        number.Text = Numbers.Text(count);
        // The parent is the area from Part, so the caption disappears together with its number.
        // With 5 wins, 0 draws and 2 losses only the draws are hidden; with 0, 0 and 0 all three
        // stay.
        number.Object.Parent!.SetActive(count > 0 || played == 0);
    }

    /// <summary>
    /// The three parts cover the same strip below the bar, and only their alignment keeps them
    /// apart. Hiding one therefore doesn't move the others.
    /// </summary>
    private static Area Part(PlainLabel number, string key, Alignment alignment) =>
        Area(Note(Localize(key), alignment).AlongTop(44), number.AlongTop(52, 44)).AlongTop(100, 68, 36);
}

/// <summary>A word on tiles, with its points where they are known.</summary>
public sealed class WordCellController : BehaviourBase
{
    private const float LargestTile = 72;
    private const float RoomForTiles = 760;

    private readonly PlainLabel _wordLabel = Note();
    private readonly Stack _letterContainer = Row(8);

    public WordCellController() => this.Sized(height: 164).With(
        new ListLine().Fill(),
        _wordLabel.AlongTop(44, 16, 36),
        _letterContainer.AlongTop(LargestTile, 68, 36));

    /// <param name="score">The word's points. If this is 0, no points are shown.</param>
    public void SetWord(string label, string word, int score)
    {
        _wordLabel.Text = label;
        // Each tile gets an equal part of the room, less one gap. Nine letters would allow about
        // 76, which is capped at 72; ten letters give 760 / 10 - 8 = 68.
        var side = MathF.Min(LargestTile, RoomForTiles / word.Length - _letterContainer.Gap);
        for (var i = 0; i < word.Length; i++)
        {
            var letter = new WordCellLetterController(side);
            letter.SetLetter(word[i].ToString(), isLast: i == word.Length - 1, score);
            // Letters are appended and earlier ones stay, so a cell takes one word only.
            _letterContainer.With(letter);
        }
    }
}

/// <summary>One letter of a word. The last letter is followed by the word's points.</summary>
public sealed class WordCellLetterController : BehaviourBase
{
    private readonly Tile _letterValue = Tile("");
    private readonly Tag _scoreValue = Tag(tone: Tone.Accent, textSize: 32);

    public WordCellLetterController(float side)
    {
        Object.Add(new Stack { IsHorizontal = true, Gap = 16, Alignment = Alignment.Left });
        this.With(_letterValue.Sized(side, side), _scoreValue.Hidden());
    }

    public void SetLetter(string letter, bool isLast, int score)
    {
        _letterValue.Letter = letter;
        _scoreValue.Text = $"+{score}";
        // A word without known points arrives with a score of 0, which keeps the tag hidden on its
        // last letter too.
        _scoreValue.SetActive(isLast && score > 0);
    }
}
