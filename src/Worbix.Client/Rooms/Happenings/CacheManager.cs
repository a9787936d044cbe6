using System.Collections;

namespace Worbix.Client.Rooms;

/// <summary>Decides when data must be refreshed. The time is counted from the start of the last refresh, even if this refresh has failed.</summary>
public abstract class RefreshManager(float refreshIntervalSeconds) : IDisposable
{
    private TimeMark? _lastRefreshTime;

    public float RefreshIntervalSeconds { get; set; } = refreshIntervalSeconds;

    public virtual void UpdateLastRefreshTime() => _lastRefreshTime = TimeMark.Now;

    public virtual bool IsTimeToRefresh() => _lastRefreshTime is not { } last || last.Passed.TotalSeconds >= RefreshIntervalSeconds;

    public abstract bool IsRefreshing();

    public abstract void Dispose();
}

/// <summary>Decides when data must be refreshed, and stores the task of the running refresh. So several callers can await the same task.</summary>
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

/// <summary>Returns the cached data. If the data is too old, it is requested again.</summary>
/// <param name="refreshIntervalSeconds">The number of seconds after which the data is too old.</param>
/// <param name="tag">The name of the data in the log.</param>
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

    /// <param name="refreshPromise">Requests the data. If this is null, only the cached data is used.</param>
    /// <param name="getCached">Returns the cached data.</param>
    /// <param name="updateCache">Stores the new data. Called only if the data isn't empty.</param>
    /// <param name="forceRefresh">True to request the data even if the cached data isn't too old.</param>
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

    /// <summary>False if the data is null or an empty list. Such data isn't stored.</summary>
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

/// <summary>Stores the data in a file, so that it is also available after a restart.</summary>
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
