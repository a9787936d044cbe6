/*
 * Keeps object references in one dictionary, so Put and Get convert nothing, and JSON is made only
 * when GetRaw asks for it.
 */
namespace Worbix.Client;

/// <summary>Stores values in memory until the program ends. Readers get the same object that was stored.</summary>
public class MemoryPersistence : IPersistence
{
    private readonly Dictionary<string, object?> _values = [];

    /// <summary>
    /// A stored null counts as present, so def is returned only for an unknown name. A value that
    /// can't be cast to T throws.
    /// </summary>
    public virtual T? Get<T>(string name, T? def = default) => _values.TryGetValue(name, out var value) ? (T?)value : def;

    public virtual string? GetRaw(string name) => _values.TryGetValue(name, out var value) ? Json.Write(value) : null;

    public virtual bool Put(string name, object? value, bool memoryOnly = false)
    {
        _values[name] = value;
        return true;
    }

    public virtual void PutWithException(string name, object? value) => _values[name] = value;

    public virtual bool Remove(string name) => _values.Remove(name);

    public virtual bool Contains(string name) => _values.ContainsKey(name);

    public virtual List<string> Keys() => [.. _values.Keys];

    public void ClearMemory() => _values.Clear();
}
