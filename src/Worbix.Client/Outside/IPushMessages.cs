namespace Worbix.Client;

/// <summary>Messages that the server sends to the device while the game is away.</summary>
public interface IPushMessages
{
    /// <summary>The device got a new address for messages.</summary>
    event EventHandler<string>? TokenReceived;

    event EventHandler<PushMessage>? MessageReceived;

    Task Subscribe(string topic);

    Task Unsubscribe(string topic);
}

/// <param name="Title">Null, like the body, when there is nothing to show.</param>
public sealed record PushMessage(string MessageId, string? Title, string? Body, string? From, IReadOnlyDictionary<string, string> Data);

/// <summary>Nobody sends messages to a desktop.</summary>
public sealed class NoPushMessages : IPushMessages
{
    public event EventHandler<string>? TokenReceived { add { } remove { } }

    public event EventHandler<PushMessage>? MessageReceived { add { } remove { } }

    public Task Subscribe(string topic) => Task.CompletedTask;

    public Task Unsubscribe(string topic) => Task.CompletedTask;
}
