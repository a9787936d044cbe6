using System.Security.Cryptography;
using System.Text;
using Worbix.Server.Players;
using Worbix.Wire.Games;
using Worbix.Wire.Rooms;

namespace Worbix.Server.Rooms;

/// <summary>Stores rooms, and puts them into the form that clients get.</summary>
internal sealed class RoomRecords(
    Database database, TimeProvider clock, PlayerRecords players, Dictionary<string, RoomTemplate> templates, Dictionary<string, GameRules> rules)
{
    public RoomTemplate GetTemplate(string? name) =>
        templates.GetValueOrDefault(name ?? "") ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

    public GameRules GetRules(RoomTemplate template) => rules[template.GameType];

    /// <param name="template">The kind of room.</param>
    /// <param name="parameters">Sent by the player who opens the room.</param>
    /// <param name="initialState">The state with which the room's game begins.</param>
    /// <param name="pool">Players with the same pool get the same room. Null for a room that players can only join by invitation.</param>
    /// <param name="seats">How many players the room can take.</param>
    public Room Create(RoomTemplate template, Dictionary<string, string?>? parameters, object initialState, string? pool = null, int seats = 0)
    {
        var state = new MutableMultiplayerGameState(new JsonMultiplayerGameState())
        {
            GameMetadata = new CommonGameMetadata
            {
                ClientParameters = new DictionaryParameters(parameters),
                ServerParameters = new DictionaryParameters(template.Rounds == 0 ? [] : new() { ["maxRounds"] = $"{template.Rounds}" }),
            },
        };
        state.MutableGenericState.SetPayload(initialState);
        var id = database.Insert(
            $"""
            INSERT INTO rooms (template, pool, seats, state, created, changed)
            VALUES ({template.Name}, {pool}, {seats}, {new JsonMultiplayerGameState(state).ToJson()}, {clock.EpochTimestamp}, {clock.EpochTimestamp})
            """);
        return Find(id)!;
    }

    /// <summary>Finds a room. Things that have become due happen first, such as the end of an event. Null when there is no such room.</summary>
    public Room? Find(long id)
    {
        var stored = database.First<StoredRoom>(
            $"""
            SELECT id, template, state, pool IS NOT NULL AS is_public, created, changed, latest_command, finished AS is_finished
            FROM rooms WHERE id = {id}
            """);
        if (stored is null || !templates.TryGetValue(stored.Template, out var template))
        {
            return null;
        }

        var room = new Room(stored, template, clock.EpochTimestamp);
        GetRules(template).MoveOn(room);
        return Save(room);
    }

    /// <summary>Stores what has changed.</summary>
    /// <returns>The room as it is stored now.</returns>
    public Room Save(Room room)
    {
        if (room.Changed == room.Stored.Changed && room.LatestCommand == room.Stored.LatestCommand)
        {
            return room;
        }

        var stored = room.Stored with
        {
            State = new JsonMultiplayerGameState(room.State).ToJson(),
            Changed = room.Changed,
            LatestCommand = room.LatestCommand,
            IsFinished = room.IsFinished,
        };
        database.Execute(
            $"""
            UPDATE rooms SET state = {stored.State}, changed = {stored.Changed}, latest_command = {stored.LatestCommand}, finished = {stored.IsFinished}
            WHERE id = {stored.Id}
            """);
        return new Room(stored, room.Template, room.Now);
    }

    public MultiplayerRoomParticipant ReadPlayer(long player) => ReadPlayer(players.Read(player));

    /// <summary>Reads all data of the room, except for the part of the game's state that the client already has.</summary>
    public MultiplayerRoom Read(Room room, RoomCacheEntryMultiplayerRequest? known = null)
    {
        // With equal scores, clients give the better place to whoever comes first here. So people come before bots.
        var members = database.All<(long Id, bool HasLeft)>(
            $"""
            SELECT account, has_left FROM room_players JOIN accounts ON id = account
            WHERE room = {room.Id} ORDER BY bot_rating IS NOT NULL, room_players.rowid
            """);
        var records = players.Read(members.Select(member => member.Id)).ToDictionary(user => user.userId, ReadPlayer);
        var md5 = GetDigest(room.Stored.State);
        var record = new MultiplayerRoom
        {
            id = $"{room.Id}",
            type = room.Template.Name,
            roomStatus = room.IsFinished ? "finished" : "running",
            visibility = room.Stored.IsPublic ? "public" : "private",
            lastUpdatedInUtc = Math.Max(room.Changed, room.LatestCommand),
            createdInUtc = room.Stored.Created,
            participants = [.. members.Where(member => !member.HasLeft).Select(member => records[member.Id])],
            participantHistory = [.. members.Where(member => member.HasLeft).Select(member => records[member.Id])],
            gameId = $"{room.Id}",
            gameType = room.Template.GameType,
            gameState = new MultiplayerGameState { json = GetChanges(room, known?.gameDataCacheTimestamps), md5Hex = md5 },
            gameStateUpdatedTimestamp = room.Changed,
            latestCommandInvocationTimestamp = room.LatestCommand,
            cacheKey = $"{room.Id}",
        };
        record.cacheTimestamp = GetDigest(Json.Write(new
        {
            md5,
            record.roomStatus,
            present = record.participants.ConvertAll(member => member.timestamp),
            left = record.participantHistory.ConvertAll(member => member.userId),
        }));
        return record;
    }

    /// <summary>Reads a room for a client that may already have a copy. What hasn't changed since that copy is left out.</summary>
    public MultiplayerRoom ReadChanges(Room room, RoomCacheEntryMultiplayerRequest? known)
    {
        var record = Read(room, known);
        if (known is null)
        {
            return record;
        }
        if (known.cacheTimestamp == record.cacheTimestamp)
        {
            return new MultiplayerRoom { id = record.id, cacheKey = record.cacheKey, status = "CACHE_OK" };
        }

        // If any player's data has changed, the list contains all players, because the client would put the others at its end.
        var versions = (known.cachedParticipants ?? []).Select(participant => (participant.userId, participant.timestamp)).ToHashSet();
        if (record.participants!.TrueForAll(participant => versions.Contains((participant.userId, participant.timestamp))))
        {
            record.participants = [];
        }
        return record;
    }

    private static string GetChanges(Room room, GameDataCacheTimestamps? known)
    {
        if (known is null)
        {
            return room.Stored.State;
        }

        var news = new JsonMultiplayerGameState(room.State)
        {
            CommandInvocationStack = new ListCommandInvocationStack(
                room.State.CommandInvocationStack.TotalInvocations,
                [
                    .. room.State.CommandInvocationStack.EnumeratorFromTheBeginning()
                        .Where(done => done.UtcTimeInMilliSeconds > known.latestCommandInvocationTimestamp),
                ]),
        };
        if (room.Changed == known.gameStateUpdatedTimestamp)
        {
            (news.GenericState, news.State) = (new DictionaryGenericPayload(), new ByteArrayPayload());
            news.ParticipantStates = new DictionaryParticipantStates();
        }
        return news.ToJson();
    }

    private static MultiplayerRoomParticipant ReadPlayer(WorbixUser user)
    {
        var participant = new MultiplayerRoomParticipant
        {
            userId = user.userId,
            username = user.username,
            usernameForTag = user.userNameForTag,
            usernameDigitTag = user.userNameDigitTag,
            avatarId = user.avatarId2,
            avatarUrl = user.applicationAvatarUrl,
            publicReadState = user.publicClientReadState,
            publicWriteState = user.publicClientReadWriteState,
            metadata = [new("userLevel", $"{user.userProgress?.userExperienceLevel ?? 0}"), new("avatarId", $"{user.avatarId}")],
        };

        // The timestamp is a digest instead of a time. So equal records have equal timestamps.
        participant.timestamp = Convert.ToInt64(GetDigest(Json.Write(participant))[..15], 16);
        return participant;
    }

    private static string GetDigest(string text) => Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
