namespace Worbix.Server.Players;

/// <summary>The log of what players did, for people who want to analyse it.</summary>
internal sealed class Events(Database database, TimeProvider clock)
{
    private const string Complaint = "report";

    /// <summary>How long events are stored. More than a week needs much disk space, since a game left open writes nearly a megabyte a day.</summary>
    private const long Memory = 7 * Clocks.Day;

    public void Forget()
    {
        var now = clock.EpochTimestamp;
        database.Execute($"DELETE FROM events WHERE time < iif(name IS {Complaint}, {now - Clocks.Year}, {now - Memory})");
    }

    public Response Register(long player, RequestRegisterBatchedCustomEvent request)
    {
        var batch = NameBatch(request);
        foreach (var (position, entry) in (request.batchedEvents ?? []).Index())
        {
            Add(player, batch, position, entry.name, entry.clientTimestamp, Utils.ToDictionary(entry.tracks));
        }
        return new Response();
    }

    public Response Register(long player, RequestRegisterCustomEvent request)
    {
        Add(player, NameBatch(request), 0, request.eventName, clock.GetTimeOf(request), Utils.ToDictionary(request.tracks));
        return new Response();
    }

    /// <summary>Stores what players did on the game's screens. Each event is a line of values, whose names are in the request's header.</summary>
    public Response Register(long player, RequestRegisterEvents request)
    {
        var batch = NameBatch(request);
        foreach (var (position, line) in (request.events ?? []).Index())
        {
            Add(player, batch, position, request.header, clock.GetTimeOf(request), line);
        }
        return new Response();
    }

    /// <summary>Stores a complaint about another player for the person who runs the server.</summary>
    public Response Report(long player, ReportUserRequest request)
    {
        Add(player, NameBatch(request), 0, Complaint, clock.GetTimeOf(request), new
        {
            request.reportedUserId, description = InputLimits.LimitMessage(request.description), request.reportContext,
        });
        return new Response();
    }

    private static string NameBatch(Request request) => request.requestId ?? Guid.NewGuid().ToString("N");

    /// <summary>Stores an event once, even when its request comes again. If the device's clock is fast, the event gets the current time.</summary>
    private void Add(long player, string batch, int position, string? name, long time, object? variables) =>
        database.Execute(
            $"""
            INSERT OR IGNORE INTO events (account, batch, position, name, time, variables)
            VALUES ({player}, {batch}, {position}, {name}, {Math.Min(time, clock.EpochTimestamp)}, {Json.Write(variables)})
            """);
}
