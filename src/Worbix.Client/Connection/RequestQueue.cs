using Worbix.Wire;

namespace Worbix.Client;

/// <summary>Requests that go to the server one after the other. After a failed try the queue rests, longer each time.</summary>
internal sealed class RequestQueue(string id)
{
    private const double FirstRest = 5;
    private const double LongestRest = 120;

    private readonly LinkedList<RequestJob> _waiting = [];
    private RequestJob? _running;
    private HttpResponse? _exchange;
    private double _restUntil;
    private int _failures;

    public string Id { get; } = id;

    public int WaitingCount => _waiting.Count;

    public void Add(RequestJob job, bool first)
    {
        if (first)
        {
            _waiting.AddFirst(job);
        }
        else
        {
            _waiting.AddLast(job);
        }
    }

    public bool Holds(string requestId) => _running?.Request.Id == requestId || _waiting.Any(job => job.Request.Id == requestId);

    public bool IsWaiting(RawRequest request) => _waiting.Any(job => job.Request.URI == request.URI && job.Request.Json == request.Json);

    /// <summary>Finishes or starts one request.</summary>
    public void Step(QueueExecutor executor, double now)
    {
        if (_running != null)
        {
            if (_exchange is not { Done: true } exchange)
            {
                return;
            }

            var job = _running;
            (_running, _exchange) = (null, null);
            if (exchange.Error && job.MayRetry)
            {
                _restUntil = now + Math.Min(FirstRest * Math.Pow(2, _failures++), LongestRest);
            }
            else
            {
                (_failures, _restUntil) = (0, now);
            }
            using (exchange)
            {
                executor.Finish(job, exchange);
            }
        }
        else if (_waiting.First is { } next && now >= _restUntil)
        {
            _waiting.RemoveFirst();
            _running = next.Value;
            _exchange = executor.Start(next.Value);
            if (_exchange is null)
            {
                _running = null;
            }
        }
    }
}

/// <summary>A request with whoever waits for its answer.</summary>
internal sealed record RequestJob(RawRequest Request, Action<RequestJob, byte[]?, Error?>? Receive)
{
    /// <summary>The request as it was last sent.</summary>
    public SerializedRequest? Sent { get; set; }

    /// <summary>Whether it goes on when the server was not reached.</summary>
    public bool MayRetry => !Request.LimitedRetries || Request.Retries < Request.RetryLimit;
}
