using System.Collections;

namespace Worbix.Client.Rooms;

/// <summary>Knows when data was last refreshed. The time counts from the start of a refresh, so that a failed one is not repeated at once.</summary>
public abstract class RefreshManager(float refreshIntervalSeconds) : IDisposable
{
    private TimeMark? _lastRefreshTime;

    public float RefreshIntervalSeconds { get; set; } = refreshIntervalSeconds;

    public virtual void UpdateLastRefreshTime() => _lastRefreshTime = TimeMark.Now;

    public virtual bool IsTimeToRefresh() => _lastRefreshTime is not { } last || last.Passed.TotalSeconds >= RefreshIntervalSeconds;

    public abstract bool IsRefreshing();

    public abstract void Dispose();
}

/// <summary>Also keeps the refresh that is under way, for all who ask in the meantime.</summary>
public sealed class PromiseRefreshManager<T>(float refreshIntervalSeconds) : RefreshManager(refreshIntervalSeconds)
{
    private Task<T>? _refreshPromise;

    public override bool IsRefreshing() => _refreshPromise is { IsCompleted: false };

    public Task<T>? GetPromise() => _refreshPromise;

    public Task<T> UpdateLastRefreshTime(Task<T> refreshPromise)
    {
        UpdateLastRefreshTime();
        return _refreshPromise = refreshPromise;
    }

    public override void Dispose() => _refreshPromise = null;
}

/// <summary>Gives what is known already, or fetches it anew when it has aged.</summary>
/// <param name="refreshIntervalSeconds">How long data is good enough.</param>
/// <param name="tag">What the data is called in messages.</param>
public class CacheManager<T>(float refreshIntervalSeconds, string tag) : IDisposable
    where T : class
{
    public const float DefaultRefreshInterval = 10;

    private readonly PromiseRefreshManager<T> _promiseRefreshManager = new(refreshIntervalSeconds);

    public CacheManager(string tag)
        : this(DefaultRefreshInterval, tag)
    {
    }

    public float RefreshIntervalSeconds
    {
        get => _promiseRefreshManager.RefreshIntervalSeconds;
        set => _promiseRefreshManager.RefreshIntervalSeconds = value;
    }

    public bool IsTimeToRefresh => _promiseRefreshManager.IsTimeToRefresh();

    /// <param name="refreshPromise">Fetches the data; null when only what is known will do.</param>
    /// <param name="getCached">Gives what is known.</param>
    /// <param name="updateCache">Keeps what was fetched, unless it is nothing.</param>
    /// <param name="forceRefresh">Fetch, however young the known data is.</param>
    public Task<T> Get(Func<Task<T>>? refreshPromise, Func<T?>? getCached, Action<T>? updateCache, bool forceRefresh = false)
    {
        if (_promiseRefreshManager.IsRefreshing())
        {
            return _promiseRefreshManager.GetPromise()!;
        }

        var cached = getCached?.Invoke();
        if (refreshPromise != null && (forceRefresh || !IsValidCache(cached) || IsTimeToRefresh))
        {
            return _promiseRefreshManager.UpdateLastRefreshTime(Refresh(refreshPromise, updateCache));
        }
        return IsValidCache(cached)
            ? Task.FromResult(cached!)
            : Task.FromException<T>(new InvalidOperationException($"{tag} - The refreshPromise is null and there's no cached data"));
    }

    /// <summary>Nothing and an empty list are not worth keeping.</summary>
    public bool IsValidCache(T? cached) => cached is ICollection collection ? collection.Count > 0 : cached != null;

    public void Dispose()
    {
        _promiseRefreshManager.Dispose();
        GC.SuppressFinalize(this);
    }

    private async Task<T> Refresh(Func<Task<T>> refresh, Action<T>? updateCache)
    {
        try
        {
            var data = await refresh();
            if (IsValidCache(data))
            {
                updateCache?.Invoke(data);
            }
            return data;
        }
        finally
        {
            Log.Info($"{tag} - Finished refreshing");
        }
    }
}

/// <summary>Keeps the data in a record that outlives the program.</summary>
public sealed class PersistenceCacheManager<T>(float refreshIntervalSeconds, string tag) : CacheManager<T>(refreshIntervalSeconds, tag)
    where T : class, new()
{
    public PersistenceCacheManager(string tag)
        : this(DefaultRefreshInterval, tag)
    {
    }

    public Task<T> Get(Func<Task<T>>? refreshPromise, SkylancePersistedData<T> persistedData, bool forceRefresh = false) =>
        Get(refreshPromise, persistedData.Get, persistedData.Set, forceRefresh);
}
