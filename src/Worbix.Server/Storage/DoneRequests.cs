namespace Worbix.Server.Storage;

/// <summary>
/// Makes sure that each request is done only once, because clients send a request again when its answer was lost. Requests that were made without a
/// connection arrive late and in any order. This class also decides which of them still count.
/// </summary>
internal sealed class DoneRequests(Database database, TimeProvider clock)
{
    /// <summary>How long the server recognises a repeated request. If the game is closed, it repeats the request only at its next start.</summary>
    public const long Memory = Clocks.Year;

    /// <summary>Does the work once. When the request comes again, it gets the same result.</summary>
    public T Once<T>(long player, Request request, Func<T> work)
    {
        if (request.requestId is null)
        {
            return work();
        }

        var known = database.First<string>(
            $"SELECT coalesce(result, '') FROM done_requests WHERE account = {player} AND request = {request.requestId}");
        if (known != null)
        {
            return Json.Read<T>(known)!;
        }

        var result = work();
        database.Execute(
            $"""
            INSERT INTO done_requests (account, request, result, time)
            VALUES ({player}, {request.requestId}, {Json.Write(result)}, {clock.EpochTimestamp})
            """);
        return result;
    }

    public void Once(long player, Request request, Action work) => Once(player, request, () =>
    {
        work();
        return true;
    });

    public void Forget() => database.Execute($"DELETE FROM done_requests WHERE time < {clock.EpochTimestamp - Memory}");

    /// <summary>
    /// False if this change is older than the stored one, because requests may arrive in the wrong order. A stored time that is still to come, for both the
    /// sender and the server, is that of a clock that was fast, so it doesn't count.
    /// </summary>
    public bool IsLatest(long player, Request request, string subject)
    {
        var sent = long.TryParse(request.timestamp, out var time) ? time : 0;
        return database.Execute(
            $"""
            INSERT INTO changes (account, subject, time) VALUES ({player}, {subject}, {request.requestTime ?? sent})
            ON CONFLICT DO UPDATE SET time = excluded.time WHERE time <= excluded.time OR time > {Math.Max(sent, clock.EpochTimestamp)}
            """) == 1;
    }
}
