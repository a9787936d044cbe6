using Newtonsoft.Json;

namespace Worbix.TrackingSchema;

public sealed class TrackingEvent
{
    public TrackingEvent(string eventName, string? group, string? uniqueId = null)
    {
        (EventName, Group, UniqueId) = (eventName, group ?? "", uniqueId ?? "");
        if (UniqueId.Length == 0)
        {
            SetUniqueId();
        }
    }

    [JsonIgnore]
    public string UniqueId { get; private set; }

    public string EventName { get; set; }

    /// <summary>In the order in which the event sends them.</summary>
    public List<TrackingEventParameter> TrackingEventParameters { get; set; } = [];

    public string EventTooltip { get; set; } = "";

    public string Group { get; set; }

    public void SetUniqueId() => UniqueId = $"event_{ClockTicks.Next()}";

    public bool ContainsParameter(string? uniqueId) => TrackingEventParameters.Exists(parameter => parameter.UniqueId == uniqueId);
}

/// <param name="UniqueId">The id of the <see cref="TrackingParameter"/>.</param>
public readonly record struct TrackingEventParameter(string? UniqueId, bool IsOptional);
