using System.Globalization;

namespace Worbix.Client;

/// <summary>
/// Sends all requests to the game server. Each named queue sends one request at a time. Requests that need a login wait for the login. Persisted
/// requests are stored on the disk until the server has answered, even after a restart or a logout. Each caller gets exactly one answer or error.
/// </summary>
public sealed class QueueExecutor : IQueueExecutor
{
    /// <summary>In seconds after the start of the program. If there is still no server address after this time, requests fail.</summary>
    private const double LongestServerStart = 15;

    /// <summary>The HTTP status that the server sends when its disk is full.</summary>
    private const int NoRoom = 507;

    private readonly byte[] _sharedKey;
    private readonly PersistedRequests _kept;
    private readonly RequestAnswers _answers;
    private readonly List<RequestQueue> _queues = [];
    private readonly Queue<QueueJob> _waitingForLogin = [];

    /// <summary>
    /// Grows when a change by the player is queued, and when the server has answered it. If it grows while a request is running, the answer may be out
    /// of date.
    /// </summary>
    private int _deeds;

    /// <summary>The scene that was open at the last logout. Its requests are refused, or they would be sent for the next player.</summary>
    private Scene? _left;

    /// <summary>True if the player has seen the message that the server's disk is full. False again when the server has stored something.</summary>
    private bool _hasToldNoRoom;

    public QueueExecutor(string? apiUrl, string? applicationKey, IPersistence persistence, HttpExecutor executor, byte[] sharedKey)
    {
        (ApiUrl, ApplicationKey, Persistence, Executor, _sharedKey) = (apiUrl, applicationKey, persistence, executor, sharedKey);
        (_kept, _answers) = (new PersistedRequests(persistence), new RequestAnswers(this, sharedKey));
    }

    public QueueExecutor(string? apiUrl, int applicationId, IPersistence persistence, HttpExecutor executor, byte[] sharedKey)
        : this(apiUrl, null, persistence, executor, sharedKey) =>
        ApplicationID = applicationId;

    public event Action? ForceUpgradeReceivedEvent;

    /// <summary>Raised when the server has executed a stored request from before the login. The caller of such a request no longer exists.</summary>
    public event Action? KeptRequestDone;

    /// <summary>Raised when the server has ended the login, for example after a password change. Requests then wait for the next login.</summary>
    public event Action<ServerError>? SessionEndedEvent;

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

    /// <summary>True if the game's window has the focus. The pauses after failed requests are then shorter.</summary>
    public bool IsWatched { get; set; }

    /// <summary>True if the server hasn't answered the last request. Screens are updated when this changes.</summary>
    public bool IsCutOff
    {
        get;
        private set
        {
            if (field != value)
            {
                field = value;
                Backend.RaiseChanged();
            }
        }
    }

    /// <summary>True while stored requests are being sent to the server.</summary>
    public bool IsDelivering => !IsLoggedOut && !_kept.IsEmpty && !_queues.Exists(static queue => queue.IsResting(Host.Current.Clock.Now));

    /// <inheritdoc cref="PersistedRequests.HasAny"/>
    public bool HasKept<T>() => _kept.HasAny<T>();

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
        if (ApiUrl is null && now < LongestServerStart && ServerState.Trouble is null)
        {
            return;
        }
        for (var i = 0; i < _queues.Count && !Stop; i++)
        {
            _queues[i].Step(this, now);
        }
        _queues.RemoveAll(static queue => queue.IsForOne && queue.IsEmpty);
    }

    /// <summary>Ends the pauses of all queues, because the server may be reachable again.</summary>
    public void EndRests() => _queues.ForEach(static queue => queue.EndRest());

    public void QueuePersistedRequests()
    {
        if (IsLoggedOut)
        {
            return;
        }
        // Puts each request at the front of the queue, beginning with the newest, so that the oldest is sent first. The order matters: for example, a
        // player must accept a game before they play a round.
        foreach (var request in Enumerable.Reverse(_kept.Read(UserId)))
        {
            if (Find(request.Id) is null && !_waitingForLogin.Any(job => job.Request.Id == request.Id))
            {
                Enqueue(new QueueJob(request), first: true);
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
        if (clearListeners)
        {
            _answers.ForgetListeners();
        }
        if (clearJobs)
        {
            _left = Host.Current.Scenes.Active;
            // Requests that wait for a login are removed, too. Otherwise, they would be sent for the next player who logs in.
            List<QueueJob> jobs = [.. _queues.SelectMany(static queue => queue.Jobs), .. _waitingForLogin];
            var kept = jobs.Where(job => _kept.Contains(job.Request)).ToHashSet();
            _queues.Clear();
            _waitingForLogin.Clear();
            _kept.Leave();
            foreach (var job in jobs)
            {
                _answers.Tell(job, null, kept.Contains(job)
                    ? new ConnectorError("The request is sent after the player's next login.", ConnectorErrorReason.KeptForLater)
                    : new ConnectorError("The player has logged out.", ConnectorErrorReason.LoggedOut));
            }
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

    public void ListenToRequests(ResponseListener listener, params ReadOnlySpan<Type> requestTypes) => _answers.Listen(listener, requestTypes);

    public void UnsubscribeFromRequests(ResponseListener listener, params ReadOnlySpan<Type> requestTypes) =>
        _answers.Unsubscribe(listener, requestTypes);

    /// <summary>Signs, encodes and sends a request. Returns null if the request can't be encoded.</summary>
    internal HttpResponse? Start(QueueJob job)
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
            request.localTimeZone = TimeZoneId;
            Tessary.SignRequest(request);
            job.DeedsBefore = _deeds;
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
            _answers.Tell(job, null, new ConnectorError("Failed to send the request.", ConnectorErrorReason.SerializationError));
            return null;
        }
    }

    /// <summary>
    /// Processes the answer to a request, or a failed connection. The game server has processed the request only if the answer is readable and has
    /// status 200 or 500. After any other answer, for example from a proxy, the request is sent again or fails.
    /// </summary>
    /// <returns>True if the server has answered.</returns>
    internal bool Finish(QueueJob job, HttpResponse answer)
    {
        var request = job.Request;
        if (answer.Error || answer.Status is not (200 or 500) || _answers.GetResponseBody(job, answer) is not { } body)
        {
            if (!IsCutOff)
            {
                Log.Error($"The game server {ApiUrl} doesn't answer: {answer.ErrorMessage ?? $"HTTP status {answer.Status}"}");
            }
            IsCutOff = true;
            // The server's disk is full. On a friend's server, only the friend needs to know.
            if (answer.Status == NoRoom && !ServerChoice.IsAway)
            {
                ServerState.Trouble = "SERVER_DATA_UNUSABLE";
                if (job.MayRetry && !_hasToldNoRoom)
                {
                    // The request is sent again later, so no screen shows an error. But the player would lose unsaved data if they closed the game
                    // now. So the home screen warns them.
                    _hasToldNoRoom = true;
                    ServerState.News = static () => Localize("SERVER_DATA_UNUSABLE");
                }
            }
            if (job.MayRetry)
            {
                return TryAgain();
            }
            _kept.Remove(request);
            _answers.Tell(job, null, answer switch
            {
                { Error: true } => new ConnectorError(
                    $"max({request.QueueId}) ({request.RetryLimit}) retries reached for {GetUrl(request.URI)}, aborting!!",
                    ConnectorErrorReason.ConnectionLost),
                { Status: 200 } => new ConnectorError("Failed to deserialize response body.", ConnectorErrorReason.DeserializationError),
                _ => new ConnectorError($"invalid status code ({answer.Status}", ConnectorErrorReason.InvalidHTTPStatusCode),
            });
            return false;
        }

        IsCutOff = false;
        ServerState.Trouble = null;
        _hasToldNoRoom &= !request.Persisted;
        var error = answer.Status == 500 ? RequestAnswers.ReadError(body) : null;
        if (error?.ServerKey == ServerError.WRONG_CLOCK)
        {
            ServerState.Trouble = "CLOCK_IS_WRONG";
            if (job.MayRetry)
            {
                return TryAgain();
            }
        }
        EndRests();
        if (error?.ServerKey == ServerError.SESSION_ENDED && request.RequiresLogin)
        {
            if (request.session == Session && !IsLoggedOut)
            {
                Session = "";
                Guard.Raise(SessionEndedEvent, error);
            }
            Enqueue(job, first: true);
            return true;
        }
        CountDeed(request);
        if (request.Endpoint?.isShown == true && error is null && !job.IsTriedOnce && job.DeedsBefore != _deeds)
        {
            // The player has changed something since the request was sent, so the answer may be out of date.
            Enqueue(job, first: true);
            return true;
        }
        if (error?.ServerMessage == ServerError.FORCE_UPGRADE)
        {
            Stop = true;
            Guard.Raise(ForceUpgradeReceivedEvent);
        }
        else
        {
            _kept.Remove(request);
        }
        _answers.Tell(job, error is null ? body : null, error);
        if (job.Receivers.Count == 0)
        {
            Guard.Raise(KeptRequestDone);
        }
        return true;

        bool TryAgain()
        {
            request.Retries++;
            Enqueue(job, first: true);
            return false;
        }
    }

    private void Queue<T>(Request<T> request, RequestReceiver<T>? receiver, bool first, int? retryLimit)
        where T : Response
    {
        Stamp(request);
        var raw = Tessary.CreateRawRequest(request);
        raw.LimitedRetries = retryLimit != null;
        raw.RetryLimit = retryLimit ?? 0;

        var job = new QueueJob(raw);
        job.Receivers.Add(_answers.CreateInternalRequestReceiver(raw, receiver));
        Enqueue(job, first);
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

    private void Enqueue(QueueJob job, bool first)
    {
        var request = job.Request;
        if (IsLoggedOut && request.RequiresLogin)
        {
            if (UserId == 0 && _left is not null && _left == Host.Current.Scenes.Active)
            {
                // The request comes from a screen that the previous player has left open. It must not be sent for the next player.
                _answers.Tell(job, null, new ConnectorError("The player has logged out.", ConnectorErrorReason.LoggedOut));
                return;
            }
            _kept.Add(UserId, request);
            _waitingForLogin.Enqueue(job);
            return;
        }
        if (Find(request.Id) is { } same)
        {
            same.Receivers.AddRange(job.Receivers);
            return;
        }

        // A request that is tried only once gets its own queue, so that it doesn't wait for other requests.
        var queue = job.IsTriedOnce ? null : _queues.Find(queue => queue.Id == request.QueueId && !queue.IsForOne);
        if (queue is null)
        {
            _queues.Add(queue = new RequestQueue(request.QueueId, job.IsTriedOnce));
        }
        else if (request.Endpoint?.isRefresh == true && queue.FindWaiting(other => other.Request.URI == request.URI) is { } other)
        {
            // Only one of the two requests is sent. The callers of both get the same answer.
            job.Receivers.InsertRange(0, other.Receivers);
            queue.Replace(other, job);
            return;
        }
        else if (!request.AllowDuplicate
            && queue.FindWaiting(other => other.Request.URI == request.URI && other.Request.Json == request.Json) is { } equal)
        {
            // An equal request is already waiting, so the new request isn't sent. Its file must be removed, or the next login would send it.
            _kept.Remove(request);
            equal.Receivers.AddRange(job.Receivers);
            return;
        }
        _kept.Add(UserId, request);
        if (job.Sent is null)
        {
            CountDeed(request);
        }
        queue.Add(job, first);
    }

    private void CountDeed(RawRequest request) => _deeds += request.IsDeed ? 1 : 0;

    private QueueJob? Find(string requestId) =>
        _queues.SelectMany(static queue => queue.Jobs).FirstOrDefault(job => job.Request.Id == requestId);

    // For this game, which has the application id 1, the server answers "/common/" requests at "/clavor/". The three requests below are the only
    // exceptions.
    internal string GetUrl(string path) => ApiUrl + (ApplicationID == 1 && Path.GetFileName(path)
        is not ("listExternalInvites" or "registerCustomEvent" or "registerCustomEventBatch") ? path.Replace("/common/", "/clavor/") : path);
}
