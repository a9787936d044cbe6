namespace Worbix.Client;

/// <summary>Keeps values by name.</summary>
public interface IPersistence
{
    /// <summary>The stored value. Without a readable one, the given default.</summary>
    T? Get<T>(string name, T? def = default);

    /// <summary>The JSON text of the stored value. Null when there is no readable one.</summary>
    string? GetRaw(string name);

    /// <summary>False when the value could not be stored.</summary>
    /// <param name="memoryOnly">The value may be lost when the program ends.</param>
    bool Put(string name, object? value, bool memoryOnly = false);

    /// <summary>Throws when the value can't be stored.</summary>
    void PutWithException(string name, object? value);

    bool Remove(string name);

    bool Contains(string name);

    List<string> Keys();
}

public static class PersistenceFactory
{
    /// <param name="durable">True if a stored value must survive a power failure. False makes writing faster.</param>
    public static IPersistence Create(string basePath, byte[] sharedKey, bool durable = true) =>
        new FilePersistence(basePath, sharedKey, durable);
}
