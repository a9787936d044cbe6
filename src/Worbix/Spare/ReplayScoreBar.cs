namespace Worbix.Spare;

/// <summary>Sets this object's score to 0 whenever a replay is shown.</summary>
public sealed class ReplayScoreBar : BehaviourBase
{
    private PlainLabel _totalScoreText = null!;

    protected override void OnCreated() => _totalScoreText = Get<PlainLabel>()!;

    protected override void OnEnabled() => _totalScoreText.Text = "0";
}
