using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Worbix.Client;

/// <summary>Converts objects to JSON for the preferences, with indentation and ISO dates.</summary>
public static class SerializationUtils
{
    private static readonly IsoDateTimeConverter Dates = new() { Culture = CultureInfo.InvariantCulture };

    public static string ToJsonString<T>(T obj) => JsonConvert.SerializeObject(obj, Formatting.Indented, Dates);

    public static T? FromJsonString<T>(string json) => JsonConvert.DeserializeObject<T>(json, Dates);
}
