using System.Collections;
using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>Reads lists from JSON. The JSON can be an array, a single element or null. A single element becomes a list with one entry.</summary>
public class SingleOrArrayConverterGlobal : JsonConverter
{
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
            list.Add(serializer.Deserialize(reader, elementType));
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
