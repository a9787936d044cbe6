using System.Reflection;
using Worbix.Client;

namespace Worbix.TrackingSchema;

/// <summary>Finds the events that the game's code sends. The code has a method for each event and for each variable.</summary>
public static class Catalogue
{
    /// <summary>Adds a description for each event that the code sends and that has none yet.</summary>
    /// <returns>The new events.</returns>
    public static List<TrackingEvent> AddNewEvents(TrackingConfig config)
    {
        var added = new List<TrackingEvent>();
        foreach (var sender in Senders.Where(sender => !config.AllEvents.Any(known => known.EventName == NameOf(sender))))
        {
            var described = new TrackingEvent(NameOf(sender), group: "");
            foreach (var argument in sender.GetParameters())
            {
                var parameter = config.AllParameters.FirstOrDefault(known => known.Key == argument.Name);
                if (parameter is null)
                {
                    parameter = new TrackingParameter(argument.Name!, "") { ParameterType = StandardEvents.GetParameterTypeFrom(argument.ParameterType) };
                    config.TrackingParameters.Add(parameter);
                }
                described.TrackingEventParameters.Add(new TrackingEventParameter(parameter.UniqueId, IsOptional: false));
            }
            config.TrackingEvents.Add(described);
            added.Add(described);
        }
        return added;
    }

    /// <summary>Lists all differences between the events in <paramref name="config"/> and the methods that send them.</summary>
    public static IEnumerable<string> Compare(TrackingConfig config)
    {
        var senders = Senders.ToLookup(NameOf);
        foreach (var described in config.AllEvents)
        {
            var isStandard = described.Group == StandardEvents.StandardKey;
            var variables = described.TrackingEventParameters.ConvertAll(entry => config.GetParameterFromId(entry.UniqueId));
            if (!senders.Contains(described.EventName))
            {
                yield return $"{described.EventName}: no method sends it";
            }
            else if (!senders[described.EventName].Any(sender => isStandard
                ? sender.GetParameters().All(argument => variables.Exists(variable => variable?.Key == argument.Name))
                : sender.GetParameters().Select(static argument => argument.Name).SequenceEqual(variables.Select(static variable => variable?.Key))))
            {
                yield return $"{described.EventName}: its method sends other variables";
            }
        }
        foreach (var parameter in config.AllParameters)
        {
            var maker = typeof(Tracking).GetMethod($"Get{char.ToUpperInvariant(parameter.Key[0])}{parameter.Key[1..]}");
            if (maker is null)
            {
                yield return $"{parameter.Key}: no method makes it";
                continue;
            }
            var type = maker.GetParameters()[0].ParameterType;
            type = Nullable.GetUnderlyingType(type) ?? type;
            if (type != TrackingParameter.GetUnderneathType(parameter.ParameterType))
            {
                yield return $"{parameter.Key}: is described as {parameter.ParameterType}, but made of {type.Name}";
            }
        }
    }

    /// <summary>
    /// The methods that send events. Methods with a record as their parameter are left out, because each of them only calls a method from this list.
    /// </summary>
    private static IEnumerable<MethodInfo> Senders =>
        from method in typeof(Tracking).GetMethods()
        where method.Name.StartsWith("Track") && !method.Name.EndsWith("_complex") && method.ReturnType == typeof(void)
        where method.GetParameters().All(static parameter => parameter.ParameterType is { IsPrimitive: true } or { Name: nameof(String) })
        select method;

    private static string NameOf(MethodInfo sender) => sender.Name["Track".Length..];
}
