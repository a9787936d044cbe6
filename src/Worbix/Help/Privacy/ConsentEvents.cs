namespace Worbix.Help;

/// <summary>Raises an event when the player allows or refuses the service that finds out which advertisement brought them to the game.</summary>
public sealed class ConsentEventPublisher
{
    public event Action<bool>? OnAdjustConsentChanged;

    public void PublishAdjustConsentChanged(bool consent) => OnAdjustConsentChanged?.Invoke(consent);
}

public sealed class ConsentEventSubscriber(ConsentEventPublisher publisher)
{
    public void SubscribeToAdjustConsentChanged(Action<bool> callback) => publisher.OnAdjustConsentChanged += callback;
}
