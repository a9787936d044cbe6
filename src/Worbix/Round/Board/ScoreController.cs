namespace Worbix.Round;

/// <summary>Has the score beside it count up to what was won, from 0 in each round.</summary>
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
