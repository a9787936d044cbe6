namespace Worbix.Client;

/// <summary>Sends requests to the game server.</summary>
public interface IQueueExecutor
{
    /// <summary>The server refuses to talk to this version of the game.</summary>
    event Action? ForceUpgradeReceivedEvent;

    /// <summary>The server's address, to which the path of each request is appended. While it is null, requests wait.</summary>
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

    /// <summary>When true, nothing is sent any more.</summary>
    bool Stop { get; set; }

    /// <summary>When true, unreadable answers are written to the log.</summary>
    bool LogHTTPBodies { get; set; }

    int QueueSize { get; }

    void QueueRequest<T>(Request<T> request, RequestReceiver<T>? receiver = null)
        where T : Response;

    /// <summary>Queues a request that gives up after this many retries.</summary>
    void QueueRequest<T>(Request<T> request, RequestReceiver<T>? receiver, bool limitedRetries, int retryLimit)
        where T : Response;

    void QueueRequestFirst<T>(Request<T> request, RequestReceiver<T>? receiver)
        where T : Response;

    /// <summary>How many requests wait in all queues. Requests that were already sent don't count.</summary>
    int GetRequestsOut();

    /// <summary>Lets every queue take a step; called every frame.</summary>
    void Update();

    /// <summary>After a login: sends this player's stored requests, which the server has not answered yet, before all others.</summary>
    void QueuePersistedRequests();

    /// <summary>After a login: releases the requests that have waited for it.</summary>
    void QueueWaitingForLogin();

    /// <param name="clearJobs">Empties the queues. All callers get an error. Stored requests are sent after the player's next login.</param>
    /// <param name="clearListeners">Removes all listeners.</param>
    void Logout(bool clearJobs, bool clearListeners);

    void UpdateApplicationActivity(ApplicationActivityStatus newApplicationActivityStatus, bool sendRequestChange);

    /// <summary>Calls the listener with every successful answer to requests of these classes, after the request's own receiver.</summary>
    void ListenToRequests(ResponseListener listener, params ReadOnlySpan<Type> requestTypes);

    void UnsubscribeFromRequests(ResponseListener listener, params ReadOnlySpan<Type> requestTypes);
}
