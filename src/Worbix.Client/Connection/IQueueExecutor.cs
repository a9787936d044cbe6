namespace Worbix.Client;

/// <summary>Sends requests to the game server.</summary>
public interface IQueueExecutor
{
    /// <summary>Raised when the server no longer accepts this version of the game.</summary>
    event Action? ForceUpgradeReceivedEvent;

    /// <summary>The server's address, to which the path of each request is appended. While this is null, requests wait.</summary>
    string? ApiUrl { get; }

    int ApplicationID { get; }
    string? ApplicationKey { get; }
    HttpExecutor Executor { get; }
    IPersistence Persistence { get; }

    long UserId { get; set; }
    string? Session { get; set; }
    string? Platform { get; set; }
    string? OSVersion { get; set; }
    string? DeviceModel { get; set; }
    string? Version { get; set; }
    string? Locale { get; set; }
    string? TimeZoneId { get; set; }
    string UserAgent { get; set; }
    string? AdvertisingId { get; set; }
    string? DeviceId { get; set; }
    string? ClientGeneratedId { get; set; }
    string? AttributionProviderId { get; set; }
    ApplicationActivityStatus ApplicationActivityStatus { get; }

    /// <summary>If this is true, no more requests are sent.</summary>
    bool Stop { get; set; }

    /// <summary>If this is true, unreadable answers are written to the log.</summary>
    bool LogHTTPBodies { get; set; }

    int QueueSize { get; }

    void QueueRequest<T>(Request<T> request, RequestReceiver<T>? receiver = null)
        where T : Response;

    void QueueRequest<T>(Request<T> request, RequestReceiver<T>? receiver, bool limitedRetries, int retryLimit)
        where T : Response;

    void QueueRequestFirst<T>(Request<T> request, RequestReceiver<T>? receiver)
        where T : Response;

    /// <summary>The number of requests in all queues that haven't been sent yet.</summary>
    int GetRequestsOut();

    /// <summary>Sends waiting requests and processes answers. Called in every frame.</summary>
    void Update();

    /// <summary>Called after a login. The player's stored requests, which the server hasn't answered yet, are sent before all others.</summary>
    void QueuePersistedRequests();

    /// <summary>Called after a login. This queues the requests that have waited for the login.</summary>
    void QueueWaitingForLogin();

    /// <param name="clearJobs">
    /// True to remove all waiting requests. Their callers get an error. Requests that are also stored in files are sent after the player's next
    /// login.
    /// </param>
    void Logout(bool clearJobs, bool clearListeners);

    void UpdateApplicationActivity(ApplicationActivityStatus newApplicationActivityStatus, bool sendRequestChange);

    /// <summary>
    /// Calls the listener for every successful answer to requests of these classes. The request's own receiver is called first. A listener that is
    /// added again is still called only once.
    /// </summary>
    void ListenToRequests(ResponseListener listener, params ReadOnlySpan<Type> requestTypes);

    void UnsubscribeFromRequests(ResponseListener listener, params ReadOnlySpan<Type> requestTypes);
}
