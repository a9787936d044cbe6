namespace Worbix.Client;

/// <summary>Receives reports of faults in the program.</summary>
public interface ICrashReports
{
    void Log(string message);

    void Record(Exception exception);

    void SetUserId(string userId);

    void SetCustomKey(string key, string value);
}
