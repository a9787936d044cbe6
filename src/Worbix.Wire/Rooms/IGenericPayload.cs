namespace Worbix.Wire.Rooms;

/// <summary>Values that the game stores in a room under names. They can be read as a record or as a dictionary.</summary>
public interface IGenericPayload
{
    bool Empty { get; }

    /// <summary>The values as a record: the same object until the payload changes. It is an error when the payload is empty.</summary>
    T GetPayload<T>();

    /// <summary>The default of the type when the payload is empty.</summary>
    T? GetPayloadOrNull<T>();

    /// <summary>A new map each time. What is nested in it stays raw JSON.</summary>
    Dictionary<string, object?> GetPayloadDictionary();
}

public interface IMutableGenericPayload : IGenericPayload
{
    void SetPayload(object payload);
}
