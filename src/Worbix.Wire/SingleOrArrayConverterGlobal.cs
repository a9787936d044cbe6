using System.Collections;
using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>Reads lists from JSON. The JSON can be an array, a single element or null. A single element becomes a list with one entry.</summary>
public class SingleOrArrayConverterGlobal : JsonConverter
{
    /// <summary>The most entries that are read of a list. A screen with more rows would fill the memory.</summary>
    private const int MaxEntries = 10_000;

    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) =>
        objectType.IsGenericType && objectType.GetGenericTypeDefinition() == typeof(List<>);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
        {
            return null;
        }

        var list = (IList)Activator.CreateInstance(objectType)!;
        var elementType = objectType.GetGenericArguments()[0];
        if (reader.TokenType != JsonToken.StartArray)
        {
            list.Add(serializer.Deserialize(reader, elementType));
            return list;
        }

        while (reader.Read() && reader.TokenType != JsonToken.EndArray)
        {
            list.Add(list.Count < MaxEntries ? serializer.Deserialize(reader, elementType) : throw new JsonSerializationException("The list is too long"));
        }
        return list;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotImplementedException();
}

/// <summary>Like <see cref="SingleOrArrayConverterGlobal"/>, but only for lists of <typeparamref name="T"/>.</summary>
public sealed class SingleOrArrayConverter<T> : SingleOrArrayConverterGlobal
{
    public override bool CanConvert(Type objectType) => objectType == typeof(List<T>);
}
