using Newtonsoft.Json;

namespace Worbix.Wire;

public abstract class MatchmakingRequest : Request<MatchmakingResponse>
{
    public string? matchmakerTemplateName { get; set; }
    public MatchmakerParameters? matchmakerParameters { get; set; }
}

/// <summary>A request to one room, with commands to run in it.</summary>
public abstract class RoomRequest : Request<MultiplayerRoomResponse>
{
    public string? roomId { get; set; }
    public List<EngineCommand>? commands { get; set; }
}

[API("multiplayer/startMatchmaking", queueId = "multiplayer", persisted = true, allowDuplicate = false)]
public sealed class RequestStartMatchmaking : MatchmakingRequest;

/// <summary>Requests the progress of the search for opponents.</summary>
[API("multiplayer/peekMatchmaking", queueId = "multiplayer", persisted = true, allowDuplicate = false)]
public sealed class RequestPeekMatchmaking : MatchmakingRequest;

/// <summary>Requests all rooms and invitations. The request contains the versions that the client already has.</summary>
[API("multiplayer/refresh", isLong = true, queueId = "multiplayer", allowDuplicate = false, isRefresh = true, isShown = true)]
public sealed class RequestMultiplayerRefresh : CacheableRequest<MultiplayerRefreshResponse>
{
    public List<RoomCacheEntryMultiplayerRequest> roomCacheEntries { get; set; } = [];
}

[API("multiplayer/invokeEngineCommands", queueId = "multiplayer", persisted = true)]
public sealed class RequestMultiplayerInvokeEngineCommands : RoomRequest
{
    public RoomCacheEntryMultiplayerRequest? roomCacheEntry { get; set; }
}

[API("multiplayer/createRoom", queueId = "multiplayer", persisted = true, allowDuplicate = false)]
public sealed class RequestMultiplayerCreateRoom : Request<MultiplayerRoomResponse>
{
    public string? roomTemplateName { get; set; }
    public List<long>? invitees { get; set; }
    public InitEngineParameters initEngineParameters { get; set; } = new();
    public List<EngineCommand>? commands { get; set; }
    public bool matchAlreadyInvited { get; set; }
}

[API("multiplayer/inviteToRoom", queueId = "multiplayer", persisted = true, allowDuplicate = false)]
public sealed class RequestMultiplayerInviteToRoom : RoomRequest
{
    public List<long>? invitees { get; set; }
}

[API("multiplayer/declineRoomInvite", queueId = "multiplayer", persisted = true, allowDuplicate = false)]
public sealed class RequestMultiplayerDeclineRoomInvite : RoomRequest
{
    public long inviterUserId { get; set; }
}

[API("multiplayer/joinRoom", queueId = "multiplayer", persisted = true, allowDuplicate = false)]
public sealed class RequestMultiplayerJoinRoom : RoomRequest;

[API("multiplayer/leaveRoom", queueId = "multiplayer", persisted = true, allowDuplicate = false)]
public sealed class RequestMultiplayerLeaveRoom : RoomRequest;

public sealed class MatchmakerParameters
{
    public List<KeyValue>? clientParameters { get; set; }

    /// <summary>The commands to run in the room that the search finds.</summary>
    public List<EngineCommand>? commands { get; set; }
}

public sealed class InitEngineParameters
{
    public List<KeyValue>? clientParameters { get; set; }
}

/// <summary>A command for the game in a room.</summary>
public sealed class EngineCommand
{
    /// <summary>The command's values as a JSON object. Null when there are none.</summary>
    [JsonProperty("dictionaryPayload")]
    public string? genericPayload { get; set; }

    /// <summary>The command's bytes as Base64. Null when there are none.</summary>
    [JsonProperty("bytePayload")]
    public string? payload { get; set; }

    public string? command { get; set; }
}

/// <summary>The version of a room's state that the client already has. So the server only sends the changes.</summary>
public sealed class RoomCacheEntryMultiplayerRequest : CachedResponse
{
    public string? roomId { get; set; }
    public List<UserIdTimeStampPair>? cachedParticipants { get; set; }
    public GameDataCacheTimestamps? gameDataCacheTimestamps { get; set; }

    public override object? CacheIdentifier => roomId;
}

public sealed class UserIdTimeStampPair(long userId, long timestamp)
{
    public long userId { get; set; } = userId;
    public long timestamp { get; set; } = timestamp;

    public override string ToString() => $"userId: {userId}, timestamp: {timestamp}";
}

public sealed class GameDataCacheTimestamps
{
    public long gameStateUpdatedTimestamp { get; set; }
    public long latestCommandInvocationTimestamp { get; set; }
}
