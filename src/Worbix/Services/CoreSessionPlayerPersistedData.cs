namespace Worbix.Services;

/// <summary>The player who is logged in on this machine.</summary>
public sealed class CoreSessionPlayerPersistedData
{
    static CoreSessionPlayerPersistedData() => Host.Resetting += static () => Instance = new CoreSessionPlayerPersistedData();

    public static CoreSessionPlayerPersistedData Instance { get; private set; } = new();

    public long GetUserId() => 0;
}
