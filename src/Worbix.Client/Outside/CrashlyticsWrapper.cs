/*
 * Buffers crash report data until a service is set, then forwards calls directly to it.
 * ListenForInit registers Init with FirebaseAppWrapper, and Init replays the buffered data into
 * Outside.CrashReports before it stores that object in _service. From then on, the null test of
 * _service in the forwarding methods chooses the direct path. When Host raises Resetting, the
 * buffers and _service are cleared, and calls are buffered again until the next Init.
 */
namespace Worbix.Client;

/// <summary>Passes log messages and exceptions to the crash report service. If it isn't ready yet, they are sent later, in the same order.</summary>
public static class CrashlyticsWrapper
{
    /// <summary>Only the newest entries are kept, because the crash report service may never become ready.</summary>
    private const int LongestQueue = 200;

    private static readonly Queue<string> LogQueue = [];
    private static readonly Queue<Exception> ExceptionQueue = [];
    /// <summary>
    /// Holds only the last value for a key, which is all that CrashLog would keep as well.
    /// </summary>
    private static readonly Dictionary<string, string> CustomKeysQueue = [];
    private static string _tempUserId = "";
    private static CrashLog? _service;

    static CrashlyticsWrapper() => Host.Resetting += Reset;

    public static bool IsAvailable => _service is not null;

    public static void Log(string message)
    {
        if (_service is { } service)
        {
            service.Log(message);
        }
        else
        {
            Keep(LogQueue, message);
        }
    }

    public static void LogException(Exception exception)
    {
        if (_service is { } service)
        {
            service.Record(exception);
        }
        else
        {
            Keep(ExceptionQueue, exception);
        }
    }

    public static void SetUserId(long userId) => SetUserId(userId.ToString());

    public static void SetUserId(string userId)
    {
        if (_service is { } service)
        {
            service.SetUserId(userId);
        }
        else
        {
            _tempUserId = userId;
        }
    }

    public static void SetCustomKey(string key, string value)
    {
        if (_service is { } service)
        {
            service.SetCustomKey(key, value);
        }
        else
        {
            CustomKeysQueue[key] = value;
        }
    }

    /// <summary>
    /// If the services are already available, adding the listener runs Init before this method
    /// returns.
    /// </summary>
    public static void ListenForInit() => FirebaseAppWrapper.OnAvailable += Init;

    public static void Init()
    {
        Engine.Log.Info("[CrashlyticsWrapper] Init");
        var service = Outside.CrashReports;
        while (LogQueue.TryDequeue(out var message))
        {
            service.Log(message);
        }
        // Messages go first, because CrashLog.Record copies the messages that it holds at that
        // moment into the report.
        while (ExceptionQueue.TryDequeue(out var exception))
        {
            service.Record(exception);
        }
        if (!string.IsNullOrWhiteSpace(_tempUserId))
        {
            service.SetUserId(_tempUserId);
            _tempUserId = "";
        }
        foreach (var (key, value) in CustomKeysQueue)
        {
            service.SetCustomKey(key, value);
        }
        CustomKeysQueue.Clear();
        _service = service;
    }

    /// <summary>
    /// Tests the count before adding, so a queue never exceeds 200 entries: the 201st message
    /// pushes out the first.
    /// </summary>
    private static void Keep<T>(Queue<T> queue, T item)
    {
        if (queue.Count == LongestQueue)
        {
            queue.Dequeue();
        }
        queue.Enqueue(item);
    }

    private static void Reset()
    {
        LogQueue.Clear();
        ExceptionQueue.Clear();
        CustomKeysQueue.Clear();
        (_tempUserId, _service) = ("", null);
    }
}
