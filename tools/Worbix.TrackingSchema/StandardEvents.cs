using System.Reflection;
using Newtonsoft.Json.Serialization;
using Worbix.Client.StandardEvents;
using Worbix.Engine;
using Worbix.Wire;

namespace Worbix.TrackingSchema;

/// <summary>Creates a description of each standard event from its record type.</summary>
public static class StandardEvents
{
    public const string StandardKey = "Standard";

    public static void AddStandardEvents(
        List<TrackingEvent> events, List<TrackingParameter> parameters, IReadOnlyDictionary<string, TrackingEvent>? oldTrackingEventsByName,
        IReadOnlyDictionary<string, TrackingParameter>? oldTrackingParametersByName)
    {
        foreach (var record in GetTypesInNamespace(typeof(StandardEvent).Assembly, typeof(StandardEvent).Namespace!))
        {
            Log.Info($"Generating event for [{record.FullName}]");
            var name = record.Name.ToSnakeCase();
            var described = new TrackingEvent(name, StandardKey, oldTrackingEventsByName?.GetValueOrDefault(name)?.UniqueId);
            foreach (var (key, type) in GetVariables(record))
            {
                var parameter = parameters.Find(known => known.Key == key);
                if (parameter is null)
                {
                    parameter = oldTrackingParametersByName?.GetValueOrDefault(key) ?? new TrackingParameter(key, StandardKey);
                    parameter.ParameterType = GetParameterTypeFrom(Nullable.GetUnderlyingType(type) ?? type);
                    parameters.Add(parameter);
                }
                described.TrackingEventParameters.Add(new TrackingEventParameter(parameter.UniqueId, IsOptional: false));
            }
            if (!events.Exists(other => other.EventName == name))
            {
                events.Add(described);
            }
        }
    }

    /// <summary>
    /// The classes of a namespace, by name. Abstract classes are left out, because they only contain the common parts of other classes.
    /// </summary>
    public static List<Type> GetTypesInNamespace(Assembly assembly, string nameSpace) =>
    [
        .. assembly.GetTypes()
            .Where(type => type is { IsClass: true, IsAbstract: false, IsNested: false } && type.Namespace == nameSpace)
            .OrderBy(static type => type.Name, StringComparer.Ordinal),
    ];

    public static ParameterType GetParameterTypeFrom(Type propertyType) =>
        Enum.GetValues<ParameterType>().FirstOrDefault(type => TrackingParameter.GetUnderneathType(type) == propertyType);

    public static string ToSnakeCase(this string text)
    {
        ArgumentNullException.ThrowIfNull(text);
        return text.Length < 2
            ? text
            : char.ToLowerInvariant(text[0])
                + string.Concat(text.Skip(1).Select(static letter => char.IsUpper(letter) ? $"_{char.ToLowerInvariant(letter)}" : $"{letter}"));
    }

    private static IEnumerable<(string Key, Type Type)> GetVariables(Type record) =>
        ((JsonObjectContract)Json.Serializer.ContractResolver.ResolveContract(record)).Properties
            .Where(static property => property.PropertyName is not ("eventName" or "core_hash"))
            .OrderBy(static property => property.UnderlyingName, StringComparer.Ordinal)
            .Select(static property => (property.PropertyName!, property.PropertyType!));
}
