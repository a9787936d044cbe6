using System.Globalization;

namespace Worbix.Events;

/// <summary>Remembers for each player which tournaments and events were reported as started, so that later rounds don't report them again.</summary>
public sealed class EventTrackingHandler
{
    private List<TrackingParams> _trackingParamsList = [];

    private static string Key => Backend.Player.GetUserId().ToString(CultureInfo.InvariantCulture);

    /// <summary>Loads the events that were already reported for tracking, and removes those that are over.</summary>
    public void CleanTrackedEvents()
    {
        _trackingParamsList = SerializationUtils.FromJsonString<List<TrackingParams>>(Preferences.GetText(Key)) ?? [];
        if (_trackingParamsList.RemoveAll(static happening => happening.endDate <= WallClock.Now) > 0)
        {
            Write();
        }
    }

    /// <summary>Marks an event as reported. Returns true if it was reported before.</summary>
    public bool MarkEventForTracking(string id, DateTimeOffset endDate)
    {
        if (_trackingParamsList.Exists(happening => happening.eventId == id))
        {
            return true;
        }
        _trackingParamsList.Add(new TrackingParams(id, endDate));
        Write();
        return false;
    }

    private void Write() => Preferences.SetText(Key, SerializationUtils.ToJsonString(_trackingParamsList));

    public sealed record TrackingParams(string eventId, DateTimeOffset endDate);
}
