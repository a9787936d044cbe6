namespace Worbix.Spare;

/// <summary>Begins the score beside it at 0 whenever a replay is shown.</summary>
public sealed class ReplayScoreBar : BehaviourBase
{
    private PlainLabel totalScoreText = null!;

    protected override void OnCreated() => totalScoreText = Get<PlainLabel>()!;

    protected override void OnEnabled() => totalScoreText.Text = "0";
}
