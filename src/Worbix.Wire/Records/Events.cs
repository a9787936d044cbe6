using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>Reports something that the player has done, for analysis. The details are in <see cref="Request.tracks"/>.</summary>
[API("game/common/registerCustomEvent", persisted = true,
    description = "Registers an custom event with the specified eventName, should be used with tracks.")]
public sealed class RequestRegisterCustomEvent : Request<Response>
{
    public string? eventName { get; set; }
}

[API("game/common/registerCustomEventBatch", isLong = true, persisted = true, description = "Batch send of custom events")]
public sealed class RequestRegisterBatchedCustomEvent : Request<Response>
{
    public List<BatchedEventData>? batchedEvents { get; set; }
}

[API("game/common/events", isLong = true, isDeed = false, persisted = true,
    description = "Register gui events. [GuiStartup, GuiShown, GuiInteraction, GuiLeft, GuiError]")]
public sealed class RequestRegisterEvents : Request<Response>
{
    /// <summary>The names of the values in each line of <see cref="events"/>, separated by commas.</summary>
    public string? header { get; set; }

    public List<string>? events { get; set; }
}

public sealed class BatchedEventData
{
    [JsonConstructor]
    public BatchedEventData()
    {
    }

    public BatchedEventData(string? eventName, IEnumerable<KeyValue> tracks)
    {
        name = eventName;
        this.tracks = [.. tracks];
        clientTimestamp = Utils.GetLocalEpochTimestamp();
    }

    public string? name { get; set; }
    public string? value { get; set; }

    /// <summary>The time of the event on the player's own clock.</summary>
    public long clientTimestamp { get; set; }

    public List<KeyValue>? tracks { get; set; }
}
