namespace Worbix.Wire.Rooms;

/// <summary>Named values that the game stores in a room. They can be read as a record or as a dictionary.</summary>
public interface IGenericPayload
{
    bool Empty { get; }

    /// <summary>The values as a record. The result is the same object until the payload changes. It is an error when the payload is empty.</summary>
    T GetPayload<T>();

    /// <summary>The values as a record. If the payload is empty, the result is the default value of the type.</summary>
    T? GetPayloadOrNull<T>();

    /// <summary>Creates a new dictionary of the values. Nested values stay JSON.</summary>
    Dictionary<string, object?> GetPayloadDictionary();
}

public interface IMutableGenericPayload : IGenericPayload
{
    void SetPayload(object payload);
}
