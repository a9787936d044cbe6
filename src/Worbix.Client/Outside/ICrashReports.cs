namespace Worbix.Client;

/// <summary>Where faults go that the player never sees.</summary>
public interface ICrashReports
{
    void Log(string message);

    void Record(Exception exception);

    void SetUserId(string userId);

    void SetCustomKey(string key, string value);
}
