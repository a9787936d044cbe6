using System.Numerics;

namespace Worbix.Round;

/// <summary>The word above the board, and below it a label with its points, or with the reason why it doesn't count.</summary>
public sealed class WordController : BehaviourBase
{
    /// <summary>For how many seconds a word that doesn't count stays on the screen.</summary>
    private const float Rejection = 1.5f;

    private readonly TracedWord _wordText;
    private readonly Tag _pill;

    public WordController(CommentController comments)
    {
        commentController = comments;
        // The comments come first, so that they are drawn behind the word: they contain the points that fly past it to the score.
        this.With(comments, _wordText = new TracedWord { Colour = Palette.Text }, _pill = Pill());
    }

    public CommentController commentController { get; }

    internal static Tag Pill() => new() { Tone = Tone.Accent, TextSize = 46, Side = SkiaSharp.SKTextAlign.Center };

    /// <summary>Places the word above the board or, in a wide window, beside it. There, the word is smaller, and its points are above it.</summary>
    public void Place(bool isLandscape)
    {
        if (isLandscape)
        {
            this.OnItsSide(48, 420, 396, 190);
            _wordText.Centred(900, 160, y: -52);
            _pill.Centred(480, 80, y: 46);
            commentController.Centred(480, 80, y: 46);
        }
        else
        {
            this.At(48, 273, 984, 247);
            _wordText.AlongTop(160);
            // The letters Д and Ц reach below the line, so they need room there.
            _pill.AlongTop(80, 167);
            commentController.AlongTop(80, 167);
        }
        _wordText.Box.Scale = new Vector2(isLandscape ? 0.44f : 1);
        _pill.Box.Scale = commentController.Box.Scale = new Vector2(isLandscape ? 0.825f : 1);
    }

    public void ResetWordLabel()
    {
        _wordText.Text = "";
        ResetWordScoreLabel();
    }

    /// <summary>Called when a new word begins. Hides the result of the last word.</summary>
    public void ResetWordScoreLabel()
    {
        _wordText.Object.KillTweens();
        _wordText.Box.PictureShift = default;
        Show("", Tone.Accent);
        commentController.HideLabels();
    }

    public void UpdateWordLabel(string word)
    {
        if (word.Length <= _wordText.Text.Length)
        {
            ResetWordScoreLabel();
        }
        _wordText.Text = word;
    }

    /// <summary>Shows how many points the word would bring if it ended here.</summary>
    public void ShowPoints(int score) => Show("+" + Numbers.Text(score), Tone.Accent);

    /// <summary>Lets the points of a valid word fly to the score.</summary>
    public void UpdateMovingLabels(int totalScore)
    {
        Show("", Tone.Accent);
        commentController.HandleUpdateresultLabels(totalScore, GetWordComment(totalScore));
    }

    public void ShowWrong() => Reject(Localize("NOT_A_WORD"), Tone.Bad, Icons.Close);

    /// <summary>Players who click the letters one by one read that a word is traced in one go.</summary>
    public void ShowSingleLetter() => Reject(Localize("ROUND_KEEP_DRAGGING"), Tone.Bad, Icons.Distance);

    /// <summary>Shakes the word like a head that says no.</summary>
    public void Shake() => Tweens.Value(
        _wordText.Object, static () => 0, way => _wordText.Box.PictureShift = new(20 * Motion.Shake(way), 0), 1, Motion.ShakeTime).With(Eases.Linear);

    public void ShowRepeated() => Reject(Localize("ALREADY_FOUND"), Tone.Seen, Icons.Again);

    /// <summary>Shows a message until the next word begins.</summary>
    public void ShowNotice(string text, Sprite? icon = null) => Show(text, Tone.Seen, icon);

    public bool IsShowing(string notice) => _pill.Text == notice;

    public static string GetWordComment(int score) => score switch
    {
        >= 15 => Localize("Awesome!!").InCapitals(),
        >= 5 => Localize("Good!").InCapitals(),
        _ => "",
    };

    private void Reject(string text, Tone tone, Sprite icon)
    {
        Show(text, tone, icon);
        Invoke(ResetWordLabel, Rejection);
    }

    private void Show(string text, Tone tone, Sprite? icon = null)
    {
        CancelInvoke(ResetWordLabel);
        (_pill.Text, _pill.Tone, _pill.Icon) = (text, tone, icon);
    }
}
