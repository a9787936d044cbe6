using System.Text;
using System.Text.Unicode;

namespace Worbix.Client;

/// <summary>Called for successful answers, with the class of the request and the answer.</summary>
public delegate void ResponseListener(Type request, Response response);

/// <summary>Called with the text of an answer, or with an error. Returns the answer as an object.</summary>
internal delegate Response? InternalRequestReceiver(string? body, Error? error);

/// <summary>Reads the server's answers, and passes them to the receivers of the requests and to the listeners.</summary>
internal sealed class RequestAnswers(QueueExecutor executor, byte[] sharedKey)
{
    private const int AesBlock = 16;

    private readonly Dictionary<Type, List<ResponseListener>> _listeners = [];

    public void Listen(ResponseListener listener, ReadOnlySpan<Type> requestTypes)
    {
        foreach (var type in requestTypes)
        {
            if (!_listeners.TryGetValue(type, out var listeners))
            {
                _listeners[type] = listeners = [];
            }
            if (!listeners.Contains(listener))
            {
                listeners.Add(listener);
            }
        }
    }

    public void Unsubscribe(ResponseListener listener, ReadOnlySpan<Type> requestTypes)
    {
        foreach (var type in requestTypes)
        {
            _listeners.GetValueOrDefault(type)?.Remove(listener);
        }
    }

    public void ForgetListeners() => _listeners.Clear();

    /// <summary>Returns the answer's text, or null if the answer can't be decrypted. Such an answer doesn't come from this server.</summary>
    public string? GetResponseBody(QueueJob job, HttpResponse answer)
    {
        if (answer is { Status: 200, Body.Length: 0 })
        {
            return "";
        }
        try
        {
            return Tessary.DeserializeResponseToString(sharedKey, job.Sent!.EncryptionSalt, answer.Body).TrimStart('\uFEFF');
        }
        catch (Exception)
        {
            LogBody(job.Request, Encoding.UTF8.GetString(answer.Body));
            if (answer.Status == 500 && answer.Body.Length % AesBlock == 0 && !Utf8.IsValid(answer.Body))
            {
                // The answer is encrypted, so it comes from a game server. It can't be decrypted, so this server uses another key than the client.
                ServerState.Trouble = "SERVER_HAS_OTHER_KEYS";
            }
            return null;
        }
    }

    public static ServerError ReadError(string body)
    {
        try
        {
            return Tessary.DeserializeErrorResponse(body);
        }
        catch (Exception)
        {
            return Tessary.CreateInternalServerError("Unknown server error; could not deserialize response body.");
        }
    }

    /// <summary>Returns a function that converts the answer for one receiver. Each gets its own object, because receivers may change it.</summary>
    public InternalRequestReceiver CreateInternalRequestReceiver<T>(RawRequest request, RequestReceiver<T>? receiver)
        where T : Response => (body, error) =>
    {
        T? answer = null;
        if (body != null)
        {
            try
            {
                answer = body.Length == 0 ? Activator.CreateInstance<T>() : Tessary.DeserializeResponse<T>(body);
            }
            catch (Exception exception)
            {
                CoreLogger.LogError($"An error occurred when deserializing a response body ({request.URI})\n{exception}");
                LogBody(request, body);
            }
            if (answer is null)
            {
                error = new ConnectorError("Failed to deserialize response body.", ConnectorErrorReason.DeserializationError);
            }
        }
        Guard.Run((receiver, answer, error), static call => call.receiver?.Invoke(call.answer, call.error));
        return answer;
    };

    /// <summary>
    /// Passes the answer to the receivers that were given with the request, and then to all listeners for this type of request. Logs a failure, unless
    /// a logout has ended the request.
    /// </summary>
    public void Tell(QueueJob job, string? body, Error? error)
    {
        if (error is not (null or ConnectorError { Reason: ConnectorErrorReason.LoggedOut or ConnectorErrorReason.KeptForLater }))
        {
            Log.Error($"{job.Request.URI}: {error.Message}");
        }
        Response? answer = null;
        foreach (var receiver in job.Receivers)
        {
            answer = receiver(body, error);
        }
        if (job.Receivers.Count == 0 && body is { Length: > 0 })
        {
            answer = ReadForListeners(job.Request, body);
        }
        if (answer is null || !_listeners.TryGetValue(job.Request.RequestType!, out var listeners))
        {
            return;
        }
        foreach (var listener in listeners.ToArray())
        {
            Guard.Run((listener, job.Request.RequestType, answer), static call => call.listener(call.RequestType!, call.answer));
        }
    }

    /// <summary>Reads the answer to a stored request from before the login. Its sender no longer waits, but the listeners need the answer.</summary>
    private Response? ReadForListeners(RawRequest request, string body)
    {
        try
        {
            return request.RequestType is { } type && _listeners.ContainsKey(type) ? Tessary.DeserializeAnswer(type, body) : null;
        }
        catch (Exception exception)
        {
            CoreLogger.LogError($"The answer to a kept request can't be read ({request.URI})\n{exception}");
            return null;
        }
    }

    private void LogBody(RawRequest request, string body)
    {
        if (executor.LogHTTPBodies)
        {
            CoreLogger.LogError($"Received Response({request.QueueId})({executor.GetUrl(request.URI)}): invalid error body={body}");
        }
    }
}
