using Worbix.Server.Rooms;
using Worbix.Wire.Rooms;
using static Worbix.Wire.Rooms.RoundBasedCommandName;

namespace Worbix.Server.Spare;

/// <summary>Finished games that other players can play against.</summary>
internal sealed class Recordings(Database database, RoomRecords records)
{
    private const int MostSearched = 200;

    /// <summary>Opens a room in which the player plays against a recorded game. The request says how good the recorded player should be.</summary>
    /// <returns>The room's id. 0 when there is no such recording.</returns>
    public long Open(long player, RoomTemplate template, Dictionary<string, string?> parameters)
    {
        var wanted = Json.Read<RecordingQualityPayload>(parameters.GetValueOrDefault("quality") ?? "{}")!;
        var (original, opponent, _) = FindAll(parameters)
            .Where(recording => recording.Player != player && Math.Abs(recording.Quality - wanted.desiredQuality) <= wanted.maxQualityDeviation)
            .OrderBy(recording => Math.Abs(recording.Quality - wanted.desiredQuality))
            .FirstOrDefault();
        if (original is null)
        {
            return 0;
        }

        var room = records.Create(template, parameters, records.GetRules(template).CreateState(template, original.Now));
        if (original.State.ParticipantStates.GetParticipantState(opponent)?.State is { Empty: false } state)
        {
            room.ChangePlayer(opponent).MutableState.SetByteArray(state.GetByteArray());
        }
        foreach (var done in original.State.CommandInvocationStack.GetAllAvailableInvocations(JoinGame, SubmitRound))
        {
            if (done.InvokerUserId == opponent)
            {
                room.Add(RoomCommand.Copy(done));
            }
        }
        records.Save(room);

        // The opponent is stored as a player who has left. So the room appears only in the list of the player who plays now.
        database.Execute($"INSERT INTO room_players (room, account, has_left) VALUES ({room.Id}, {opponent}, 1), ({room.Id}, {player}, 0)");
        return room.Id;
    }

    private IEnumerable<(Room Room, long Player, long Quality)> FindAll(Dictionary<string, string?> parameters)
    {
        var templates = parameters.GetValueOrDefault("roomTemplateNames")?.Split(',') ?? [];
        return
            from id in database.All<long>(
                $"""
                SELECT id FROM rooms WHERE finished AND template IN (SELECT value FROM json_each({Json.Write(templates)}))
                ORDER BY id DESC LIMIT {MostSearched}
                """)
            let room = records.Find(id)
            where room != null && room.GetParameter("namespace") == parameters.GetValueOrDefault("namespace")
            let done = room.State.CommandInvocationStack
            where done.GetAllAvailableInvocations(DoNotRecord).Count == 0
            from quality in done.GetAllAvailableInvocations(SubmitQuality)
            where database.Any($"SELECT 1 FROM accounts WHERE id = {quality.InvokerUserId}")
            select (room, quality.InvokerUserId, BytePayloadUtil.FromJson<long>(quality.Payload));
    }
}
