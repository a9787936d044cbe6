using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>
/// The versions of the standard events' variables, sent along so that reports can tell old events from new ones. Feature events
/// have none.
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
