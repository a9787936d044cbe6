namespace Worbix.Client;

/// <summary>Makes the request for the data at a path.</summary>
public delegate TRequest RequestGenerator<out TRequest>(ObservablePath observablePath);

/// <summary>Gets the data at a path, or null when the request failed.</summary>
public delegate void ResponseReceiver<in TResponse>(ObservablePath observablePath, TResponse? answer);

/// <summary>Finds the device's copy of the data at a path.</summary>
public delegate TResponse? CacheReceiver<out TResponse>(ObservablePath observablePath);

/// <summary>Requests the data that has changed.</summary>
public class RequestObservableHandler<TRequest, TResponse> : ObservableHandler
    where TRequest : Request<TResponse>
    where TResponse : Response
{
    private const int RetryLimit = 1;

    private readonly IQueueExecutor _queueExecutor;
    private readonly RequestGenerator<TRequest>? _requestGenerator;
    private readonly ResponseReceiver<TResponse>? _responseReceiver;

    /// <param name="queueExecutor">Sends the requests.</param>
    /// <param name="clientPushHandler">Brings the server's announcements.</param>
    /// <param name="observablePathPrefix">The path that is watched, with all paths below it.</param>
    /// <param name="requestGenerator">Makes the request for the data at a path.</param>
    /// <param name="responseReceiver">Called with the answer, or with null when the request failed.</param>
    /// <param name="minimumNotifyInSec">After this many seconds without a change, the server is asked anyway. Null for never.</param>
    public RequestObservableHandler(
        IQueueExecutor queueExecutor, ClientPushHandler clientPushHandler, ObservablePath observablePathPrefix,
        RequestGenerator<TRequest>? requestGenerator, ResponseReceiver<TResponse>? responseReceiver,
        float? minimumNotifyInSec = null)
        : base(clientPushHandler, observablePathPrefix, minimumNotifyInSec)
    {
        _queueExecutor = queueExecutor;
        _requestGenerator = requestGenerator;
        _responseReceiver = responseReceiver;
        NotfiyListeners += RequestNotify;
    }

    protected virtual TRequest GenerateRequest(RequestGenerator<TRequest> generator, ObservablePath observablePath) =>
        generator(observablePath);

    protected virtual void ReceiveResponse(
        ResponseReceiver<TResponse> receiver, ObservablePath observablePath, TResponse? answer) =>
        receiver(observablePath, answer);

    private void RequestNotify(ObservablePath observablePath)
    {
        if (_requestGenerator is null || !observablePath.IsRequestSupported())
        {
            return;
        }
        _queueExecutor.QueueRequest(
            GenerateRequest(_requestGenerator, observablePath),
            (answer, _) =>
            {
                if (_responseReceiver != null)
                {
                    ReceiveResponse(_responseReceiver, observablePath, answer);
                }
            },
            limitedRetries: true,
            RetryLimit);
    }
}

/// <summary>Tells the server which copy the device has, and passes on only data that has changed.</summary>
public sealed class CachedRequestObservableHandler<TRequest, TResponse>(
    IQueueExecutor queueExecutor, TessaryCache tessaryCache, ClientPushHandler clientPushHandler, ObservablePath observablePathPrefix,
    RequestGenerator<TRequest>? requestGenerator, ResponseReceiver<TResponse>? responseReceiver,
    CacheReceiver<TResponse>? cacheReceiver, float? minimumNotifyInSec = null)
    : RequestObservableHandler<TRequest, TResponse>(
        queueExecutor, clientPushHandler, observablePathPrefix, requestGenerator, responseReceiver, minimumNotifyInSec)
    where TRequest : CacheableRequest<TResponse>
    where TResponse : CachedResponse
{
    private CacheReceiver<TResponse>? _cacheReceiver = cacheReceiver;

    /// <param name="cacheReceiver">Finds the device's copy of the data at a path.</param>
    public CachedRequestObservableHandler<TRequest, TResponse> SetCacheRecivier(CacheReceiver<TResponse>? cacheReceiver)
    {
        _cacheReceiver = cacheReceiver;
        return this;
    }

    public TResponse? GetCachedEntry(ObservablePath observablePath) => _cacheReceiver?.Invoke(observablePath);

    protected override TRequest GenerateRequest(RequestGenerator<TRequest> generator, ObservablePath observablePath)
    {
        var request = base.GenerateRequest(generator, observablePath);
        request.CopyCacheKeys(GetCachedEntry(observablePath));
        return request;
    }

    protected override void ReceiveResponse(
        ResponseReceiver<TResponse> receiver, ObservablePath observablePath, TResponse? answer)
    {
        if (answer?.IsCacheOk() == false)
        {
            base.ReceiveResponse(receiver, observablePath, tessaryCache.DoCache(answer));
        }
    }
}
