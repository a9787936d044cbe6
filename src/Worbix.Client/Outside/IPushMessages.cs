namespace Worbix.Client;

/// <summary>Messages that the server sends to the device, even if the game isn't running.</summary>
public interface IPushMessages
{
    /// <summary>Raised when the device has got a new address for messages.</summary>
    event EventHandler<string>? TokenReceived;

    event EventHandler<PushMessage>? MessageReceived;

    Task Subscribe(string topic);

    Task Unsubscribe(string topic);
}

/// <param name="Title">The title of the message. Title and body are null if the message isn't shown to the player.</param>
public sealed record PushMessage(string MessageId, string? Title, string? Body, string? From, IReadOnlyDictionary<string, string> Data);

public sealed class NoPushMessages : IPushMessages
{
    public event EventHandler<string>? TokenReceived { add { } remove { } }

    public event EventHandler<PushMessage>? MessageReceived { add { } remove { } }

    public Task Subscribe(string topic) => Task.CompletedTask;

    public Task Unsubscribe(string topic) => Task.CompletedTask;
}
