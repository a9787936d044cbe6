namespace Worbix.Ui;

/// <summary>A small number in the corner of a button or picture.</summary>
public sealed class NotificationBadge : BehaviourBase
{
    private readonly Badge _counterLabel = Kit.Badge().Fill();

    public NotificationBadge() => this.With(_counterLabel);

    public void ShowWithCounter(int count) => _counterLabel.Count = count;

    public void Hide() => _counterLabel.Count = 0;
}
