using System.Collections;
using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>Reads any list from a JSON array, from a single element, which becomes a list of one, or from null.</summary>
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

/// <summary>Reads only lists of one type in this way, for example for a single property.</summary>
public sealed class SingleOrArrayConverter<T> : SingleOrArrayConverterGlobal
{
    public override bool CanConvert(Type objectType) => objectType == typeof(List<T>);
}
