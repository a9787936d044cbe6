/*
 * Brings the cached rooms up to date and turns the server's answer into a new
 * CurrentRefreshResult. Refresh describes each cached room to the server, Take brings the cache in
 * line with the answer, and then the callback is told before the subscribers of
 * OnNewRefreshResult. On an error, only the callback is told, and the snapshot and its predictions
 * stay as they are.
 */
namespace Worbix.Client.Rooms;

/// <summary>To refresh its rooms, the client sends the server the version of its copy of each room. The server answers with the changes.</summary>
public sealed partial class MultiplayerMethods
{
    public void Refresh(Action<TessaryResult<RefreshResult>>? callback = null)
    {
        var entries = GetCachedResponse().GetAllRooms().OfType<MultiplayerRoom>().Select(CreateCacheEntry).ToList();
        QueueExecutor.QueueRequest(new RequestMultiplayerRefresh { roomCacheEntries = entries }, (answer, error) =>
        {
            if (error != null)
            {
                callback?.Invoke(TessaryResult<RefreshResult>.CreateWithError(error));
                return;
            }
            var current = CurrentRefreshResult = new RefreshResult(Take(answer!, entries));
            Guard.Raise(callback, TessaryResult<RefreshResult>.CreateWithResult(current));
            Guard.Raise(OnNewRefreshResult, current);
        });
    }

    private static RoomCacheEntryMultiplayerRequest CreateCacheEntry(MultiplayerRoom room) => new()
    {
        roomId = room.id,
        cacheKey = room.cacheKey,
        cacheTimestamp = room.cacheTimestamp,
        cachedParticipants =
            room.participants?.ConvertAll(static participant => new UserIdTimeStampPair(participant.userId, participant.timestamp)) ?? [],
        gameDataCacheTimestamps = new GameDataCacheTimestamps
        {
            gameStateUpdatedTimestamp = room.gameStateUpdatedTimestamp,
            latestCommandInvocationTimestamp = room.latestCommandInvocationTimestamp,
        },
    };

    /// <summary>
    /// The new response inside the call only supplies the cache key. If nothing is cached, the
    /// result is an empty response, so callers need no null check.
    /// </summary>
    private MultiplayerRefreshResponse GetCachedResponse() =>
        TessaryCache.GetCacheEntry<MultiplayerRefreshResponse>(new MultiplayerRefreshResponse().CacheIdentifier) ?? new();

    private MultiplayerRefreshResponse Take(MultiplayerRefreshResponse answer, List<RoomCacheEntryMultiplayerRequest> entries)
    {
        if (!answer.IsCacheOk())
        {
            var told = answer.GetAllRooms().Select(static room => room?.cacheKey).ToHashSet();
            // A room that was asked about but is missing from the answer is dropped. If the client
            // listed A and B and the answer names only B, the entry of A is cleared.
            foreach (var gone in entries.Where(entry => !told.Contains(entry.cacheKey)))
            {
                TessaryCache.ClearCacheEntry<MultiplayerRoom>(gone.cacheKey);
            }
            // Must come before DoCache, because the players are taken from the previously cached
            // response, which the answer then replaces.
            RoomParticipantMergeHelper.MergeLocallyCachedPlayersIntoResult(GetCachedResponse(), answer);
        }
        return TessaryCache.DoCache(answer) ?? new();
    }
}
