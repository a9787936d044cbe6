namespace Worbix.Services;

/// <summary>The player who is logged in on this machine.</summary>
public sealed class CoreSessionPlayerPersistedData
{
    static CoreSessionPlayerPersistedData() => Host.Resetting += static () => Instance = new CoreSessionPlayerPersistedData();

    public static CoreSessionPlayerPersistedData Instance { get; private set; } = new();

    /// <summary>Null until somebody has logged in.</summary>
    public WorbixSessionUser? Player { get; set; }

    /// <summary>0 when there is no player.</summary>
    public long GetUserId() => Player?.userId ?? 0;

    public UserProgress? GetUserProgressRequestObject() => Player?.userProgress;
}
