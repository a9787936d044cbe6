namespace Worbix.Client;

/// <summary>A queue that sends one request at a time. After a failed request, the queue pauses. Each pause is longer than the last.</summary>
/// <param name="id">The name of the queue. Each request contains the name of its queue.</param>
/// <param name="isForOne">True if the queue is for a single request. The queue is then removed after this request.</param>
internal sealed class RequestQueue(string id, bool isForOne = false)
{
    /// <summary>The first pause in seconds after a failed request.</summary>
    private const double FirstRest = 5;
    private const double LongestRest = 120;
    private const double LongestRestWhileWatched = 10;

    private readonly LinkedList<QueueJob> _waiting = [];
    private QueueJob? _running;
    private HttpResponse? _exchange;
    private double _restUntil;
    private int _failures;

    public string Id { get; } = id;

    public bool IsForOne { get; } = isForOne;

    public int WaitingCount => _waiting.Count;

    public bool IsEmpty => _running is null && _waiting.Count == 0;

    public IEnumerable<QueueJob> Jobs => _running is null ? _waiting : _waiting.Prepend(_running);

    /// <summary>Adds a request to the queue. The requests with the lowest rank are sent first.</summary>
    /// <param name="job">The request.</param>
    /// <param name="first">True to put the request before others with the same rank. False to put it behind them.</param>
    public void Add(QueueJob job, bool first)
    {
        var rank = job.Request.Rank;
        var before = _waiting.Last;
        while (before?.Value.Request is { } other && (first ? other.Rank >= rank : other.Rank > rank))
        {
            before = before.Previous;
        }
        if (before is null)
        {
            _waiting.AddFirst(job);
        }
        else
        {
            _waiting.AddAfter(before, job);
        }
    }

    public QueueJob? FindWaiting(Func<QueueJob, bool> isIt) => _waiting.FirstOrDefault(isIt);

    public void Replace(QueueJob job, QueueJob newer) => _waiting.Find(job)!.Value = newer;

    public void EndRest() => (_failures, _restUntil) = (0, 0);

    public bool IsResting(double now) => _restUntil > now;

    /// <summary>Processes the answer to the running request, or sends the next request.</summary>
    public void Step(QueueExecutor executor, double now)
    {
        if (_running != null)
        {
            if (_exchange is not { Done: true } exchange)
            {
                return;
            }

            var (job, mayRetry) = (_running, _running.MayRetry);
            (_running, _exchange) = (null, null);
            using (exchange)
            {
                if (!executor.Finish(job, exchange) && mayRetry)
                {
                    var longest = executor.IsWatched ? LongestRestWhileWatched : LongestRest;
                    _restUntil = now + Math.Min(FirstRest * Math.Pow(2, _failures++), longest);
                }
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

/// <summary>A request and the receivers of its answer.</summary>
internal sealed class QueueJob(RawRequest request)
{
    public RawRequest Request { get; } = request;

    public List<InternalRequestReceiver> Receivers { get; } = [];

    public SerializedRequest? Sent { get; set; }

    /// <summary>How many changes the player had made when this request was last sent. After further changes, the answer may be out of date.</summary>
    public int DeedsBefore { get; set; }

    /// <summary>True if the request is sent again when the server wasn't reached.</summary>
    public bool MayRetry => !Request.LimitedRetries || Request.Retries < Request.RetryLimit;

    public bool IsTriedOnce => Request is { LimitedRetries: true, RetryLimit: 0 };
}
