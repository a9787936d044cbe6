namespace Worbix.Spare;

/// <summary>Begins the score beside it at 0 whenever a replay is shown.</summary>
public sealed class ReplayScoreBar : BehaviourBase
{
    private PlainLabel _totalScoreText = null!;

    protected override void OnCreated() => _totalScoreText = Get<PlainLabel>()!;

    protected override void OnEnabled() => _totalScoreText.Text = "0";
}
