/*
 * Keeps named values as one JSON object, and converts them to a record when a caller asks for one.
 * SetPayload replaces that object and discards the converted records, so GetPayload then converts
 * anew. The type of a record decides how its property names become keys.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Worbix.Wire.Rooms;

public sealed class DictionaryGenericPayload : IMutableGenericPayload
{
    /// <summary>
    /// Dictionary keys stay as they are, but names set with JsonProperty are converted, too.
    /// AddScore becomes addScore here and add_score in SnakeCase.
    /// </summary>
    private static readonly JsonSerializer CamelCase = CreateSerializer(new CamelCaseNamingStrategy(false, true));
    private static readonly JsonSerializer SnakeCase = CreateSerializer(new SnakeCaseNamingStrategy(false, true));

    /// <summary>
    /// Callers that ask for the same type share one object. Changes to it don't reach _json.
    /// </summary>
    private readonly Dictionary<Type, object?> _read = [];
    private JObject? _json;

    public DictionaryGenericPayload()
    {
    }

    public DictionaryGenericPayload(IDictionary<string, object?> values) => SetPayload(values);

    /// <summary>
    /// A payload set from an empty dictionary isn't empty, because _json is then an object without
    /// keys.
    /// </summary>
    public bool Empty => _json is null;

    private JObject Values => _json ?? throw new ArgumentException("The payload is empty.");

    public T GetPayload<T>()
    {
        if (!_read.TryGetValue(typeof(T), out var value))
        {
            _read[typeof(T)] = value = Values.ToObject<T>(GetSerializer(typeof(T)));
        }
        return (T)value!;
    }

    public T? GetPayloadOrNull<T>() => Empty ? default : GetPayload<T>();

    public Dictionary<string, object?> GetPayloadDictionary() => Values.ToObject<Dictionary<string, object?>>(Json.Serializer)!;

    public void SetPayload(object payload)
    {
        ArgumentNullException.ThrowIfNull(payload);
        // This comes before the clearing of _read. If it throws, for example for a list, the old
        // values stay.
        _json = JObject.FromObject(payload, GetSerializer(payload.GetType()));
        _read.Clear();
    }

    private static JsonSerializer GetSerializer(Type type) => GenericPayloadAttribute.GetFormatting(type) switch
    {
        NameFormatting.None => Json.Serializer,
        NameFormatting.CamelCase => CamelCase,
        NameFormatting.SnakeCase => SnakeCase,
        var unknown => throw new ArgumentException($"NameFormatting {unknown} not found"),
    };

    private static JsonSerializer CreateSerializer(NamingStrategy naming)
    {
        var serializer = Json.CreateSerializer();
        serializer.ContractResolver = new DefaultContractResolver { NamingStrategy = naming };
        return serializer;
    }
}
