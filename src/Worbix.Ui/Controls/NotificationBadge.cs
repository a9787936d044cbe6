namespace Worbix.Ui;

/// <summary>A count in the corner of what it belongs to.</summary>
public sealed class NotificationBadge : BehaviourBase
{
    private readonly Badge counterLabel = Kit.Badge().Fill();

    public NotificationBadge() => this.With(counterLabel);

    public void ShowWithCounter(int count) => counterLabel.Count = count;

    public void Hide() => counterLabel.Count = 0;
}
