using System.Globalization;

namespace Worbix.Client;

/// <summary>
/// Sends all requests to the game server. Each named queue sends one request at a time; requests that need a login wait for
/// it, and persisted ones survive a restart and a logout until the server has answered. Each request has exactly one outcome.
/// </summary>
public sealed class QueueExecutor : IQueueExecutor
{
    /// <summary>After so long without an address, there is no server.</summary>
    private const double LongestServerStart = 15;

    /// <summary>The status with which the server says that its disk is full.</summary>
    private const int NoRoom = 507;

    private readonly byte[] _sharedKey;
    private readonly KeptRequests _kept;
    private readonly RequestAnswers _answers;
    private readonly PlayerDeeds _deeds = new();
    private readonly List<RequestQueue> _queues = [];
    private readonly Queue<RequestJob> _waitingForLogin = [];

    /// <summary>The scene that was open when the last player logged out.</summary>
    private Scene? _left;

    /// <summary>Whether the player knows that the server's disk is full. False again once the server has stored something.</summary>
    private bool _hasToldNoRoom;

    public QueueExecutor(string? apiUrl, string? applicationKey, IPersistence persistence, HttpExecutor executor, byte[] sharedKey)
    {
        (ApiUrl, ApplicationKey, Persistence, Executor, _sharedKey) = (apiUrl, applicationKey, persistence, executor, sharedKey);
        (_kept, _answers) = (new KeptRequests(persistence), new RequestAnswers(this, sharedKey));
    }

    public QueueExecutor(string? apiUrl, int applicationId, IPersistence persistence, HttpExecutor executor, byte[] sharedKey)
        : this(apiUrl, null, persistence, executor, sharedKey) =>
        ApplicationID = applicationId;

    public event Action? ForceUpgradeReceivedEvent;

    /// <summary>The server has done a request that was kept from before the login. Nobody waits for its answer any more.</summary>
    public event Action? KeptRequestDone;

    /// <summary>
    /// The server has ended the player's login, for example after a new password on another device. Requests wait for the next login.
    /// </summary>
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

    /// <summary>Whether the player looks at the game. Then queues rest for a shorter time.</summary>
    public bool IsWatched { get; set; }

    /// <summary>Whether kept requests are on their way to the server.</summary>
    public bool IsDelivering => !IsLoggedOut && !_kept.IsEmpty && !_queues.Exists(static queue => queue.IsResting(Host.Current.Clock.Now));

    /// <inheritdoc cref="KeptRequests.HasAny"/>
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

    /// <summary>The connection may be back: no queue rests any longer.</summary>
    public void EndRests() => _queues.ForEach(static queue => queue.EndRest());

    public void QueuePersistedRequests()
    {
        if (IsLoggedOut)
        {
            return;
        }
        // Each request goes to the front, so the last comes first. The order matters: a game's round needs the game's acceptance.
        foreach (var request in Enumerable.Reverse(_kept.Read(UserId)))
        {
            if (Find(request.Id) is null && !_waitingForLogin.Any(job => job.Request.Id == request.Id))
            {
                Enqueue(new RequestJob(request), first: true);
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
        if (clearJobs)
        {
            PersistAll();
        }
        (UserId, Session) = (0, "");
        if (clearListeners)
        {
            _answers.ForgetListeners();
        }
        if (clearJobs)
        {
            _left = Host.Current.Scenes.Active;
            // Requests that wait for a login are removed, too: the next login may be another player's.
            List<RequestJob> jobs = [.. _queues.SelectMany(static queue => queue.Jobs), .. _waitingForLogin];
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

    /// <summary>The game ends, or the player logs out. A disk that was full may have room by now.</summary>
    internal void PersistAll()
    {
        FileOnlyPersistence.SaveAll();
        foreach (var job in _queues.SelectMany(static queue => queue.Jobs).Concat(_waitingForLogin))
        {
            _kept.Add(UserId, job.Request);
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
            request.localTimeZone = TimeZoneId;
            Tessary.SignRequest(request);
            job.DeedsBefore = _deeds.CountFor(request);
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
    /// Decides what an answer, or its absence, means for the request. Only a readable answer with status 200 or 500 is the server's. Any
    /// other comes from something on the way, such as a proxy. Then the server may not have heard of the request.
    /// </summary>
    /// <returns>Whether the server has answered.</returns>
    internal bool Finish(RequestJob job, HttpResponse answer)
    {
        var request = job.Request;
        if (answer.Error || answer.Status is not (200 or 500) || _answers.Read(job, answer) is not { } body)
        {
            // On a friend's server the disk is the friend's, and the friend is told there.
            if (answer.Status == NoRoom && !ServerChoice.IsAway)
            {
                ServerState.Trouble = "SERVER_DATA_UNUSABLE";
                if (job.MayRetry && !_hasToldNoRoom)
                {
                    // No screen waits for this answer. So the home screen tells the player, before they close the game and lose what can't be saved.
                    _hasToldNoRoom = true;
                    ServerState.News = static () => LocalizationManager.Localize("SERVER_DATA_UNUSABLE");
                }
            }
            if (job.MayRetry)
            {
                return TryAgain();
            }
            _kept.Remove(request);
            _deeds.Lose(request);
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

        ServerState.Trouble = null;
        _hasToldNoRoom &= !request.Persisted;
        _queues.ForEach(static queue => queue.ShortenRest());
        var error = answer.Status == 500 ? RequestAnswers.ReadError(body) : null;
        if (error?.ServerKey == ServerError.WRONG_CLOCK)
        {
            ServerState.Trouble = "CLOCK_IS_WRONG";
            if (job.MayRetry)
            {
                return TryAgain();
            }
        }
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
        _deeds.End(job);
        if (request.Endpoint?.isShown == true && error is null && !job.IsTriedOnce && job.DeedsBefore != _deeds.CountFor(request))
        {
            // The answer may be older than what the player has done meanwhile.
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

        var job = new RequestJob(raw);
        if (job.IsTriedOnce)
        {
            _deeds.Recognise(raw);
        }
        job.Receivers.Add(_answers.Receive(raw, receiver));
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

    private void Enqueue(RequestJob job, bool first)
    {
        var request = job.Request;
        if (IsLoggedOut && request.RequiresLogin)
        {
            if (UserId == 0 && _left is not null && _left == Host.Current.Scenes.Active)
            {
                // The last player's screens are still open. What they ask for must not be done in the next player's name.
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

        // A request that is tried only once has a queue of its own, so that it never waits for others.
        var queue = job.IsTriedOnce ? null : _queues.Find(queue => queue.Id == request.QueueId && !queue.IsForOne);
        if (queue is null)
        {
            _queues.Add(queue = new RequestQueue(request.QueueId, job.IsTriedOnce));
        }
        else if (request.Endpoint?.isRefresh == true && queue.FindWaiting(other => other.Request.URI == request.URI) is { } other)
        {
            if (job.Sent != null)
            {
                other.Receivers.InsertRange(0, job.Receivers);
                return;
            }
            // The newer request takes the older one's place in the queue, and its answer serves both.
            job.Receivers.InsertRange(0, other.Receivers);
            queue.Replace(other, job);
            return;
        }
        else if (!request.AllowDuplicate
            && queue.FindWaiting(other => other.Request.URI == request.URI && other.Request.Json == request.Json) is { } equal)
        {
            // The equal request stands for both. If this one's file stayed, the next login would send it again.
            _kept.Remove(request);
            equal.Receivers.AddRange(job.Receivers);
            return;
        }
        _kept.Add(UserId, request);
        if (job.Sent is null)
        {
            _deeds.Begin(request);
        }
        queue.Add(job, first);
    }

    private RequestJob? Find(string requestId) =>
        _queues.SelectMany(static queue => queue.Jobs).FirstOrDefault(job => job.Request.Id == requestId);

    // The game is application 1. It has endpoints of its own in place of the common ones, except for these three.
    internal string GetUrl(string path) => ApiUrl + (ApplicationID == 1 && Path.GetFileName(path)
        is not ("listExternalInvites" or "registerCustomEvent" or "registerCustomEventBatch") ? path.Replace("/common/", "/clavor/") : path);
}
