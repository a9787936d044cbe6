/*
 * Builds the screen that follows a round and fills it with the round's result. The constructor
 * creates the components once and gives Place to a ResponsiveLayout, so that the same components
 * serve tall and wide windows. ShowWords needs a Result with a board, and writes its letters, the
 * number of possible words and the best word into them. TraceBestWord is a coroutine that draws
 * the best word's path on the small board. A click on the screen calls Close.
 */
using System.Collections;
using System.Numerics;
using Worbix.Ads;
using Worbix.Words;

namespace Worbix.Round;

public sealed partial class GameOverController
{
    private readonly Button _whole;

    /// <summary>Decoration: tiles with the letters of the board's corners, which float around the number of found words.</summary>
    private readonly Tile[] _confetti =
    [
        new Tile().At(66, 128, 104, 104).Tilted(16),
        new Tile { State = TileState.Right, HasBead = false }.At(60, 330, 78, 78).Tilted(-12),
        new Tile().At(910, 144, 104, 104).Tilted(-14),
        new Tile { State = TileState.Traced, HasBead = false }.At(942, 350, 78, 78).Tilted(10),
    ];

    private readonly PlainLabel _wordsFound = Text("", Styles.Giant with { LineHeight = 1 });
    private readonly PlainLabel _allWords = Text("", Styles.Total);
    private readonly BoardPicture _board = SmallBoard();
    private readonly PlainLabel _bestWordText = Text("", Styles.Figure);
    private readonly WordPoints _bestPoints = new();
    private readonly Button _share;
    private readonly Area _head;
    private readonly Card _bestWord;
    private readonly Component _results;
    private readonly GameOverStats _gameOverStats = new();
    private readonly ExperienceRewardedVideoButton _doubleExperience;
    private readonly PlainLabel _practiceText = Text(Localize("GAME_OVER_PRACTICE"), Styles.Note, Alignment.Centre);
    private readonly PlainLabel _submittingText = Text("", Styles.Name, Alignment.Centre);
    private readonly PlainLabel _clickToContinueText = Text(Localize("GAME_OVER_CONTINUE"), Styles.Name, Alignment.Centre);
    private readonly PlainLabel _keptText = Text(Localize("GAME_OVER_KEPT"), Styles.Name, Alignment.Centre);

    public GameOverController()
    {
        var title = Text(Localize("GAME_OVER_TITLE"), Styles.Section with { Size = 36 }, Alignment.Centre);
        // Words of twelve letters must fit, too.
        _bestWordText.SmallestSize = Styles.Title.Size;
        title.Colour = _allWords.Colour = _submittingText.Colour = Palette.Text2;
        var count = Row(8, _wordsFound, _allWords);
        count.Alignment = Alignment.LowerCentre;
        count.StretchesAcross = false;

        _head = Area(
            Area(_confetti).Fill(),
            title.AlongTop(50, 74),
            count.AlongTop(264, 116),
            Text(Localize("GAME_OVER_WORDS_FOUND"), Styles.Name with { Weight = FontWeight.SemiBold }, Alignment.Centre).AlongTop(60, 366));
        _bestWord = LiveCard(
            Area(_board.Fill()).At(28, 23, 286, 286),
            Caption(Localize("GAME_OVER_BEST_WORD_CAPTION")).At(356, 56, 480, 40),
            _bestWordText.At(356, 104, 600, 110),
            _bestPoints.At(356, 222, 600, 70),
            _share = RoundButton(Icons.Share, ShareOnTwitter).AtRight(28, 28, 88, 94));
        // The card gets an area of its own, so that Place can change its left edge while the
        // column arranges the area around it.
        var middle = Area(_bestWord);
        var screen = Screen(Area(
            _head,
            _results = Column(40, middle, _gameOverStats),
            _doubleExperience = new ExperienceRewardedVideoButton { stats = _gameOverStats },
            _practiceText,
            _submittingText,
            _clickToContinueText.Hidden(),
            _keptText.Hidden()).Fill().FitsOnItsSide());
        Object.Add(new ResponsiveLayout(Place));
        Object.Add(new GameOverLayout { m_middleContent = middle, m_statsContent = _gameOverStats, m_miniBoard = _board, m_statsGrid = _gameOverStats.Grid });
        screen.Glow = 250;
        this.Fill().With(screen.OnClick(Close));
        // Must come after OnClick, which gives the screen the button that is looked up here.
        _whole = screen.Get<Button>()!;
    }

    /// <summary>In a wide window, the number of found words is beside the best word, not above it.</summary>
    private void Place(bool isLandscape)
    {
        // Set in both cases, because a window can become tall again. At 0.75, the head's width of
        // 1080 shrinks to 810, which fits into the 840 that the best word leaves free.
        _head.Box.Scale = new Vector2(isLandscape ? 0.75f : 1);
        if (isLandscape)
        {
            _head.OnItsSide(-60, -52, 1080, 470);
            _results.OnItsSide(48, 28, 1824, 932);
            _bestWord.Fill(left: 840);
            _doubleExperience.OnItsSide(1280, 972, 592, 92);
            _practiceText.OnItsSide(48, 1030, 1824, 40);
            _submittingText.OnItsSide(664, 974, 592, 60);
            _clickToContinueText.OnItsSide(664, 974, 592, 60);
            // The lowest text is longer than the two above. So it takes all the room to the left of the button that doubles the experience.
            _keptText.OnItsSide(48, 988, 1208, 60);
            return;
        }
        _head.AlongTop(450);
        _results.At(48, 450, 984, 1254);
        _bestWord.Fill();
        _doubleExperience.At(48, 1722, 984, 92);
        // Overlaps the button above, which reaches from 1722 to 1814. The wide layout has the same
        // overlap, so the two shouldn't be visible together.
        _practiceText.At(48, 1746, 984, 44);
        // These three texts share one place, so no more than one of them should be visible at a
        // time.
        _submittingText.AlongBottom(60, 26);
        _clickToContinueText.AlongBottom(60, 26);
        _keptText.AlongBottom(60, 26);
    }

    private void ShowWords()
    {
        var board = Result.board!;
        // The corners of a board with four rows of four tiles: 12 is 3 * 4, and 15 is 3 * 4 + 3.
        // The order belongs to _confetti, whose first two tiles float on the left and last two on
        // the right. A further tile there needs a further index here, or the loop runs past the
        // end.
        ReadOnlySpan<int> corners = [0, 12, 3, 15];
        for (var i = 0; i < _confetti.Length; i++)
        {
            _confetti[i].Letter = board.TileLetterAt(board.tiles[corners[i]]);
        }
        _allWords.Text = $"/{Result.listAllMoves.Count}";
        _board.Tiles = [.. board.tiles.Select(tile => new BoardTile(board.TileLetterAt(tile)))];

        var best = BestWord;
        _bestWordText.Text = best?.Word ?? Localize("GAME_OVER_BEST_WORD_NO_WORDS");
        _bestPoints.SetActive(best is not null);
        // Depends on the result's own best move, not on BestWord, which decides about the word and
        // its points.
        _share.SetActive(Result.GetMoveWithMostPoints() is not null);
        if (best is not null)
        {
            _bestPoints.Show(board, best);
        }
    }

    /// <summary>
    /// Shows a longer beginning of the path at each step. A word of four tiles takes four steps,
    /// with 1, 2, 3 and 4 tiles, and a wait after each. The loop includes the full count, so the
    /// whole word stays traced at the end.
    /// </summary>
    private IEnumerator TraceBestWord(GameRoundMove best)
    {
        for (var tiles = 1; tiles <= best.Sequence.Count; tiles++)
        {
            _board.Show([.. best.Sequence.Take(tiles)]);
            yield return Wait.Seconds(Motion.Trace);
        }
    }
}
