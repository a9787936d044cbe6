/*
 * Stores an object in JSON as its identifier alone, and finds the object again on reading. The
 * generic constructor computes the identifier from an instance, and opt-in serialization leaves
 * the instance itself out. On reading, the nested converter first restores the identifier, then
 * looks the instance up in the dictionary it was given.
 */
using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>A reference to an object. Only the identifier of the object is stored.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class SerializableReference
{
    [JsonProperty("Id")]
    public string? Identifier { get; protected set; }
}

public class SerializableReference<T> : SerializableReference where T : class
{
    public SerializableReference()
    {
    }

    public SerializableReference(T instance, Func<T, string> identifierProvider) =>
        (Instance, Identifier) = (instance, identifierProvider(instance));

    public T? Instance { get; private set; }

    /// <summary>Reads references from JSON, and finds the objects by their identifiers.</summary>
    public sealed class JsonConverter(IReadOnlyDictionary<string, T> instances) : Newtonsoft.Json.JsonConverter
    {
        /// <summary>
        /// No converters are registered here, so deserializing a reference with it doesn't lead
        /// back into ReadJson, as the serializer passed to that method could.
        /// </summary>
        private readonly JsonSerializer _internalSerializer = new();

        public override bool CanWrite => false;

        /// <summary>
        /// IsSubclassOf is false for the type itself, so this accepts classes derived from
        /// SerializableReference&lt;T&gt;, but not SerializableReference&lt;T&gt;.
        /// </summary>
        public override bool CanConvert(Type objectType) => objectType.IsSubclassOf(typeof(SerializableReference<T>));

        public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
        {
            var reference = (SerializableReference<T>?)_internalSerializer.Deserialize(reader, objectType);
            if (reference is { Identifier: { Length: > 0 } id })
            {
                reference.Instance = instances.GetValueOrDefault(id);
                // An unknown identifier isn't an error: the reference is still returned, with its
                // Identifier set and Instance null. A null or empty identifier gives the same null
                // Instance without a warning.
                if (reference.Instance is null)
                {
                    Log.Warning($"Encountered unknown identifier '{id}' while deserializing a SerializedReference.");
                }
            }
            return reference;
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
