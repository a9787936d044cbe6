using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>
/// Defines how records are converted to JSON, for requests and for files. The keys are the names of the properties, nulls are written, and there is
/// no indentation.
/// </summary>
public static class Json
{
    public static JsonSerializer Serializer { get; } = CreateSerializer();

    /// <summary>Creates a serializer with the shared settings and additional converters.</summary>
    public static JsonSerializer CreateSerializer(params JsonConverter[] converters)
    {
        // Texts that look like dates stay texts. Converting them to dates and back could change them.
        var serializer = new JsonSerializer { DateParseHandling = DateParseHandling.None, CheckAdditionalContent = true };
        foreach (var converter in converters)
        {
            serializer.Converters.Add(converter);
        }
        return serializer;
    }

    public static string Write(object? value)
    {
        using var text = new StringWriter();
        Serializer.Serialize(text, value);
        return text.ToString();
    }

    public static T? Read<T>(string text) => Serializer.Read<T>(text);

    internal static T? Read<T>(this JsonSerializer serializer, string text)
    {
        using var reader = new LimitedJsonReader(new StringReader(text));
        return serializer.Deserialize<T>(reader);
    }
}
