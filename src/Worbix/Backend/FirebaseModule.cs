using Worbix.Foundation;
using Worbix.Platform;

namespace SkylanceApi;

/// <summary>While somebody is logged in, hands on the push messages by which the server tells the game of a change.</summary>
public sealed class FirebaseModule : SkylanceMethods
{
    public override void OnLogin(LoginResult loginResult)
    {
        Unsubscribe();
        FirebaseMessagingWrapper.OnMessageReceived += OnMessageReceived;
    }

    public override void OnLogout(bool clearPersistence) => Unsubscribe();

    private void Unsubscribe() => FirebaseMessagingWrapper.OnMessageReceived -= OnMessageReceived;

    private void OnMessageReceived(object? sender, PushMessage message)
    {
        if (message.Data.GetValueOrDefault("tessary.type") == "tessary.client.push"
            && message.Data.GetValueOrDefault("tessary.client.push.type") is { } type
            && message.Data.GetValueOrDefault("tessary.client.push.payload") is { } payload)
        {
            Services.ClientPushHandler.ProcessMessage(type, message.MessageId, payload);
        }
    }
}
