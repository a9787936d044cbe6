using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>
/// The versions of the standard events' variables. They are sent with the events, because old and new events are evaluated differently. Feature
/// events have no version.
/// </summary>
public static class TrackingVersion
{
    public static IReadOnlyDictionary<string, string> TrackingVersionsDict { get; } = Read();

    private static Dictionary<string, string> Read()
    {
        var json = Assets.Text("Resources/CoreTracking/tracking_version") ?? "";
        try
        {
            return JsonConvert.DeserializeObject<Dictionary<string, string>>(json) ?? [];
        }
        catch (JsonException e)
        {
            Log.Error($"The versions of the tracking events can't be read: {e.Message}");
            return [];
        }
    }
}
