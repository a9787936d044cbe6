using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>
/// The one place that decides how records become JSON, on the wire and in files: keys as the properties are named, nulls written,
/// no indentation.
/// </summary>
public static class Json
{
    public static JsonSerializer Serializer { get; } = CreateSerializer();

    /// <summary>A serializer with the shared settings and further converters.</summary>
    public static JsonSerializer CreateSerializer(params JsonConverter[] converters)
    {
        // Texts that look like dates stay the texts they are: turned into dates and back they would come out changed.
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
        using var reader = new JsonTextReader(new StringReader(text));
        return serializer.Deserialize<T>(reader);
    }
}
