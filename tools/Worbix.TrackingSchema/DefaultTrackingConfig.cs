using Worbix.Engine;

namespace Worbix.TrackingSchema;

[Obsolete("TrackingConfig.SetStandardEvents takes its place.")]
public static class DefaultTrackingConfig
{
    public static TrackingConfig? GetDefaultTrackingConfig()
    {
        Log.Error("Unable to find DefaultTracking in project");
        return null;
    }

    public static List<TrackingParameter>? AddDefaultVariables(List<TrackingParameter> currentTrackedParameters) =>
        GetDefaultTrackingConfig() is { } config ? [.. currentTrackedParameters, .. config.TrackingParameters] : null;

    public static List<TrackingEvent>? AddDefaultEvents(List<TrackingEvent> currentTrackedEvents) =>
        GetDefaultTrackingConfig() is { } config ? [.. currentTrackedEvents, .. config.TrackingEvents] : null;
}
