using Worbix.Server.Storage;
using Worbix.Wire;

namespace Worbix.Server.Players;

/// <summary>The log of what players did, for whoever wants to study it.</summary>
internal sealed class Events(Database database)
{
    public Response Register(long player, RequestRegisterBatchedCustomEvent request)
    {
        var batch = request.requestId ?? Guid.NewGuid().ToString("N");
        foreach (var (position, entry) in (request.batchedEvents ?? []).Index())
        {
            // A batch whose answer was lost comes again.
            database.Execute(
                $"""
                INSERT OR IGNORE INTO events (account, batch, position, name, time, variables)
                VALUES ({player}, {batch}, {position}, {entry.name}, {entry.clientTimestamp}, {Json.Write(entry.tracks)})
                """);
        }

        return new Response();
    }
}
