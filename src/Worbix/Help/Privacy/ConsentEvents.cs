namespace Worbix.Help;

/// <summary>Tells the player's answer about the service that finds out which advertisement brought him here.</summary>
public sealed class ConsentEventPublisher
{
    public event Action<bool>? OnAdjustConsentChanged;

    public void PublishAdjustConsentChanged(bool consent) => OnAdjustConsentChanged?.Invoke(consent);
}

public sealed class ConsentEventSubscriber(ConsentEventPublisher publisher)
{
    public void SubscribeToAdjustConsentChanged(Action<bool> callback) => publisher.OnAdjustConsentChanged += callback;
}
