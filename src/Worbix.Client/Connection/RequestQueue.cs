namespace Worbix.Client;

/// <summary>Requests that go to the server one after the other. After a failed try the queue rests, longer each time.</summary>
/// <param name="id">The name by which requests choose their queue.</param>
/// <param name="isForOne">Whether the queue is for a single request, and ends with it.</param>
internal sealed class RequestQueue(string id, bool isForOne = false)
{
    /// <summary>Seconds between two tries of a failing request, even when other queues reach the server all the time.</summary>
    private const double ShortestRest = 1;

    private const double FirstRest = 5;
    private const double LongestRest = 120;
    private const double LongestRestWhileWatched = 10;

    private readonly LinkedList<RequestJob> _waiting = [];
    private RequestJob? _running;
    private HttpResponse? _exchange;
    private double _restsSince;
    private double _restUntil;
    private int _failures;

    public string Id { get; } = id;

    public bool IsForOne { get; } = isForOne;

    public int WaitingCount => _waiting.Count;

    public bool IsEmpty => _running is null && _waiting.Count == 0;

    /// <summary>The running request first.</summary>
    public IEnumerable<RequestJob> Jobs => _running is null ? _waiting : _waiting.Prepend(_running);

    /// <summary>Puts the request behind those of a lower rank, and before those of a higher rank.</summary>
    /// <param name="job">The request.</param>
    /// <param name="first">Whether it also goes before other requests of the same rank.</param>
    public void Add(RequestJob job, bool first)
    {
        var rank = job.Request.Rank;
        var before = _waiting.Last;
        while (before?.Value is { } other
            && (first ? other.Request.Rank >= rank : other.Request.Rank > rank && (rank == 0 || other.Passed.Add(job.Request.URI))))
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

    public RequestJob? FindWaiting(Func<RequestJob, bool> isIt) => _waiting.FirstOrDefault(isIt);

    public void Replace(RequestJob job, RequestJob newer) => _waiting.Find(job)!.Value = newer;

    public void EndRest() => (_failures, _restUntil) = (0, 0);

    /// <summary>Another queue has reached the server, so this one tries again soon.</summary>
    public void ShortenRest() => (_failures, _restUntil) = (0, Math.Min(_restUntil, _restsSince + ShortestRest));

    public bool IsResting(double now) => _restUntil > now;

    /// <summary>Finishes or starts one request.</summary>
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
                if (executor.Finish(job, exchange))
                {
                    EndRest();
                }
                else if (mayRetry)
                {
                    var longest = executor.IsWatched ? LongestRestWhileWatched : LongestRest;
                    (_restsSince, _restUntil) = (now, now + Math.Min(FirstRest * Math.Pow(2, _failures++), longest));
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

/// <summary>A request with all who wait for its answer.</summary>
internal sealed class RequestJob(RawRequest request)
{
    public RawRequest Request { get; } = request;

    public List<AnswerReceiver> Receivers { get; } = [];

    /// <summary>
    /// The paths of awaited questions that have passed this request. Screens ask again and again: if each path passed more than once,
    /// the request's turn would never come on a slow line.
    /// </summary>
    public HashSet<string> Passed { get; } = [];

    /// <summary>The request as it was last sent.</summary>
    public SerializedRequest? Sent { get; set; }

    /// <summary>How much the player had done when the request was last sent.</summary>
    public int DeedsBefore { get; set; }

    /// <summary>Whether the request is sent again when the server was not reached.</summary>
    public bool MayRetry => !Request.LimitedRetries || Request.Retries < Request.RetryLimit;

    public bool IsTriedOnce => Request is { LimitedRetries: true, RetryLimit: 0 };
}
