using Worbix.Engine;

namespace Worbix.TrackingSchema;

/// <summary>
/// Describes all events that the game reports, and their variables. Custom events are edited by hand. Standard events are created from their records.
/// </summary>
public sealed class TrackingConfig
{
    public string Version { get; set; } = "1.6.0";

    public string? MethodsScriptFolder { get; set; }

    public List<TrackingEvent> TrackingEvents { get; set; } = [];

    public List<TrackingParameter> TrackingParameters { get; set; } = [];

    public List<TrackingEvent> StandardTrackingEvents { get; set; } = [];

    public List<TrackingParameter> StandardTrackingParameters { get; set; } = [];

    public string ScriptName { get; set; } = "TrackingApi";

    public string ParameterInterfaceName { get; set; } = "ITrackingParameters";

    public Accessor Accessor { get; set; }

    internal IEnumerable<TrackingEvent> AllEvents => TrackingEvents.Concat(StandardTrackingEvents);

    internal IEnumerable<TrackingParameter> AllParameters => TrackingParameters.Concat(StandardTrackingParameters);

    /// <summary>Older files have this name for <see cref="ParameterInterfaceName"/>.</summary>
    public string CustomParameterInterfaceName
    {
        set => ParameterInterfaceName = value;
    }

    /// <summary>
    /// Creates the lists of standard events and parameters again. Parameters keep everything that was added by hand, and events keep their ids.
    /// </summary>
    public void SetStandardEvents()
    {
        var (events, parameters) = (GetTrackingEventsByName(), GetTrackingParametersByName());
        StandardTrackingEvents.Clear();
        StandardTrackingParameters.Clear();
        StandardEvents.AddStandardEvents(StandardTrackingEvents, StandardTrackingParameters, events, parameters);
    }

    public Dictionary<string, TrackingEvent> GetTrackingEventsByName() =>
        StandardTrackingEvents.DistinctBy(static entry => entry.EventName).ToDictionary(static entry => entry.EventName);

    public Dictionary<string, TrackingParameter> GetTrackingParametersByName() =>
        StandardTrackingParameters.DistinctBy(static parameter => parameter.Key).ToDictionary(static parameter => parameter.Key);

    /// <summary>Finds a parameter by its id. Parameters without an id get one during the search.</summary>
    public TrackingParameter? GetParameterFromId(string? id)
    {
        if (string.IsNullOrEmpty(id))
        {
            return null;
        }
        foreach (var parameter in AllParameters)
        {
            if (parameter.UniqueId == id)
            {
                return parameter;
            }
            if (string.IsNullOrEmpty(parameter.UniqueId))
            {
                parameter.SetUniqueId();
                Log.Info($"UniqueId is null for parameter {parameter.Key}. Applying new id {parameter.UniqueId}");
            }
        }
        return null;
    }
}

public enum Accessor
{
    Public,
    Internal,
}
