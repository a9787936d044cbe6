using Newtonsoft.Json.Serialization;

namespace Worbix.Client;

/// <summary>Anything that the device keeps in a file of its own.</summary>
public abstract class PersistedData
{
    /// <summary>Empty for the production environment.</summary>
    public static string GetEnvironmentDirectoryName() => Skylance.FolderOf(SkylanceConfig.Instance.GetEnvironment());

    /// <summary>Forgets the value. Its file stays, but isn't read again.</summary>
    public abstract void ClearMemory();

    /// <summary>Removes the file. The value stays in memory.</summary>
    public abstract void ClearFile();

    public void ClearMemoryAndFile()
    {
        ClearMemory();
        ClearFile();
    }
}

/// <summary>
/// A value that is stored in its own encrypted file. The file is read when the value is first needed, and written as a whole with every change.
/// </summary>
public abstract class SkylancePersistedData<T>(string fileName) : PersistedData
    where T : class, new()
{
    private T? _data;

    /// <summary>The player whose value is in memory. Null before the first reading.</summary>
    private long? _readFor;

    /// <summary>Raised with the new value while the old one is still in place.</summary>
    public event Action<T>? OnBeforeUpdate;

    public event Action<T>? OnUpdated;

    /// <summary>The id of the player whom the value belongs to; 0 for a value that belongs to the device.</summary>
    protected virtual long Player => 0;

    private protected string Name => Player == 0 ? fileName : $"{fileName}_{Player}";

    private protected FileOnlyPersistence Files =>
        field ??= new FileOnlyPersistence(Path.Combine(App.DataPath, GetDirectoryName()), Skylance.SharedKey);

    /// <summary>Where the file lies below the program's own folder.</summary>
    public string GetDirectoryName() => Path.Combine(GetEnvironmentDirectoryName(), "skylance");

    public T? Get()
    {
        if (_readFor != Player)
        {
            (_readFor, _data) = (Player, GetFromFile());
        }
        return _data;
    }

    public T Get(T def) => Get() ?? def;

    /// <summary>Null when there is no readable file.</summary>
    public virtual T? GetFromFile() => Files.Get<T>(Name);

    /// <summary>The value, or a fresh one that is not stored yet.</summary>
    public T GetOrCreateNew() => Get() ?? new T();

    /// <summary>Keeps the value even when the file can't be written.</summary>
    public void Set(T newData)
    {
        OnBeforeUpdate?.Invoke(newData);
        (_readFor, _data) = (Player, newData);
        Save();
        OnUpdated?.Invoke(newData);
    }

    /// <summary>Tries again to write the value.</summary>
    /// <returns>Whether the file has it now.</returns>
    public bool Save() => Files.Put(Name, ToFile(GetOrCreateNew()));

    public void UpdateData(Action<T> applyModifications)
    {
        var data = GetOrCreateNew();
        applyModifications(data);
        Set(data);
    }

    public bool IsSet() => Get() != null;

    /// <summary>The JSON text in the file, beginning with its byte-order mark. Null when there is no readable file.</summary>
    public string? GetRaw() => Files.GetRaw(Name);

    public override void ClearMemory()
    {
        (_readFor, _data) = (Player, null);
        Files.GiveUp(Name);
    }

    public override void ClearFile() => Files.Remove(Name);

    /// <summary>The object that is written to the file.</summary>
    private protected virtual object ToFile(T data) => data;
}

/// <summary>The form in which stored records name their fields: "_userId".</summary>
internal sealed class StoredNames : NamingStrategy
{
    protected override string ResolvePropertyName(string name) => $"_{char.ToLowerInvariant(name[0])}{name[1..]}";
}
