/*
 * Picks messages by their data entries and passes type and payload to the handler, which drops
 * duplicates and calls the listeners.
 */
namespace Worbix.Client;

/// <summary>Finds the game server's messages among all messages of a push service.</summary>
public abstract class ClientPushReceiver(ClientPushHandler clientPushHandler)
{
    protected ClientPushHandler ClientPushHandler { get; } = clientPushHandler;
}

public sealed class FirebaseClientPushReceiver(ClientPushHandler clientPushHandler) : ClientPushReceiver(clientPushHandler)
{
    public void OnFirebaseMessage(IReadOnlyDictionary<string, string> data, string? firebaseId)
    {
        // If the marker differs or an entry is missing, the message is ignored silently. A null
        // firebaseId doesn't stop it.
        if (data.GetValueOrDefault("tessary.type") == "tessary.client.push"
            && data.GetValueOrDefault("tessary.client.push.type") is { } type
            && data.GetValueOrDefault("tessary.client.push.payload") is { } payload)
        {
            ClientPushHandler.ProcessMessage(type, firebaseId, payload);
        }
    }
}
