using Worbix.Round;

namespace Worbix.Spare;

/// <summary>Has booster buttons follow what was bought and used elsewhere, each time their screen is about to show.</summary>
public sealed class EventBoosterSubscriber : BehaviourBase
{
    public required RectViewController m_ViewController { get; init; }

    public required List<BoosterABButton> m_BoosterAbButtons { get; init; }

    protected override void OnEnabled() => m_BoosterAbButtons.ForEach(button => m_ViewController.OnWillShow += button.UpdateView);

    protected override void OnDisabled() => m_BoosterAbButtons.ForEach(button => m_ViewController.OnWillShow -= button.UpdateView);
}
