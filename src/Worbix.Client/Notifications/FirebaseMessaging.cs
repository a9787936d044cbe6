/*
 * Logs incoming push messages and passes new tokens on to the listeners of OnTokenUpdated, such as
 * PushNotifications, which sends them to the server. It is subscribed to the wrapper's events from
 * OnCreated until OnDestroyed.
 */
namespace Worbix.Client.Notifications;

/// <summary>Raises an event when the device has a new address for push messages.</summary>
public sealed class FirebaseMessaging : BehaviourBase
{
    public event Action<string>? OnTokenUpdated;

    protected override void OnCreated()
    {
        FirebaseMessagingWrapper.OnMessageReceived += OnMessageReceived;
        FirebaseMessagingWrapper.OnTokenReceived += OnTokenReceived;
    }

    protected override void OnDestroyed()
    {
        // PushNotifications doesn't remove its handler itself, so the listeners are dropped here.
        OnTokenUpdated = null;
        FirebaseMessagingWrapper.OnMessageReceived -= OnMessageReceived;
        FirebaseMessagingWrapper.OnTokenReceived -= OnTokenReceived;
    }

    private static void OnMessageReceived(object? sender, PushMessage message)
    {
        Debug.Log("[FirebaseMessaging] Received a new message");
        // False only if title and body are both null. If just one is null, both lines are still
        // logged.
        if (message is not { Title: null, Body: null })
        {
            Debug.Log($"title: {message.Title}");
            Debug.Log($"body: {message.Body}");
        }
        if (!message.From.IsNullOrEmpty())
        {
            Debug.Log($"from: {message.From}");
        }
        if (message.Data.Count > 0)
        {
            Debug.Log("data:");
        }
        foreach (var (key, value) in message.Data)
        {
            Debug.Log($"  {key}: {value}");
        }
    }

    private void OnTokenReceived(object? sender, string token)
    {
        Debug.Log("[FirebaseMessaging] Received a registration token");
        // Nothing is stored here, so a token that arrives before anyone listens is lost to later
        // listeners.
        OnTokenUpdated?.Invoke(token);
    }
}
