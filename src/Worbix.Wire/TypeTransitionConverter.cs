using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>Reads a record as the extended type that the game has registered with <see cref="Tessary.AddTypeTransition{T,R}"/>.</summary>
public sealed class TypeTransitionConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => Tessary.HasTypeTransition(objectType);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        serializer.Deserialize(reader, Tessary.TypeTransition(objectType));

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotImplementedException();
}
