using System.Numerics;

namespace Worbix.Round;

/// <summary>Celebrates found words one after another: their points fly to the score, and good words are praised.</summary>
public sealed class CommentController : BehaviourBase
{
    private const float AnimationTime = 0.5f;
    private const float Flight = 0.36f;

    private readonly Queue<int> _resultsQueue = [];
    private readonly Tag _flyingScore;
    private readonly PlainLabel _commentText;
    private string _comment = "";
    private bool _isAnimating;

    public CommentController() => this.With(
        _commentText = Text("", Styles.Heading, Alignment.Centre).Fill(),
        _flyingScore = WordController.Pill().Fill());

    protected override void OnCreated() => _commentText.Colour = Palette.Good;

    /// <summary>The score that the points fly to.</summary>
    public required PlainLabel Target { get; init; }

    /// <summary>The points of a word fly across the screen to the score. Raised when they arrive there.</summary>
    public event Action? Arrived;

    public void HandleUpdateresultLabels(int score, string comment)
    {
        _resultsQueue.Enqueue(score);
        _comment = comment;
        if (!_isAnimating)
        {
            ShowNext();
        }
    }

    /// <summary>Hides the praise. Points of earlier words still fly to the score, but without praise.</summary>
    public void HideLabels() => _commentText.Text = _comment = "";

    private void ShowNext()
    {
        _isAnimating = _resultsQueue.TryDequeue(out var score);
        if (!_isAnimating)
        {
            return;
        }
        Cheer(_comment);
        (_flyingScore.Text, _flyingScore.Icon, _flyingScore.Tone) = ("+" + Numbers.Text(score), Icons.Check, Tone.Good);
        (_flyingScore.Box.Anchored, _flyingScore.Box.Scale) = (Vector2.Zero, Vector2.One);
        var number = Target.Box.WorldCentre - new Vector2((Target.Box.Width - Target.PreferredWidth) / 2, 0);
        var start = _flyingScore.Box.World;
        // The points must not cover the word while they fly to the score. So in a wide window, they fly up first, and then sideways.
        var fliesUpFirst = OrientationHelper.IsLandscape;
        Tweens.Value(_flyingScore.Object, static () => 0, way =>
        {
            var (early, late) = (1 - MathF.Pow(1 - way, 3), way * way * way);
            _flyingScore.Box.World = new Vector2(
                float.Lerp(start.X, number.X, fliesUpFirst ? late : early), float.Lerp(start.Y, number.Y, fliesUpFirst ? early : late));
        }, 1, Flight)
            .After(AnimationTime - Flight).With(Eases.Linear);
        // The label is free when its last movement ends. Then it can show the next points.
        _flyingScore.Object.ScaleTo(0.5f, Flight).After(AnimationTime - Flight).With(Motion.Both).Then(Arrive);
    }

    private void Arrive()
    {
        _flyingScore.Text = "";
        Arrived?.Invoke();
        ShowNext();
    }

    /// <summary>Shows the praise in the place from which the points have just flown away.</summary>
    private void Cheer(string comment)
    {
        _commentText.Text = comment;
        _commentText.Object.KillTweens();
        _commentText.Box.Scale = new Vector2(0.5f);
        _commentText.Object.FadeIn(0.1f).After(AnimationTime - Flight + 0.05f);
        _commentText.Object.ScaleTo(1, 0.2f).After(AnimationTime - Flight + 0.05f).With(Motion.Spring);
        _commentText.Object.FadeTo(0, AnimationTime).After(0.9f);
    }
}
