namespace Worbix.Client.Rooms;

/// <summary>The server is told what the client knows of each room, and answers with what has changed.</summary>
public sealed partial class MultiplayerMethods
{
    /// <summary>Who else waits for the refresh that is on its way; null when there is none, or when rooms have changed since.</summary>
    private List<Action<TessaryResult<RefreshResult>>?>? _refreshCallbacks;

    /// <summary>Several screens may ask at the same time: the server is asked once, and all are told.</summary>
    public void Refresh(Action<TessaryResult<RefreshResult>>? callback = null)
    {
        if (_refreshCallbacks != null)
        {
            _refreshCallbacks.Add(callback);
            return;
        }

        var callbacks = _refreshCallbacks = [callback];
        var entries = GetCachedResponse().GetAllRooms().OfType<MultiplayerRoom>().Select(CreateCacheEntry).ToList();
        QueueExecutor.QueueRequest(new RequestMultiplayerRefresh { roomCacheEntries = entries }, (answer, error) =>
        {
            if (_refreshCallbacks == callbacks)
            {
                _refreshCallbacks = null;
            }
            else if (error is null && CanDoPredictions())
            {
                // The player has done something in a room since, which this answer doesn't know yet.
                callbacks.ForEach(Refresh);
                return;
            }
            if (error is null)
            {
                CurrentRefreshResult = new RefreshResult(Take(answer ?? new(), entries));
            }

            var current = CurrentRefreshResult;
            foreach (var waiting in callbacks)
            {
                Guard.Run(waiting, waiting => waiting?.Invoke(error is null
                    ? TessaryResult<RefreshResult>.CreateWithResult(current)
                    : TessaryResult<RefreshResult>.CreateWithError(error)));
            }
            if (error is null)
            {
                Guard.Raise(OnNewRefreshResult, current);
            }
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

    private MultiplayerRefreshResponse GetCachedResponse() =>
        TessaryCache.GetCacheEntry<MultiplayerRefreshResponse>(new MultiplayerRefreshResponse().CacheIdentifier) ?? new();

    private MultiplayerRefreshResponse Take(MultiplayerRefreshResponse answer, List<RoomCacheEntryMultiplayerRequest> entries)
    {
        if (!answer.IsCacheOk())
        {
            var told = answer.GetAllRooms().Select(static room => room?.cacheKey).ToHashSet();
            foreach (var gone in entries.Where(entry => !told.Contains(entry.cacheKey)))
            {
                TessaryCache.ClearCacheEntry<MultiplayerRoom>(gone.cacheKey);
            }
            RoomParticipantMergeHelper.MergeLocallyCachedPlayersIntoResult(GetCachedResponse(), answer);
        }
        return TessaryCache.DoCache(answer) ?? new();
    }
}
