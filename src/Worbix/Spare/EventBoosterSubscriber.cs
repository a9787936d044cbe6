using Worbix.Round;

namespace Worbix.Spare;

/// <summary>Updates the booster buttons each time their screen opens, because boosters may have been bought or used elsewhere.</summary>
public sealed class EventBoosterSubscriber : BehaviourBase
{
    public required RectViewController m_ViewController { get; init; }

    public required List<BoosterABButton> m_BoosterAbButtons { get; init; }

    protected override void OnEnabled() => m_BoosterAbButtons.ForEach(button => m_ViewController.OnWillShow += button.UpdateView);

    protected override void OnDisabled() => m_BoosterAbButtons.ForEach(button => m_ViewController.OnWillShow -= button.UpdateView);
}
