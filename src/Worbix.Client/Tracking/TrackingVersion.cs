using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>
/// The versions of tracking events, by the name of the event. The version is sent with the event, because old and new versions are evaluated
/// differently. Some events have no version.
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
