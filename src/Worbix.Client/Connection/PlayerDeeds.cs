namespace Worbix.Client;

/// <summary>
/// Follows what the player changes on the server. So the game knows which answers may be older than the player's last deed, and which
/// request repeats one whose answer was lost.
/// </summary>
internal sealed class PlayerDeeds
{
    /// <summary>For each queue, a number that grows when the player changes something, and again when the server has answered.</summary>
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
            // The player has gone on: from now on, the same wish is a new one.
            _lost.Clear();
        }
    }

    public void Lose(RawRequest request) => _lost[request.Wish] = request.Id;

    /// <summary>When the player tries again, the request keeps its id, so that the server doesn't do it twice.</summary>
    public void Recognise(RawRequest request) => request.Id = _lost.GetValueOrDefault(request.Wish, request.Id);
}
