/*
 * Handles requests to create, join, leave, invite to and play in rooms. Most of them first check
 * that the player belongs to the room or was invited, then pass through Change, which edits the
 * membership tables, applies the request's commands with Run and saves the room. That work is
 * wrapped in doneRequests.Once, but the answer is built outside it from a newly loaded room.
 * RoomMatchmaking also uses Enter and Run to put players into the rooms it finds.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Server.Rooms;

/// <summary>Carries out what players do with rooms.</summary>
internal sealed class RoomChanges(Database database, TimeProvider clock, RoomRecords records, DoneRequests doneRequests)
{
    /// <summary>How long a room is still listed after its game has ended.</summary>
    private const long Remembered = Clocks.Week;

    /// <summary>The most letters that a player can add to a room. All games in the room load them.</summary>
    private const int LongestPart = 1 << 14;

    /// <summary>An invitation comes with its room. If the room's state has more letters, the invitation isn't shown.</summary>
    private const int LongestInvitation = 1 << 16;

    /// <summary>All rooms and invitations of the player. For rooms of which the client has a copy, the answer only contains changes.</summary>
    public MultiplayerRefreshResponse Refresh(long player, RequestMultiplayerRefresh request)
    {
        // A lookup gives an empty sequence for a room that the client hasn't cached, where a
        // dictionary would throw. It also accepts duplicate ids, of which the first entry counts.
        var known = request.roomCacheEntries.ToLookup(entry => entry.roomId);
        // Rooms that still wait for an opponent are left out. A finished room stays listed until a
        // week after its last change.
        var rooms = database.All<long>(
            $"""
            SELECT id FROM room_players JOIN rooms ON id = room
            WHERE account = {player} AND NOT has_left AND NOT waiting AND (NOT finished OR changed > {clock.EpochTimestamp - Remembered})
            ORDER BY id
            """);
        return new MultiplayerRefreshResponse
        {
            rooms = [.. rooms.Select(Read)],
            receivedInvites =
            [
                .. ReadInvitations(
                    $"SELECT room, inviter FROM room_invitations JOIN rooms ON id = room WHERE invitee = {player} AND length(state) <= {LongestInvitation}")
                    .Select(invite => new MultiplayerReceivedInvite { room = Read(invite.Room), inviter = records.ReadPlayer(invite.Other) }),
            ],
            sentInvites =
            [
                .. ReadInvitations($"SELECT room, invitee FROM room_invitations WHERE inviter = {player}")
                    .Select(invite => new MultiplayerSentInvite { room = Read(invite.Room), invitee = records.ReadPlayer(invite.Other) }),
            ],
        };

        // Find first does what is due in the room and saves it, so even a refresh can write to the
        // database.
        MultiplayerRoom? Read(long id) =>
            records.Find(id) is { } room ? records.ReadChanges(room, known[$"{id}"].FirstOrDefault()) : null;

        // The parameter is a FormattableString so that the values reach the database call
        // separately from the SQL text. With a string, they would already be merged into it.
        List<(long Room, long Other)> ReadInvitations(FormattableString sql) => database.All<(long, long)>(sql);
    }

    public MultiplayerRoomResponse Create(long player, RequestMultiplayerCreateRoom request)
    {
        // The new room's id is the result of Once, because the answer needs it after the block has
        // ended.
        var id = doneRequests.Once(player, request, () =>
        {
            var template = records.GetTemplate(request.roomTemplateName);
            // No pool is passed, so matchmaking can't find this room.
            var room = records.Create(
                template, Utils.ToDictionary(request.initEngineParameters.clientParameters),
                records.GetRules(template).CreateState(template, clock.EpochTimestamp));
            Enter(room.Id, player);
            Invite(room.Id, player, request.invitees);
            Run(player, request, room, request.commands);
            return room.Id;
        });
        return Answer(id);
    }

    public MultiplayerRoomResponse Invite(long player, RequestMultiplayerInviteToRoom request) =>
        Change(player, request, FindOwn(player, request.roomId), room => Invite(room, player, request.invitees));

    /// <summary>Only players who were invited can join a room.</summary>
    public MultiplayerRoomResponse Join(long player, RequestMultiplayerJoinRoom request)
    {
        // The invitation is deleted on joining. Falling back to membership lets a player who is
        // already in the room send the request again.
        var id = FindInvited(player, request.roomId) ?? FindOwn(player, request.roomId);
        return Change(player, request, id, room =>
        {
            // Several players may have invited this one to the same room, so the invitations of
            // all inviters go.
            database.Execute($"DELETE FROM room_invitations WHERE room = {room} AND invitee = {player}");
            Enter(room, player);
        });
    }

    /// <summary>Declining an invitation twice is no error, because clients may send the same request again.</summary>
    public MultiplayerRoomResponse Decline(long player, RequestMultiplayerDeclineRoomInvite request) =>
        FindInvited(player, request.roomId) is { } id
            ? Change(player, request, id, room => database.Execute(
                $"DELETE FROM room_invitations WHERE room = {room} AND inviter = {request.inviterUserId} AND invitee = {player}"))
            : new MultiplayerRoomResponse { room = new MultiplayerRoom { id = request.roomId } };

    /// <summary>
    /// The row is kept and only marked, so the player appears in the room's participant history and
    /// can be let in again by Enter. Commands in the request still run after the mark is set.
    /// </summary>
    public MultiplayerRoomResponse Leave(long player, RequestMultiplayerLeaveRoom request) =>
        Change(player, request, FindOwn(player, request.roomId), room => database.Execute(
            $"UPDATE room_players SET has_left = 1 WHERE room = {room} AND account = {player}"));

    /// <summary>
    /// Membership doesn't change here, as the commands do all the work. The client's cache entry is
    /// passed on, so the answer can leave out commands and state it already has.
    /// </summary>
    public MultiplayerRoomResponse Invoke(long player, RequestMultiplayerInvokeEngineCommands request) =>
        Change(player, request, FindOwn(player, request.roomId), static _ => { }, request.roomCacheEntry);

    /// <summary>
    /// A player who returns gets the old row back. Seats and invitations aren't checked here, so
    /// callers must do that first.
    /// </summary>
    public void Enter(long room, long player) => database.Execute(
        $"INSERT INTO room_players (room, account) VALUES ({room}, {player}) ON CONFLICT DO UPDATE SET has_left = 0");

    public void Run(long player, Request request, Room room, List<EngineCommand>? commands)
    {
        foreach (var command in commands ?? [])
        {
            // A player's states may arrive in the wrong order. A state that was sent before the stored state is ignored. In events, all states are
            // merged instead.
            if (command.command != CommandName.UpdateParticipantState || room.Template.GameType == EventBots.GameType
                || doneRequests.IsLatest(player, request, $"room {room.Id}"))
            {
                records.GetRules(room.Template).Run(room, RoomCommand.Read(player, command));
            }
        }
        // The length is checked after the commands have changed the room in memory, but before
        // Save. If it is too long, the exception keeps these changes from being saved here.
        if (room.GetPartOf(player).Length > LongestPart)
        {
            throw new RefusedException(ServerError.INTERNAL_ERROR, $"A player may add {LongestPart} letters to a room");
        }
        records.Save(room);
    }

    /// <summary>
    /// The caller must have checked that the player may act on this room, because the id is used as
    /// it is.
    /// </summary>
    private MultiplayerRoomResponse Change(
        long player, RoomRequest request, long id, Action<long> change, RoomCacheEntryMultiplayerRequest? known = null)
    {
        doneRequests.Once(player, request, () =>
        {
            // The membership is changed first, and the room is loaded only afterwards for the
            // commands.
            change(id);
            Run(player, request, records.Find(id)!, request.commands);
        });
        return Answer(id, known);
    }

    private MultiplayerRoomResponse Answer(long id, RoomCacheEntryMultiplayerRequest? known = null) =>
        new() { room = records.Read(records.Find(id)!, known) };

    /// <summary>
    /// Text that isn't a number, an unknown room and a room the player has left all give the same
    /// error.
    /// </summary>
    private long FindOwn(long player, string? id) =>
        long.TryParse(id, out var room) && database.Any($"SELECT 1 FROM room_players WHERE room = {room} AND account = {player} AND NOT has_left")
            ? room
            : throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

    /// <summary>
    /// Returns null instead of throwing, because Join then tries the membership and Decline answers
    /// without an error.
    /// </summary>
    private long? FindInvited(long player, string? id) =>
        long.TryParse(id, out var room) && database.Any($"SELECT 1 FROM room_invitations WHERE room = {room} AND invitee = {player}")
            ? room
            : null;

    /// <summary>
    /// Ids that don't qualify are skipped without an error: unknown accounts, bots, the inviter,
    /// players who have blocked the inviter, and anyone with a row in room_players, even if they
    /// have left. A null list invites nobody.
    /// </summary>
    private void Invite(long room, long player, List<long>? invitees) => database.Execute(
        $"""
        INSERT OR IGNORE INTO room_invitations (room, inviter, invitee)
        SELECT {room}, {player}, id FROM accounts
        WHERE id IN (SELECT value FROM json_each({Json.Write(invitees ?? [])})) AND id <> {player} AND bot_rating IS NULL
            AND NOT EXISTS (SELECT 1 FROM blocked_users WHERE account = accounts.id AND blocked = {player})
            AND NOT EXISTS (SELECT 1 FROM room_players WHERE room = {room} AND account = accounts.id)
        """);
}
