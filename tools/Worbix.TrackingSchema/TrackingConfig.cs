using Worbix.Engine;

namespace Worbix.TrackingSchema;

/// <summary>Describes all events that the game reports, and their variables. Custom ones are edited by hand, standard ones follow their records.</summary>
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

    /// <summary>The name that older files have for <see cref="ParameterInterfaceName"/>.</summary>
    public string CustomParameterInterfaceName
    {
        set => ParameterInterfaceName = value;
    }

    /// <summary>Makes the standard lists again. Parameters stay with all that was added to them, and events keep their ids.</summary>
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

    /// <summary>Finds a parameter by its id. Each parameter without an id that is looked at on the way gets one.</summary>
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
