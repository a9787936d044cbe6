namespace Worbix.Client;

/// <summary>
/// Counts the player's changes on the server. So the client can recognise answers that may be older than the latest change. It can also recognise a
/// request that the player repeats because the first answer was lost.
/// </summary>
internal sealed class PlayerDeeds
{
    /// <summary>The number of changes in each queue. A change counts twice: when the request is queued, and when the server has answered.</summary>
    private readonly Dictionary<string, int> _counts = [];

    /// <summary>
    /// The ids of requests whose answers were lost. The server may have executed these requests. The key describes the request without its id.
    /// </summary>
    private readonly Dictionary<string, string> _lost = [];

    /// <summary>Returns the number of changes that can affect the answer to this request.</summary>
    public int CountFor(RawRequest request) =>
        request.Endpoint?.tellsOfAllQueues == true ? _counts.Values.Sum() : _counts.GetValueOrDefault(request.QueueId);

    public void Begin(RawRequest request)
    {
        if (request.IsDeed)
        {
            _counts[request.QueueId] = _counts.GetValueOrDefault(request.QueueId) + 1;
        }
    }

    /// <summary>Must be called when the server has answered.</summary>
    public void End(RequestJob job)
    {
        Begin(job.Request);
        if (job.IsTriedOnce)
        {
            _lost.Remove(job.Request.Wish);
        }
        else if (job.Request.IsDeed)
        {
            // The player has changed something else since then. So an equal request is now a new request, not a repeated one.
            _lost.Clear();
        }
    }

    public void Lose(RawRequest request) => _lost[request.Wish] = request.Id;

    /// <summary>
    /// If the request repeats one whose answer was lost, this gives it the same id. So the server doesn't execute the request twice.
    /// </summary>
    public void Recognise(RawRequest request) => request.Id = _lost.GetValueOrDefault(request.Wish, request.Id);
}
