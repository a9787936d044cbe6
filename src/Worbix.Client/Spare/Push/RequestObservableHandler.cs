namespace Worbix.Client;

public delegate TRequest RequestGenerator<out TRequest>(ObservablePath observablePath);

/// <summary>Called with the data at a path, or with null if the request has failed.</summary>
public delegate void ResponseReceiver<in TResponse>(ObservablePath observablePath, TResponse? answer);

/// <summary>Returns the device's copy of the data at a path.</summary>
public delegate TResponse? CacheReceiver<out TResponse>(ObservablePath observablePath);

/// <summary>Requests data again when the server reports that it has changed.</summary>
public class RequestObservableHandler<TRequest, TResponse> : ObservableHandler
    where TRequest : Request<TResponse>
    where TResponse : Response
{
    private const int RetryLimit = 1;

    private readonly IQueueExecutor _queueExecutor;
    private readonly RequestGenerator<TRequest>? _requestGenerator;
    private readonly ResponseReceiver<TResponse>? _responseReceiver;

    /// <param name="queueExecutor">Sends the requests.</param>
    /// <param name="clientPushHandler">Receives the server's messages.</param>
    /// <param name="observablePathPrefix">The path of the observed data. All paths that begin with it are included.</param>
    /// <param name="requestGenerator">Creates the request for the data at a path.</param>
    /// <param name="responseReceiver">Called with the answer, or with null if the request has failed.</param>
    /// <param name="minimumNotifyInSec">
    /// In seconds. If there was no change for this time, the data is requested anyway. Null to switch this off.
    /// </param>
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

/// <summary>Sends the version of the device's copy with each request. The receiver is called only if the data has changed.</summary>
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

    /// <param name="cacheReceiver">Returns the device's copy of the data at a path.</param>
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
