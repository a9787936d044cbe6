/*
 * Relays push messages and game links from the platform services to static events, so that
 * listeners don't depend on the service objects. Both classes work alike: ListenForInit waits for
 * FirebaseAppWrapper, then Init subscribes to the service in Outside and sets IsAvailable. A reset
 * of Host drops all handlers of these events, so listeners must subscribe again afterwards.
 */
namespace Worbix.Client;

/// <summary>Gives access to push messages. Handlers can be added before the service is ready.</summary>
public static class FirebaseMessagingWrapper
{
    static FirebaseMessagingWrapper() => Host.Resetting += static () => (OnTokenReceived, OnMessageReceived, IsAvailable) = (null, null, false);

    public static event EventHandler<string>? OnTokenReceived;

    public static event EventHandler<PushMessage>? OnMessageReceived;

    public static bool IsAvailable { get; private set; }

    public static void ListenForInit() => FirebaseAppWrapper.OnAvailable += Init;

    public static void Init()
    {
        Engine.Log.Info("[FirebaseMessagingWrapper] Init");
        // The lambda reads OnTokenReceived when a token arrives, so handlers added after Init are
        // called too, and having no handler is no error.
        Outside.PushMessages.TokenReceived += static (sender, token) => OnTokenReceived?.Invoke(sender, token);
        Outside.PushMessages.MessageReceived += static (sender, message) => OnMessageReceived?.Invoke(sender, message);
        IsAvailable = true;
    }

    public static Task SubscribeAsync(string topic) => Outside.PushMessages.Subscribe(topic);

    public static Task UnsubscribeAsync(string topic) => Outside.PushMessages.Unsubscribe(topic);
}

/// <summary>Gives access to links that open the game. Handlers can be added before the service is ready.</summary>
public static class DynamicLinksWrapper
{
    static DynamicLinksWrapper() => Host.Resetting += static () => (OnDynamicLinkReceived, IsAvailable) = (null, false);

    public static event EventHandler<DynamicLink>? OnDynamicLinkReceived;

    public static bool IsAvailable { get; private set; }

    public static void ListenForInit() => FirebaseAppWrapper.OnAvailable += Init;

    public static void Init()
    {
        Engine.Log.Info("[FirebaseDynamicLinksWrapper] Init");
        // DynamicLinks itself discards handlers of Received, so links arrive only from a subclass
        // that overrides the event.
        Outside.DynamicLinks.Received += static (sender, link) => OnDynamicLinkReceived?.Invoke(sender, link);
        IsAvailable = true;
    }
}
