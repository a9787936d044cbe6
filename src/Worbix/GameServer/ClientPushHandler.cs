/*
 * Takes push messages as a type name, an id and a JSON payload, and passes them on as typed
 * objects. ProcessMessage drops repeats and unknown types, deserialises the payload into the class
 * that GetTypeForStringType chooses, and calls the listeners registered for exactly that class.
 */
using Newtonsoft.Json;
using Tov.Core.Utils;
using Worbix.Wire;

namespace Worbix.GameServer;

/// <summary>Turns the server's push messages into typed ones and hands each, once, to its listeners.</summary>
public sealed class ClientPushHandler
{
    private const int MostIdsKept = 100;

    /// <summary>
    /// The listener's own delegate is kept beside its wrapper, because each registration makes a
    /// new wrapper that could not be matched when deregistering.
    /// </summary>
    private readonly Dictionary<Type, List<(object Listener, Action<ClientPushMessage> Call)>> _listeners = [];
    private readonly Queue<string> _seen = [];

    public void RegisterListener<T>(Action<T> listener)
        where T : ClientPushMessage
    {
        if (!_listeners.TryGetValue(typeof(T), out var listeners))
            _listeners[typeof(T)] = listeners = [];
        if (!listeners.Exists(known => known.Listener.Equals(listener)))
            listeners.Add((listener, message => listener((T)message)));
    }

    public void DeregisterListener<T>(Action<T> listener)
        where T : ClientPushMessage =>
        _listeners.GetValueOrDefault(typeof(T))?.RemoveAll(known => known.Listener.Equals(listener));

    /// <param name="messageId">The push service's id; without one, equal payloads count as the same message.</param>
    public void ProcessMessage(string type, string? messageId, string payload)
    {
        var id = messageId ?? payload;
        if (_seen.Contains(id) || ClientPushMessage.GetTypeForStringType(type) is not { } messageType)
            return;
        // The id is remembered before parsing, so a malformed message is logged once and ignored
        // when it comes again. Unknown types are not remembered.
        _seen.Enqueue(id);
        // With the 101st id the oldest is forgotten, and a message with that id would count as
        // new.
        if (_seen.Count > MostIdsKept)
            _seen.Dequeue();

        ClientPushMessage? message;
        try
        {
            message = (ClientPushMessage?)JsonConvert.DeserializeObject(payload, messageType);
        }
        catch (JsonException exception)
        {
            CoreLogger.LogError($"A push message of type {type} is malformed: {exception.Message}");
            return;
        }
        if (message is null || !_listeners.TryGetValue(messageType, out var listeners))
            return;
        // The copy lets a listener register or deregister during its call. One removed meanwhile
        // still gets this message.
        foreach (var (_, call) in listeners.ToArray())
            Guard.Run(message, call);
    }
}

public class ClientPushMessage
{
    [JsonProperty("type")]
    public string? Type { get; set; }

    /// <summary>
    /// A new message class needs its type name mapped here, or ProcessMessage ignores it.
    /// </summary>
    public static Type? GetTypeForStringType(string type) => type == "NOTIFY_OBSERVABLE" ? typeof(NotifyObservableMessage) : null;
}

/// <summary>Something on the server has changed.</summary>
public sealed class NotifyObservableMessage : ClientPushMessage
{
    /// <summary>What it is, for example "chats/chatThread/7".</summary>
    [JsonProperty("observablePath")]
    public string? ObservablePath { get; set; }
}
