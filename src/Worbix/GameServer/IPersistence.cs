namespace Worbix.GameServer;

/// <summary>Keeps values by name.</summary>
public interface IPersistence
{
    /// <summary>The stored value, or the given one when there is none that can be read.</summary>
    T? Get<T>(string name, T? def = default);

    /// <summary>False when the value could not be stored.</summary>
    /// <param name="memoryOnly">The value may be lost when the program ends.</param>
    bool Put(string name, object? value, bool memoryOnly = false);

    bool Remove(string name);

    bool Contains(string name);

    List<string> Keys();
}
