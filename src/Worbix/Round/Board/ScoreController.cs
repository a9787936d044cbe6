namespace Worbix.Round;

/// <summary>Lets the label of the same object count up to the score, from 0 in each round.</summary>
public sealed class ScoreController : BehaviourBase
{
    private Tween? _count;
    private int _shown;

    private PlainLabel TotalScoreText => field ??= Get<PlainLabel>()!;

    public void UpdateScoreLabel(int score)
    {
        _count?.Kill();
        _count = TotalScoreText.Count(_shown, score);
        _shown = score;
    }

    protected override void OnEnabled()
    {
        _count?.Kill();
        _shown = 0;
        TotalScoreText.Text = "0";
    }
}
