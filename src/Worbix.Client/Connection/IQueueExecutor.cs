namespace Worbix.Client;

/// <summary>The road to the game server, for whoever only travels it.</summary>
public interface IQueueExecutor
{
    /// <summary>The server refuses to talk to this version of the game.</summary>
    event Action? ForceUpgradeReceivedEvent;

    /// <summary>What the paths of all requests are appended to. While it is null, they wait.</summary>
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

    /// <summary>When true, answers that can't be read are told in the log.</summary>
    bool LogHTTPBodies { get; set; }

    int QueueSize { get; }

    void QueueRequest<T>(Request<T> request, RequestReceiver<T>? receiver = null)
        where T : Response;

    /// <summary>Queues a request that gives up after so many retries.</summary>
    void QueueRequest<T>(Request<T> request, RequestReceiver<T>? receiver, bool limitedRetries, int retryLimit)
        where T : Response;

    void QueueRequestFirst<T>(Request<T> request, RequestReceiver<T>? receiver)
        where T : Response;

    /// <summary>Requests waiting in all queues, without those on their way.</summary>
    int GetRequestsOut();

    /// <summary>Lets every queue take a step; called every frame.</summary>
    void Update();

    /// <summary>After a login: sends again, before all others, what the server has not answered since this player's last one.</summary>
    void QueuePersistedRequests();

    /// <summary>After a login: releases the requests that have waited for it.</summary>
    void QueueWaitingForLogin();

    /// <param name="clearJobs">Whoever waits for an answer is told that none comes. What is persisted goes out after the player's next login.</param>
    /// <param name="clearListeners">Nobody listens any more.</param>
    void Logout(bool clearJobs, bool clearListeners);

    void UpdateApplicationActivity(ApplicationActivityStatus newApplicationActivityStatus, bool sendRequestChange);

    /// <summary>Tells the listener every successful answer to requests of these classes, after the request's own receiver.</summary>
    void ListenToRequests(ResponseListener listener, params ReadOnlySpan<Type> requestTypes);

    void UnsubscribeFromRequests(ResponseListener listener, params ReadOnlySpan<Type> requestTypes);
}
