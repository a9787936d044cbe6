namespace Worbix.Client;

/// <summary>Stores values by name.</summary>
public interface IPersistence
{
    /// <summary>Returns the stored value, or the given default if there is no readable value.</summary>
    T? Get<T>(string name, T? def = default);

    /// <summary>Returns the JSON text of the stored value, or null if there is no readable value.</summary>
    string? GetRaw(string name);

    /// <summary>Stores a value. Returns false if this has failed.</summary>
    /// <param name="memoryOnly">True to keep the value only until the program ends.</param>
    bool Put(string name, object? value, bool memoryOnly = false);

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
