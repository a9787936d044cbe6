namespace Worbix.Client;

/// <summary>Stores values in encrypted files. Each file is read only once. After that, readers get the same object from memory.</summary>
/// <param name="durable">True if a stored value must survive a power failure. False makes writing faster.</param>
public sealed class FilePersistence(string basePath, byte[] sharedKey, bool durable = true) : MemoryPersistence
{
    private readonly FileOnlyPersistence _files = new(basePath, sharedKey, durable);

    public string BasePath => _files.BasePath;

    public override T? Get<T>(string name, T? def = default)
        where T : default
    {
        if (!base.Contains(name) && _files.TryRead(name, out T? value))
        {
            base.Put(name, value);
        }
        return base.Get(name, def);
    }

    /// <summary>Returns the file's content. The value in memory may be newer.</summary>
    public override string? GetRaw(string name) => _files.GetRaw(name);

    public override bool Put(string name, object? value, bool memoryOnly = false)
    {
        base.Put(name, value);
        return memoryOnly || _files.Put(name, value);
    }

    public override void PutWithException(string name, object? value)
    {
        _files.PutWithException(name, value);
        base.PutWithException(name, value);
    }

    public override bool Remove(string name) => _files.Remove(name) | base.Remove(name);

    public override bool Contains(string name) => base.Contains(name) || _files.Contains(name);

    /// <summary>The names of all values, including those that are only in memory.</summary>
    public override List<string> Keys() => [.. _files.Keys().Union(base.Keys())];

    /// <summary>Removes the values from memory. The files stay.</summary>
    public void ClearCache() => ClearMemory();
}
