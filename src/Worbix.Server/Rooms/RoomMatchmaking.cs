/*
 * Puts a player into a shared room. Read turns the request into a Search, whose pool text decides
 * who can meet, and Find looks for an open room with that pool. Start opens a new room if there is
 * none, then enters the player and runs the request's commands through RoomChanges. Games against
 * a recording skip all this and go to Recordings. Peek does the same search but neither opens nor
 * enters a room.
 */
using Worbix.Server.Spare;

namespace Worbix.Server.Rooms;

/// <summary>Finds a room for a player, together with others who look for the same kind of room.</summary>
internal sealed class RoomMatchmaking(
    Database database, TimeProvider clock, RoomRecords records, RoomChanges rooms, EventBots bots, Recordings recordings,
    Happenings happenings, DoneRequests doneRequests)
{
    public const string HappeningTemplate = "happenings_matchmaker_template";

    /// <summary>
    /// Limits the "maxParticipants" that a client asks for: 500 becomes 100 and 0 becomes 1.
    /// Without a readable number, a room gets the usual 20.
    /// </summary>
    private const int MostSeats = 100;
    private const int UsualSeats = 20;

    /// <summary>Players only meet when their clients send the same values for these parameters.</summary>
    private static readonly string[] Distinctions = ["eventId", "poolId", "happeningsInstanceId", "namespace", "locale"];

    public MatchmakingResponse Start(long player, RequestStartMatchmaking request)
    {
        var id = doneRequests.Once(player, request, () =>
        {
            var search = Read(request);
            if (search.Template.GameType == RoundRules.AgainstRecording)
            {
                return recordings.Open(player, search.Template, search.Parameters);
            }

            // An id of 0 means that no room fits.
            var (id, isMember) = Find(player, search);
            if (isMember)
            {
                // The player is already in the room. The request's commands are skipped, because they would reset what the player has reached.
                return id;
            }

            if (id == 0)
            {
                id = Open(player, search);
            }
            else
            {
                // Find offers a room for two only while it is waiting, so clearing the flag closes
                // it to further searches.
                database.Execute($"UPDATE rooms SET waiting = 0 WHERE id = {id}");
            }
            rooms.Enter(id, player);
            rooms.Run(player, request, records.Find(id)!, request.matchmakerParameters?.commands);
            return id;
        });
        // A room that is still waiting isn't sent yet. The client only learns that the search goes
        // on.
        return id == 0 ? new MatchmakingResponse { status = "failed" }
            : database.Any($"SELECT 1 FROM rooms WHERE id = {id} AND waiting") ? new MatchmakingResponse { status = "ongoing" }
            : Answer(id);
    }

    /// <summary>Finds the room that the player would get. If a new room would be opened, the answer contains no room.</summary>
    public MatchmakingResponse Peek(long player, RequestPeekMatchmaking request) => Answer(Find(player, Read(request)).Room);

    private MatchmakingResponse Answer(long id) => id == 0 || records.Find(id) is not { } room
        ? new MatchmakingResponse { status = "done", updatedRooms = [] }
        : new MatchmakingResponse { status = "done", roomId = $"{id}", matchId = $"{id}", updatedRooms = [records.Read(room)] };

    private Search Read(MatchmakingRequest request)
    {
        var template = records.GetTemplate(request.matchmakerTemplateName);
        var parameters = Utils.ToDictionary(request.matchmakerParameters?.clientParameters) ?? [];
        var state = template.Name == HappeningTemplate
            ? happenings.FindRunning(parameters.GetValueOrDefault("happeningsInstanceId")) ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND)
            : records.GetRules(template).CreateState(template, clock.EpochTimestamp);

        // Only players with the same "occasion" share a room. It contains an event's times, so each repetition of the event has its own rooms.
        var occasion = template.IsForTwo ? null : state;
        // The pool is compared as text, so all its parts must be equal: players with the locales
        // "en" and "de" don't meet, while two players who both send none can. Seats aren't part of
        // it, so whoever opens the room sets its size for those who follow.
        return new Search(
            template, parameters, state, Json.Write(new { template.Name, occasion, by = Distinctions.Select(parameters.GetValueOrDefault) }),
            template.IsForTwo ? 2
            : int.TryParse(parameters.GetValueOrDefault("maxParticipants"), out var seats) ? Math.Clamp(seats, 1, MostSeats)
            : UsualSeats);
    }

    /// <summary>
    /// A player who has a row in the room gets it back, even after leaving and even if it is full.
    /// Others need a free seat, and bots take up seats too. They also mustn't have blocked, or be
    /// blocked by, any person with a row there. The player's current room comes first, then the one
    /// with the lowest id, which fills older rooms before newer ones.
    /// </summary>
    private (long Room, bool IsMember) Find(long player, Search search) => database.First<(long, bool)>(
        $"""
        SELECT id, EXISTS (SELECT 1 FROM room_players WHERE room = id AND account = {player} AND NOT has_left) AS is_member
        FROM rooms
        WHERE pool = {search.Pool} AND NOT finished AND (waiting OR {!search.Template.IsForTwo})
            AND (EXISTS (SELECT 1 FROM room_players WHERE room = id AND account = {player})
                OR ((SELECT count(*) FROM room_players WHERE room = id AND NOT has_left) < seats
                    AND NOT EXISTS (
                        SELECT 1 FROM room_players
                            JOIN accounts ON accounts.id = room_players.account AND bot_rating IS NULL
                            JOIN blocked_users ON blocked_users.account IN ({player}, accounts.id)
                        WHERE room = rooms.id AND blocked IN ({player}, accounts.id))))
        ORDER BY is_member DESC, id
        LIMIT 1
        """);

    private long Open(long player, Search search)
    {
        var room = records.Create(search.Template, search.Parameters, search.State, search.Pool, search.Seats);
        if (search.Template.IsForTwo)
        {
            database.Execute($"UPDATE rooms SET waiting = 1 WHERE id = {room.Id}");
        }
        if (search.Template.GameType == EventBots.GameType)
        {
            // The bots are entered on the room in memory. Start loads the room again by its id, so
            // changes that weren't saved here would be lost.
            bots.Enter(room, player, search.Seats);
            records.Save(room);
        }
        return room.Id;
    }

    private sealed record Search(RoomTemplate Template, Dictionary<string, string?> Parameters, object State, string Pool, int Seats);
}
