namespace Worbix.Ui;

/// <summary>A count in the corner of what it belongs to.</summary>
public sealed class NotificationBadge : BehaviourBase
{
    private readonly Badge _counterLabel = Kit.Badge().Fill();

    public NotificationBadge() => this.With(_counterLabel);

    public void ShowWithCounter(int count) => _counterLabel.Count = count;

    public void Hide() => _counterLabel.Count = 0;
}
