namespace Worbix.Client;

/// <summary>Creates sessions. A session lasts as long as the game's window has the focus. Each event contains the id of its session.</summary>
public sealed class SessionTracking(EventMethods eventMethods)
{
    public const string SessionStartEventName = "AppSessionStart";
    public const string SessionEndEventName = "AppSessionEnd";
    public const string SessionIdKey = "sessionId";

    public string SessionKey => SessionIdKey;

    /// <summary>The id of the present session. Null before the first session.</summary>
    public string? SessionId { get; private set; }

    public void TrackSession(bool hasFocus)
    {
        if (hasFocus)
        {
            SessionStart();
        }
        else
        {
            SessionEnd();
        }
    }

    public void SessionStart()
    {
        SessionId = Guid.NewGuid().ToString();
        LogEvent(SessionStartEventName);
    }

    public void SessionEnd() => LogEvent(SessionEndEventName);

    public void LogEvent(string eventName) => eventMethods.LogCustomEvent(eventName, []);
}

/// <summary>Creates a unique id for each event.</summary>
public static class EventTracking
{
    public const string CustomEventUniqueIdKey = "messageUUID";

    public static string GetCustomEventUUID() => Guid.NewGuid().ToString();
}
