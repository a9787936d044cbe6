namespace Worbix.Client;

/// <summary>Receives the faults that the player never sees.</summary>
public interface ICrashReports
{
    void Log(string message);

    void Record(Exception exception);

    void SetUserId(string userId);

    void SetCustomKey(string key, string value);
}
