/*
 * Describes a receiver for messages, exceptions, a user id and custom keys.
 */
namespace Worbix.Client;

public interface ICrashReports
{
    void Log(string message);

    void Record(Exception exception);

    void SetUserId(string userId);

    void SetCustomKey(string key, string value);
}
