using System.Numerics;
using Worbix.Look;
using static Worbix.Look.Kit;

namespace Worbix.Round;

/// <summary>Celebrates found words one after another: the points fly to the score, and great ones earn a cheer.</summary>
public sealed class CommentController : BehaviourBase
{
    private const float animationTime = 0.5f;

    private readonly Queue<(int Score, string Comment)> resultsQueue = [];
    private readonly Tag _flyingScore;
    private readonly PlainLabel _commentText;
    private bool isAnimating;

    public CommentController() => this.With(
        _commentText = Text("", Styles.Heading, Alignment.Centre).Fill(),
        _flyingScore = WordController.Pill().Fill());

    /// <summary>Where the points fly to.</summary>
    public required Component Target { get; init; }

    /// <summary>Points have arrived.</summary>
    public event Action? Arrived;

    public void HandleUpdateresultLabels(int score, string comment)
    {
        resultsQueue.Enqueue((score, comment));
        if (!isAnimating)
        {
            ShowNext();
        }
    }

    /// <summary>Points on their way go on flying.</summary>
    public void HideLabels() => _commentText.Text = "";

    private void ShowNext()
    {
        isAnimating = resultsQueue.TryDequeue(out var result);
        if (!isAnimating)
        {
            return;
        }
        Cheer(result.Comment);
        (_flyingScore.Text, _flyingScore.Icon, _flyingScore.Tone) = ("+" + Numbers.Text(result.Score), Icons.Check, Tone.Good);
        (_flyingScore.Box.Anchored, _flyingScore.Box.Scale) = (Vector2.Zero, Vector2.One);
        _flyingScore.Object.MoveWorld(Target.Box.WorldCentre, 0.36f).After(animationTime - 0.36f).With(Motion.Both).Then(Arrive);
        _flyingScore.Object.ScaleTo(0.5f, 0.36f).After(animationTime - 0.36f).With(Motion.Both);
    }

    private void Arrive()
    {
        _flyingScore.Text = "";
        Arrived?.Invoke();
        ShowNext();
    }

    private void Cheer(string comment)
    {
        _commentText.Text = comment;
        _commentText.Object.KillTweens();
        _commentText.Box.Scale = new Vector2(0.5f);
        _commentText.Object.GetOrAdd<Group>().Alpha = 1;
        _commentText.Object.ScaleTo(1, animationTime).With(Motion.Both);
        _commentText.Object.FadeTo(0, animationTime).With(Motion.Both);
    }
}
