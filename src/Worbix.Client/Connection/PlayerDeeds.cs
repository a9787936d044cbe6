namespace Worbix.Client;

/// <summary>
/// Remembers what the player has changed on the server. This shows which answers may be older than the latest change, and which request is a repeat
/// because an answer was lost.
/// </summary>
internal sealed class PlayerDeeds
{
    /// <summary>
    /// Counts the player's changes for each queue. The number grows when the player changes something, and again when the server has answered.
    /// </summary>
    private readonly Dictionary<string, int> _counts = [];

    /// <summary>The ids of requests that the server may have done though their answers were lost, by what the player wanted.</summary>
    private readonly Dictionary<string, string> _lost = [];

    /// <summary>A number that changes with each deed that the answer to this request depends on.</summary>
    public int CountFor(RawRequest request) =>
        request.Endpoint?.tellsOfAllQueues == true ? _counts.Values.Sum() : _counts.GetValueOrDefault(request.QueueId);

    public void Begin(RawRequest request)
    {
        if (request.IsDeed)
        {
            _counts[request.QueueId] = _counts.GetValueOrDefault(request.QueueId) + 1;
        }
    }

    /// <summary>Call it when the server has answered.</summary>
    public void End(RequestJob job)
    {
        Begin(job.Request);
        if (job.IsTriedOnce)
        {
            _lost.Remove(job.Request.Wish);
        }
        else if (job.Request.IsDeed)
        {
            // The player has done something else since. From now on, an equal request is a new wish, and no repeat.
            _lost.Clear();
        }
    }

    public void Lose(RawRequest request) => _lost[request.Wish] = request.Id;

    /// <summary>When the player tries again, the request keeps its id, so that the server doesn't do it twice.</summary>
    public void Recognise(RawRequest request) => request.Id = _lost.GetValueOrDefault(request.Wish, request.Id);
}
