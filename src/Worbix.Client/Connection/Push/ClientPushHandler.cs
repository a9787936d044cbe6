using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>Called for each push message of the class for which the listener is registered.</summary>
public delegate void MessageListener(Type messageType, ClientPushMessage message);

public delegate void GenericMessageListener<in T>(T message)
    where T : ClientPushMessage;

/// <summary>Converts the server's push messages to objects, and calls the listeners for each message once.</summary>
public sealed class ClientPushHandler
{
    private const int MostIdsKept = 100;

    private readonly Dictionary<Type, List<(Delegate Listener, Action<ClientPushMessage> Call)>> _listeners = [];
    private readonly Queue<string> _seen = [];

    public void RegisterListener(Type messageType, MessageListener listener) =>
        Register(messageType, listener, message => listener(messageType, message));

    public void RegisterListener<T>(GenericMessageListener<T> listener)
        where T : ClientPushMessage =>
        Register(typeof(T), listener, message => listener((T)message));

    public void DeregisterListener(Type messageType, MessageListener listener) => Deregister(messageType, listener);

    public void DeregisterListener<T>(GenericMessageListener<T> listener)
        where T : ClientPushMessage =>
        Deregister(typeof(T), listener);

    /// <param name="type">The server's name for the class of the message.</param>
    /// <param name="firebaseId">
    /// The push service's id of the message. If this is null, messages with equal payloads count as the same message.
    /// </param>
    /// <param name="payload">The message as JSON.</param>
    public void ProcessMessage(string type, string? firebaseId, string payload)
    {
        if (IsDuplicate(firebaseId ?? payload))
        {
            CoreLogger.LogError($"duplicate callback with the same payload: {payload}");
            return;
        }
        if (ClientPushMessage.GetTypeForStringType(type) is not { } messageType)
        {
            return;
        }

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
        {
            return;
        }
        foreach (var (_, call) in listeners.ToArray())
        {
            Guard.Run(message, call);
        }
    }

    private bool IsDuplicate(string id)
    {
        if (_seen.Contains(id))
        {
            return true;
        }
        _seen.Enqueue(id);
        if (_seen.Count > MostIdsKept)
        {
            _seen.Dequeue();
        }
        return false;
    }

    private void Register(Type messageType, Delegate listener, Action<ClientPushMessage> call)
    {
        if (!_listeners.TryGetValue(messageType, out var listeners))
        {
            _listeners[messageType] = listeners = [];
        }
        if (listeners.Exists(known => known.Listener.Equals(listener)))
        {
            CoreLogger.LogError($"Attempt to register already existing listener: {listener.GetType().Name}");
        }
        else
        {
            listeners.Add((listener, call));
        }
    }

    private void Deregister(Type messageType, Delegate listener) =>
        _listeners.GetValueOrDefault(messageType)?.RemoveAll(known => known.Listener.Equals(listener));
}
