/*
 * Carries the server's answers about matchmaking and rooms, together with the rooms, participants
 * and invitations inside them. A refresh answer holds rooms in three places: its own list, the
 * received invitations and the sent ones. ExtraCache passes the rooms from all three through the
 * response cache and stores what comes back, while GetAllRooms gathers the same three into one
 * list. A new field that holds rooms therefore has to be added to both methods.
 */
namespace Worbix.Wire;

public sealed class MatchmakingResponse : Response
{
    public string? roomId { get; set; }
    public string? matchId { get; set; }
    public List<Match>? updatedMatches { get; set; }
    public List<MultiplayerRoom>? updatedRooms { get; set; }
}

public sealed class Match
{
    public string? id { get; set; }
    public string? status { get; set; }
    public string? matchmakerName { get; set; }
}

public sealed class MultiplayerRoomResponse : Response
{
    public MultiplayerRoom? room { get; set; }
}

/// <summary>All rooms of the player, and all rooms to which they are invited.</summary>
public sealed class MultiplayerRefreshResponse : CachedResponse
{
    public List<MultiplayerRoom?>? rooms { get; set; }
    public List<MultiplayerReceivedInvite>? receivedInvites { get; set; }
    public List<MultiplayerSentInvite>? sentInvites { get; set; }

    /// <summary>
    /// The same text for every instance, so refresh answers share one identity, whereas rooms are
    /// told apart by their id.
    /// </summary>
    public override object CacheIdentifier => "MultiplayerRefreshResponse";

    /// <summary>
    /// Builds a new list on each call, in the order own rooms, sent invitations, received
    /// invitations. A missing source list counts as empty, but null rooms are kept and repeats
    /// aren't removed: rooms [A, null] and one sent invitation to A give [A, null, A].
    /// </summary>
    public List<MultiplayerRoom?> GetAllRooms() =>
    [
        .. rooms ?? [],
        .. sentInvites?.Select(invite => invite.room) ?? [],
        .. receivedInvites?.Select(invite => invite.room) ?? [],
    ];

    /// <summary>
    /// Changes this answer in place: each room is replaced by the object that the cache returns for
    /// it. References taken from the lists before this call may therefore point to other objects
    /// than those taken after it.
    /// </summary>
    public override void ExtraCache(IResponseCache cache)
    {
        // An index is needed because the elements themselves are replaced, which a foreach over
        // the list doesn't allow. If rooms is null, the comparison with null is false and the loop
        // is skipped.
        for (var i = 0; i < rooms?.Count; i++)
        {
            rooms[i] = Cache(rooms[i]);
        }
        foreach (var invite in receivedInvites ?? [])
        {
            invite.room = Cache(invite.room);
        }
        foreach (var invite in sentInvites ?? [])
        {
            invite.room = Cache(invite.room);
        }

        // A null room stays null and never reaches the cache, since an entry or an invitation may
        // lack its room.
        MultiplayerRoom? Cache(MultiplayerRoom? room) => room is null ? null : cache.DoCache(room);
    }
}

public sealed class MultiplayerRoom : CachedResponse
{
    public string? id { get; set; }
    public string? type { get; set; }
    public string? roomStatus { get; set; }
    public string? visibility { get; set; }
    public long lastUpdatedInUtc { get; set; }
    public long createdInUtc { get; set; }
    public List<MultiplayerRoomParticipant>? participants { get; set; }

    /// <summary>The participants who have left the room.</summary>
    public List<MultiplayerRoomParticipant>? participantHistory { get; set; }

    public string? gameId { get; set; }
    public string? gameType { get; set; }
    public MultiplayerGameState? gameState { get; set; }
    public long gameStateUpdatedTimestamp { get; set; }
    public long latestCommandInvocationTimestamp { get; set; }
    public long? chatThreadId { get; set; }

    public override object? CacheIdentifier => id;

    public override string ToString() =>
        $"[MultiplayerRoom] id:{id} type:{type} roomStatus:{roomStatus} participants:{participants?.Count.ToString() ?? "NULL"}, "
        + $"gameState:{gameState?.ToString() ?? "NULL"}";
}

/// <summary>A player in a room. Two records are equal when they show the same player in the same state, even at different times.</summary>
public sealed class MultiplayerRoomParticipant : IEquatable<MultiplayerRoomParticipant>
{
    public long userId { get; set; }
    public string? username { get; set; }
    public string? usernameForTag { get; set; }
    public string? usernameDigitTag { get; set; }
    public int avatarId { get; set; }
    public string? avatarUrl { get; set; }
    public string? publicReadState { get; set; }
    public string? publicWriteState { get; set; }
    public List<KeyValue>? metadata { get; set; }
    public long timestamp { get; set; }

    /// <summary>
    /// The one place that decides which fields count for equality and hashing. The timestamp is
    /// left out, so two records of userId 7 without metadata that differ only in timestamp, 100 and
    /// 200, are equal.
    /// </summary>
    private (long, string?, string?, string?, int, string?, string?, string?, object?) Identity =>
        (userId, username, usernameForTag, usernameDigitTag, avatarId, avatarUrl, publicReadState, publicWriteState, metadata);

    public bool Equals(MultiplayerRoomParticipant? other) => other != null && Identity.Equals(other.Identity);

    /// <summary>
    /// An object of another type becomes null in the cast and so compares as unequal instead of
    /// throwing.
    /// </summary>
    public override bool Equals(object? obj) => Equals(obj as MultiplayerRoomParticipant);

    /// <summary>
    /// Uses the same tuple as Equals, so equal records have equal hashes. The properties can be
    /// set, so changing one while the record is in a hash set or is a dictionary key makes it
    /// impossible to find there.
    /// </summary>
    public override int GetHashCode() => Identity.GetHashCode();

    public override string ToString() => $"[MultiplayerRoomParticipant] userId:{userId} userName:{username}";
}

public sealed class MultiplayerGameState
{
    public string? json { get; set; }

    /// <summary>A digest of the state. Equal states have equal digests.</summary>
    public string? md5Hex { get; set; }

    public override string ToString() => $"[MultiplayerGameState] json:{json} md5Hex:{md5Hex}";
}

public sealed class MultiplayerReceivedInvite
{
    public MultiplayerRoom? room { get; set; }
    public MultiplayerRoomParticipant? inviter { get; set; }

    public override string ToString() => $"[MultiplayerReceivedInvite] inviter:{inviter}, room:{room}";
}

public sealed class MultiplayerSentInvite
{
    public MultiplayerRoom? room { get; set; }
    public MultiplayerRoomParticipant? invitee { get; set; }

    public override string ToString() => $"[MultiplayerSentInvite] invitee:{invitee} room:{room} ";
}
