/*
 * Translates the refresh response between its full form and its cached form. Serialize reduces
 * each room to its id, key and timestamp, and Deserialize uses the id to fetch the full room from
 * the cache. Both share Convert, which also handles the rooms inside invitations. If a room's own
 * entry is gone, the room and its invitations drop out of the result.
 */
namespace Worbix.Client.Rooms;

/// <summary>Stores only the keys of the rooms, because the cache contains each room as a separate entry.</summary>
public sealed class MultiplayerRefreshResponseCacheSerializer : ICacheSerializerV2<MultiplayerRefreshResponse, MultiplayerRefreshResponse>
{
    /// <summary>
    /// The id also serves as the cache key, which matches the lookup by id in Deserialize.
    /// </summary>
    public MultiplayerRefreshResponse Serialize(MultiplayerRefreshResponse value, TessaryCache cache) => Convert(value, static room =>
        new MultiplayerRoom { id = room.id, cacheKey = room.id, cacheTimestamp = room.cacheTimestamp });

    public MultiplayerRefreshResponse Deserialize(MultiplayerRefreshResponse? stored, TessaryCache cache) =>
        Convert(stored ?? new(), room => cache.GetCacheEntry<MultiplayerRoom>(room.id));

    /// <summary>Replaces each room with the result of <paramref name="convert"/>. If the result is null, the room is left out.</summary>
    private static MultiplayerRefreshResponse Convert(MultiplayerRefreshResponse response, Func<MultiplayerRoom, MultiplayerRoom?> convert)
    {
        // Builds a new response instead of changing the given one, whose rooms may still be in use
        // after they are stored.
        return new MultiplayerRefreshResponse
        {
            status = response.status,
            cacheKey = response.cacheKey,
            cacheTimestamp = response.cacheTimestamp,
            rooms = [.. (response.rooms ?? []).Select(ConvertRoom).Where(static room => room != null)],
            receivedInvites =
            [
                .. (response.receivedInvites ?? [])
                    .Select(invite => new MultiplayerReceivedInvite { room = ConvertRoom(invite.room), inviter = invite.inviter })
                    .Where(static invite => invite.room != null),
            ],
            sentInvites =
            [
                .. (response.sentInvites ?? [])
                    .Select(invite => new MultiplayerSentInvite { room = ConvertRoom(invite.room), invitee = invite.invitee })
                    .Where(static invite => invite.room != null),
            ],
        };

        // Lets convert assume a room; a null room is removed by the filters above.
        MultiplayerRoom? ConvertRoom(MultiplayerRoom? room) => room is null ? null : convert(room);
    }
}
