namespace Worbix.Client;

/// <summary>
/// Counts the requests that change the player's data on the server. With these numbers, the client recognises answers that may be older than the
/// latest change. This class also recognises a request that the player repeats because the first answer was lost.
/// </summary>
internal sealed class PlayerDeeds
{
    /// <summary>A counter for each queue. It grows when a change is queued or answered, because older answers may then be out of date.</summary>
    private readonly Dictionary<string, int> _counts = [];

    /// <summary>
    /// The requests whose answers were lost. If the player repeats such a request, it gets the old id, so that the server doesn't execute it twice.
    /// The key is the content of the request without its id.
    /// </summary>
    private readonly Dictionary<string, RequestJob> _lost = [];

    /// <summary>
    /// Returns a number that grows with every change by the player that can affect the answer. If it grows while the request is running, the answer
    /// may be out of date.
    /// </summary>
    public int CountFor(RawRequest request) =>
        request.Endpoint?.tellsOfAllQueues == true ? _counts.Values.Sum() : _counts.GetValueOrDefault(request.QueueId);

    public void Begin(RawRequest request)
    {
        if (request.IsDeed)
        {
            _counts[request.QueueId] = _counts.GetValueOrDefault(request.QueueId) + 1;
        }
    }

    /// <summary>Records that the server has answered the request.</summary>
    public void End(RequestJob job)
    {
        Begin(job.Request);
        if (job.IsTriedOnce)
        {
            _lost.Remove(job.Request.Wish);
        }
        else if (job.Request.IsDeed)
        {
            // Forgets the lost requests from before this change. If the player repeats one of them now, they want it a second time, so it needs a new
            // id.
            foreach (var (wish, _) in _lost.Where(lost => lost.Value.Made < job.Made))
            {
                _lost.Remove(wish);
            }
        }
    }

    public void Lose(RequestJob job) => _lost[job.Request.Wish] = job;

    /// <summary>If the player repeats a request whose answer was lost, the request gets its old id. So the server doesn't execute it twice.</summary>
    public void Recognise(RawRequest request) => request.Id = _lost.GetValueOrDefault(request.Wish)?.Request.Id ?? request.Id;
}
