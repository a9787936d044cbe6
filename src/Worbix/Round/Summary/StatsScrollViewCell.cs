using SkiaSharp;

namespace Worbix.Round;

/// <summary>A word in the list, with its points for each player who found it.</summary>
public sealed class StatsScrollViewCell : TableCell
{
    public const float Height = 108;

    private readonly ListLine _background;
    private readonly PlainLabel _word = Name();
    private readonly Side _left = new();
    private readonly Side _right = new();

    /// <param name="picked">Called with the row when the player presses the word.</param>
    public StatsScrollViewCell(Action<int> picked) =>
        this.With(_background = ListLine(_word, _left, _right).Fill().OnClick(() => picked(Row)));

    public (Sprite? Own, Sprite? Opponent) Pictures { set => (_left.Finder, _right.Finder) = value; }

    public bool IsSelected { set => _background.IsLive = value; }

    public bool IsFirst { set => _background.IsFirst = value; }

    /// <param name="rightScoreString">Null while nobody plays against the player.</param>
    public void SetCellData(string wordToDisplay, string leftScoreString, string? rightScoreString, bool meFoundWord, bool opponentFoundWord)
    {
        _word.Text = wordToDisplay;
        _word.Colour = Shade(meFoundWord || opponentFoundWord);
        _left.Show(leftScoreString, meFoundWord);
        _left.AtRight(rightScoreString is null ? 36 : 250, 0, Side.Width, Height);
        _right.SetActive(rightScoreString is not null);
        _right.Show(rightScoreString ?? "", opponentFoundWord);
        _word.Fill(36, 0, rightScoreString is null ? 230 : 440, 0);
        _background.InkContent();
    }

    private static SKColor Shade(bool isFound) => isFound ? Palette.Text : Palette.Text2;

    /// <summary>The points of a word for one player. The player's picture is beside the points if they have found the word.</summary>
    private sealed class Side : Component
    {
        public const float Width = 180;

        private readonly PlainLabel _score = Text("", Styles.Name with { Weight = FontWeight.ExtraBold }, Alignment.Right);
        private readonly Avatar _finder = new();

        public Side() => this.With(_finder.At(0, 26, 56, 56), _score.Fill(left: 64)).AtRight(36, 0, Width, Height);

        public Sprite? Finder { set => _finder.Picture = value; }

        public void Show(string score, bool isFound)
        {
            _score.Text = score;
            _score.Colour = Shade(isFound);
            _finder.SetActive(isFound);
        }
    }
}
