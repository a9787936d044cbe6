using System.Globalization;
using System.Text;
using Worbix.Wire;

namespace Worbix.Client;

/// <summary>A listener to successful answers; it gets the class of the request and its answer.</summary>
public delegate void ResponseListener(Type request, Response response);

/// <summary>
/// The single road of every game-server call. Each named queue sends one request at a time; requests that need a login wait for
/// it, and persisted ones survive a restart until the server has answered.
/// </summary>
public sealed class QueueExecutor : IQueueExecutor
{
    /// <summary>After so long without an address, there is no server.</summary>
    private const double LongestServerStart = 15;

    private const string PersistedRequestPrefixKey = "persisted_requests2_";

    /// <summary>An older layout, which nothing reads any more.</summary>
    private const string PersistedRequestPrefixKeyOld = "persisted_requests_";

    private readonly byte[] _sharedKey;
    private readonly List<RequestQueue> _queues = [];
    private readonly Queue<RequestJob> _waitingForLogin = [];
    private readonly Dictionary<Type, List<ResponseListener>> _listeners = [];

    public QueueExecutor(string? apiUrl, string? applicationKey, IPersistence persistence, HttpExecutor executor, byte[] sharedKey) =>
        (ApiUrl, ApplicationKey, Persistence, Executor, _sharedKey) = (apiUrl, applicationKey, persistence, executor, sharedKey);

    public QueueExecutor(string? apiUrl, int applicationId, IPersistence persistence, HttpExecutor executor, byte[] sharedKey)
        : this(apiUrl, null, persistence, executor, sharedKey) =>
        ApplicationID = applicationId;

    public event Action? ForceUpgradeReceivedEvent;

    public string? ApiUrl { get; set; }

    public int ApplicationID { get; }
    public string? ApplicationKey { get; }
    public HttpExecutor Executor { get; }
    public IPersistence Persistence { get; }

    public long UserId { get; set; }
    public string? Session { get; set; }
    public string? Platform { get; set; }
    public string? OSVersion { get; set; }
    public string? DeviceModel { get; set; }
    public string? Version { get; set; }
    public string? Locale { get; set; }
    public string? TimeZoneId { get; set; }
    public bool Premium { get; set; }
    public string UserAgent { get; set; } = "";
    public string? AdvertisingId { get; set; }
    public string? DeviceId { get; set; }
    public string? ClientGeneratedId { get; set; }
    public string? AttributionProviderId { get; set; }
    public ApplicationActivityStatus ApplicationActivityStatus { get; private set; } = new();

    public bool Stop { get; set; }
    public bool LogHTTPBodies { get; set; }
    public int QueueSize => _queues.Count;

    public bool IsLoggedOut => UserId == 0 || string.IsNullOrEmpty(Session);

    public void QueueRequest<T>(Request<T> request, RequestReceiver<T>? receiver = null)
        where T : Response =>
        Queue(request, receiver, first: false, retryLimit: null);

    public void QueueRequestFirst<T>(Request<T> request, RequestReceiver<T>? receiver)
        where T : Response =>
        Queue(request, receiver, first: true, retryLimit: null);

    public void QueueRequest<T>(Request<T> request, RequestReceiver<T>? receiver, bool limitedRetries, int retryLimit)
        where T : Response =>
        Queue(request, receiver, first: false, limitedRetries ? retryLimit : null);

    public int GetRequestsOut() => _queues.Sum(queue => queue.WaitingCount);

    public void Update()
    {
        var now = Host.Current.Clock.Now;
        if (ApiUrl is null && now < LongestServerStart)
        {
            return;
        }
        for (var i = 0; i < _queues.Count && !Stop; i++)
        {
            _queues[i].Step(this, now);
        }
    }

    public void QueuePersistedRequests()
    {
        if (IsLoggedOut)
        {
            return;
        }
        Persistence.Remove(PersistedRequestPrefixKeyOld + UserId.ToString(CultureInfo.InvariantCulture));
        foreach (var request in ReadPersisted())
        {
            if (!_queues.Exists(queue => queue.Holds(request.Id)) && !_waitingForLogin.Any(job => job.Request.Id == request.Id))
            {
                Enqueue(new RequestJob(request, null), first: true);
            }
        }
    }

    public void QueueWaitingForLogin()
    {
        if (IsLoggedOut)
        {
            return;
        }
        while (_waitingForLogin.TryDequeue(out var job))
        {
            Enqueue(job, first: false);
        }
    }

    public void Logout(bool clearJobs, bool clearListeners)
    {
        (UserId, Session) = (0, "");
        if (clearJobs)
        {
            _queues.Clear();
        }
        if (clearListeners)
        {
            _listeners.Clear();
        }
    }

    public void UpdateApplicationActivity(ApplicationActivityStatus newApplicationActivityStatus, bool sendRequestChange)
    {
        ApplicationActivityStatus = newApplicationActivityStatus;
        if (sendRequestChange && !IsLoggedOut)
        {
            QueueRequest(new RequestUpdateOnlinePresence());
        }
    }

    public void ListenToRequests(ResponseListener listener, params ReadOnlySpan<Type> requestTypes)
    {
        foreach (var type in requestTypes)
        {
            if (!_listeners.TryGetValue(type, out var listeners))
            {
                _listeners[type] = listeners = [];
            }
            listeners.Add(listener);
        }
    }

    public void UnsubscribeFromRequests(ResponseListener listener, params ReadOnlySpan<Type> requestTypes)
    {
        foreach (var type in requestTypes)
        {
            _listeners.GetValueOrDefault(type)?.Remove(listener);
        }
    }

    /// <summary>Signs, encodes and sends; null when the request can't be sent at all.</summary>
    internal HttpResponse? Start(RequestJob job)
    {
        if (ApiUrl is null)
        {
            return new MockHttpResponse { Done = true, Error = true, ErrorMessage = "There is no server." };
        }
        try
        {
            var request = job.Request;
            request.userId = UserId;
            request.session = Session;
            request.localTimestamp = Wire.Utils.GetLocalEpochTimestamp().ToString(CultureInfo.InvariantCulture);
            request.localTimeZone = TimeZoneId ?? TimeZoneInfo.Local.Id;
            Tessary.SignRequest(request);
            job.Sent = Tessary.SerializeRequest(request, _sharedKey);
            return Executor.Request(GetUrl(request.URI), job.Sent.EncryptedBody, new Dictionary<string, string>
            {
                ["Content-Type"] = "application/json",
                ["User-Agent"] = UserAgent,
                ["payload-session"] = Encryption.ByteArrayToHexString(job.Sent.EncryptionSalt),
                ["X-Tessary-GZIP-Compression"] = "True",
            });
        }
        catch (Exception exception)
        {
            CoreLogger.LogError(exception.ToString());
            job.Receive?.Invoke(job, null, new ConnectorError("Failed to send the request.", ConnectorErrorReason.SerializationError));
            return null;
        }
    }

    /// <summary>Decides what an answer, or its absence, means for the request.</summary>
    internal void Finish(RequestJob job, HttpResponse answer)
    {
        var request = job.Request;
        if (answer.Error && job.MayRetry)
        {
            request.Retries++;
            Enqueue(job, first: true);
            return;
        }
        if (answer.Error)
        {
            Unpersist(request);
            job.Receive?.Invoke(job, null, new ConnectorError(
                $"max({request.QueueId}) ({request.RetryLimit}) retries reached for {GetUrl(request.URI)}, aborting!!",
                ConnectorErrorReason.ConnectionLost));
            return;
        }
        switch (answer.Status)
        {
            case 200:
                Unpersist(request);
                job.Receive?.Invoke(job, answer.Body, null);
                return;
            case 500:
                var error = ReadError(job, answer.Body);
                if (error.ServerMessage == ServerError.FORCE_UPGRADE)
                {
                    Stop = true;
                    Guard.Raise(ForceUpgradeReceivedEvent);
                }
                else
                {
                    Unpersist(request);
                }
                job.Receive?.Invoke(job, null, error);
                return;
            default:
                Unpersist(request);
                job.Receive?.Invoke(job, null, new ConnectorError(
                    $"invalid status code ({answer.Status}", ConnectorErrorReason.InvalidHTTPStatusCode));
                return;
        }
    }

    private void Queue<T>(Request<T> request, RequestReceiver<T>? receiver, bool first, int? retryLimit)
        where T : Response
    {
        Stamp(request);
        var raw = Tessary.CreateRawRequest(request);
        raw.LimitedRetries = retryLimit != null;
        raw.RetryLimit = retryLimit ?? 0;

        Enqueue(new RequestJob(raw, (job, body, error) => Receive(job, receiver, body, error)), first);
    }

    private void Stamp(Request request)
    {
        request.platform = Platform;
        request.deviceModel = DeviceModel;
        request.osVersion = OSVersion;
        request.version = Version;
        request.locale = Locale;
        request.premium = Premium;
        request.advertisingId = AdvertisingId ?? request.advertisingId;
        request.deviceId = DeviceId ?? request.deviceId;
        request.clientGeneratedId = ClientGeneratedId ?? request.clientGeneratedId;
        request.attributionProviderId = AttributionProviderId ?? request.attributionProviderId;
        request.applicationId = ApplicationID;
        request.applicationKey = ApplicationKey;
        request.applicationActivityStatus = ApplicationActivityStatus;
    }

    private void Enqueue(RequestJob job, bool first)
    {
        if (IsLoggedOut && job.Request.RequiresLogin)
        {
            Persist(job.Request);
            _waitingForLogin.Enqueue(job);
            return;
        }

        var queue = _queues.Find(queue => queue.Id == job.Request.QueueId);
        if (queue is null)
        {
            _queues.Add(queue = new RequestQueue(job.Request.QueueId));
        }
        else if (!job.Request.AllowDuplicate && queue.IsWaiting(job.Request))
        {
            // One that was kept from before would be sent at the next login.
            Unpersist(job.Request);
            return;
        }
        Persist(job.Request);
        queue.Add(job, first);
    }

    private void Receive<T>(RequestJob job, RequestReceiver<T>? receiver, byte[]? body, Error? error)
        where T : Response
    {
        T? answer = null;
        if (body != null)
        {
            try
            {
                answer = body.Length == 0
                    ? Activator.CreateInstance<T>()
                    : Tessary.DeserializeResponse<T>(_sharedKey, job.Sent!.EncryptionSalt, body);
            }
            catch (Exception exception)
            {
                CoreLogger.LogError($"An error occurred when deserializing a response body ({job.Request.URI})\n{exception}");
                LogBody(job.Request, body);
            }
            if (answer is null)
            {
                error = new ConnectorError("Failed to deserialize response body.", ConnectorErrorReason.DeserializationError);
            }
        }

        Guard.Run((receiver, answer, error), static call => call.receiver?.Invoke(call.answer, call.error));
        if (answer is null || !_listeners.TryGetValue(job.Request.RequestType!, out var listeners))
        {
            return;
        }
        foreach (var listener in listeners.ToArray())
        {
            Guard.Run((listener, job.Request.RequestType, answer), static call => call.listener(call.RequestType!, call.answer));
        }
    }

    private ServerError ReadError(RequestJob job, byte[] body)
    {
        try
        {
            return Tessary.DeserializeErrorResponse(_sharedKey, job.Sent!.EncryptionSalt, body);
        }
        catch (Exception)
        {
            LogBody(job.Request, body);
            return Tessary.CreateInternalServerError(LogHTTPBodies
                ? $"The response body could not be deserialized. Interpreted as an UTF8 string, the response body was: {Encoding.UTF8.GetString(body)}"
                : "Unknown server error; could not deserialize response body.");
        }
    }

    private void LogBody(RawRequest request, byte[] body)
    {
        if (LogHTTPBodies)
        {
            CoreLogger.LogError($"Received Response({request.QueueId})({GetUrl(request.URI)}): invalid error body={Encoding.UTF8.GetString(body)}");
        }
    }

    // The game itself is application 1 and has its own form of the common endpoints, except of these.
    private string GetUrl(string path) => ApiUrl + (ApplicationID == 1 && Path.GetFileName(path)
        is not ("listExternalInvites" or "registerCustomEvent" or "registerCustomEventBatch") ? path.Replace("/common/", "/clavor/") : path);

    private string PersistedKey => PersistedRequestPrefixKey + UserId.ToString(CultureInfo.InvariantCulture);

    private List<RawRequest> ReadPersisted() => Persistence.Get<PersistedRequests>(PersistedKey)?.Requests ?? [];

    // Also before the login of a player whom the device knows: what they did meanwhile must not be lost.
    private void Persist(RawRequest request)
    {
        if (!request.Persisted || UserId == 0)
        {
            return;
        }
        var requests = ReadPersisted();
        if (!requests.Exists(stored => stored.Id == request.Id))
        {
            Persistence.Put(PersistedKey, new PersistedRequests { Requests = [.. requests, request] });
        }
    }

    private void Unpersist(RawRequest request)
    {
        if (!request.Persisted || UserId == 0)
        {
            return;
        }
        var requests = ReadPersisted();
        if (requests.Exists(stored => stored.Id == request.Id))
        {
            Persistence.Put(PersistedKey, new PersistedRequests { Requests = requests.FindAll(stored => stored.Id != request.Id) });
        }
    }

    private sealed class PersistedRequests
    {
        public List<RawRequest> Requests { get; set; } = [];
    }
}
