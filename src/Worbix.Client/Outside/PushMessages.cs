namespace Worbix.Client;

/// <summary>Messages that the server sends to the device, even if the game isn't running. On the desktop, there are none.</summary>
public class PushMessages
{
    /// <summary>Raised when the device has got a new address for messages.</summary>
    public virtual event EventHandler<string>? TokenReceived { add { } remove { } }

    public virtual event EventHandler<PushMessage>? MessageReceived { add { } remove { } }

    public virtual Task Subscribe(string topic) => Task.CompletedTask;

    public virtual Task Unsubscribe(string topic) => Task.CompletedTask;
}

/// <param name="Title">The title of the message. Title and body are null if the message isn't shown to the player.</param>
public sealed record PushMessage(string MessageId, string? Title, string? Body, string? From, IReadOnlyDictionary<string, string> Data);
