namespace Worbix.Client.Rooms;

/// <summary>Gives access to the happenings of today and tomorrow: events, products and messages that the server offers for a limited time.</summary>
public sealed class HappeningsMethods : SkylanceMethods<HappeningsRequests>
{
    private const string Tag = "Happenings";

    private readonly PersistenceCacheManager<List<HappeningData>> _cacheManager = new(refreshIntervalSeconds: 20, Tag);

    static HappeningsMethods() => Host.Resetting += static () => OnUpdated = null;

    /// <summary>Raised when a new list has arrived from the server.</summary>
    public static event Action<List<HappeningData>>? OnUpdated;

    public TimeSpan SearchDuration { get; init; } = TimeSpan.FromDays(2);

    public HappeningsPersistedData PersistedData { get; } = new();

    public override void OnLogin(LoginResult loginResult) => TryRefreshData();

    public override void TryRefreshData() => RequestListHappenings().LogFailure();

    public override Task OnDateChanged() => RequestListHappenings();

    public override void OnLogout(bool clearPersistence)
    {
        if (clearPersistence)
        {
            PersistedData.ClearMemory();
        }
    }

    public Task<List<HappeningData>> RequestListHappenings() => RequestListHappenings(WallClock.Today, SearchDuration, forceRefresh: false);

    public async Task<List<HappeningData>> RequestListHappenings(DateTime searchStart, TimeSpan searchDuration, bool forceRefresh)
    {
        var isTimeToRefresh = _cacheManager.IsTimeToRefresh;
        var happenings = await _cacheManager.Get(() => Fetch(searchStart, searchDuration), PersistedData, forceRefresh);
        if (isTimeToRefresh)
        {
            OnUpdated?.Invoke(happenings);
        }
        return happenings;
    }

    private async Task<List<HappeningData>> Fetch(DateTime searchStart, TimeSpan searchDuration) =>
        (await Requests.ListHappenings(searchStart, searchDuration)).instances?.ConvertAll(static instance => new HappeningData(instance)) ?? [];
}

public sealed class HappeningsPersistedData() : SkylancePersistedData<List<HappeningData>>("happenings");

public sealed class HappeningsRequests(QueueExecutor queueExecutor, Client.Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <param name="searchStart">The start of the period in which happenings are searched, in the player's time zone.</param>
    /// <param name="searchDuration">The length of the searched period.</param>
    public Task<HappeningsResponses> ListHappenings(DateTime searchStart, TimeSpan searchDuration) =>
        Send(new Worbix.Wire.HappeningsRequests.ListHappeningsRequest
        {
            SearchStartEpochSecondsClientTimeZone = (long)(searchStart - DateTimeUtils.UnixLocalEpoch).TotalSeconds,
            ClientTimeZoneId = Utils.GetTimeZoneId(),
            SearchDurationSeconds = (long)searchDuration.TotalSeconds,
        });
}
