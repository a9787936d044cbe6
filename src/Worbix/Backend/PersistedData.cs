using Newtonsoft.Json.Serialization;
using Worbix.GameServer;

namespace SkylanceApi;

/// <summary>
/// One value that outlives the program, in an encrypted file of its own. It is read when it is first asked for and written whole
/// with every change.
/// </summary>
public abstract class SkylancePersistedData<T>(string fileName)
    where T : class, new()
{
    private T? _data;
    private bool _isRead;

    /// <summary>Raised with the new value while the old one is still in place.</summary>
    public event Action<T>? OnBeforeUpdate;

    public event Action<T>? OnUpdated;

    private FileOnlyPersistence Files => field ??= new FileOnlyPersistence(
        Skylance.GetPersistencePath(SkylanceConfig.Instance.GetEnvironment()), Skylance.SharedKey);

    public T? Get()
    {
        if (!_isRead)
            (_isRead, _data) = (true, Files.Get<T>(fileName));
        return _data;
    }

    public T Get(T def) => Get() ?? def;

    /// <summary>The value, or a fresh one that is not stored yet.</summary>
    public T GetOrCreateNew() => Get() ?? new T();

    /// <summary>Keeps the value even when the file can't be written.</summary>
    public void Set(T newData)
    {
        OnBeforeUpdate?.Invoke(newData);
        (_isRead, _data) = (true, newData);
        Files.Put(fileName, newData);
        OnUpdated?.Invoke(newData);
    }

    public void UpdateData(Action<T> applyModifications)
    {
        var data = GetOrCreateNew();
        applyModifications(data);
        Set(data);
    }

    public bool IsSet() => Get() != null;

    /// <summary>The JSON text in the file, beginning with its byte-order mark; null when there is none that can be read.</summary>
    public string? GetRaw() => Files.GetRaw(fileName);

    /// <summary>Forgets the value. The file stays and is only read when it was not yet.</summary>
    public void ClearMemory() => _data = null;

    /// <summary>The value stays in memory.</summary>
    public void ClearFile() => Files.Remove(fileName);

    public void ClearMemoryAndFile()
    {
        ClearMemory();
        ClearFile();
    }
}

/// <summary>The form in which stored records name their fields: "_userId".</summary>
internal sealed class StoredNames : NamingStrategy
{
    protected override string ResolvePropertyName(string name) => $"_{char.ToLowerInvariant(name[0])}{name[1..]}";
}
