namespace Worbix.Client;

/// <summary>A session lasts as long as the game's window has the focus. Every event contains the id of its session.</summary>
public sealed class SessionTracking(EventMethods eventMethods)
{
    public const string SessionStartEventName = "AppSessionStart";
    public const string SessionEndEventName = "AppSessionEnd";
    public const string SessionIdKey = "sessionId";

    public string SessionKey => SessionIdKey;

    /// <summary>Null before the first session.</summary>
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

/// <summary>Gives each event an id of its own.</summary>
public static class EventTracking
{
    public const string CustomEventUniqueIdKey = "messageUUID";

    public static string GetCustomEventUUID() => Guid.NewGuid().ToString();
}
