using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>A duration that is the sum of its parts. Each part can have any size, for example 90 minutes.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class TimeSpanConfig
{
    [JsonProperty]
    public int Days { get; private set; }

    [JsonProperty]
    public int Hours { get; private set; }

    [JsonProperty]
    public int Minutes { get; private set; }

    [JsonProperty]
    public int Seconds { get; private set; }

    public TimeSpan ToTimeSpan() => new(Days, Hours, Minutes, Seconds);

    public override string ToString() => ToTimeSpan().ToString();
}
