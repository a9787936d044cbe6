using SkiaSharp;
using static Worbix.Look.Kit;

namespace Worbix.Round;

/// <summary>A word in the list, with its points for each side that found it.</summary>
public sealed class StatsScrollViewCell : TableCell
{
    public const float Height = 108;

    private readonly ListLine background;
    private readonly PlainLabel word = Name();
    private readonly Side left = new();
    private readonly Side right = new();

    /// <param name="picked">The player points at the word.</param>
    public StatsScrollViewCell(Action<int> picked) =>
        this.With(background = ListLine(word, left, right).Fill().OnClick(() => picked(Row)));

    /// <summary>The two players.</summary>
    public (Sprite? Own, Sprite? Opponent) Pictures { set => (left.Finder, right.Finder) = value; }

    public bool IsSelected { set => background.IsLive = value; }

    public bool IsFirst { set => background.IsFirst = value; }

    /// <param name="rightScoreString">Null while nobody plays against the player.</param>
    public void SetCellData(string wordToDisplay, string leftScoreString, string? rightScoreString, bool meFoundWord, bool opponentFoundWord)
    {
        word.Text = wordToDisplay;
        word.Colour = Shade(meFoundWord || opponentFoundWord);
        left.Show(leftScoreString, meFoundWord);
        left.AtRight(rightScoreString is null ? 36 : 250, 0, Side.Width, Height);
        right.SetActive(rightScoreString is not null);
        right.Show(rightScoreString ?? "", opponentFoundWord);
        word.Fill(36, 0, rightScoreString is null ? 230 : 440, 0);
        background.InkContent();
    }

    private static SKColor Shade(bool isFound) => isFound ? Palette.Text : Palette.Text2;

    /// <summary>Whoever found the word, and what it brought. Without the picture, what it would have brought.</summary>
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
