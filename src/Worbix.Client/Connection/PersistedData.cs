using Newtonsoft.Json.Serialization;

namespace Worbix.Client;

/// <summary>The base class of data that is stored in its own file on the device.</summary>
public abstract class PersistedData
{
    /// <summary>Returns the name of the environment's folder. The name is empty for the production environment.</summary>
    public static string GetEnvironmentDirectoryName() => Skylance.FolderOf(SkylanceConfig.Instance.GetEnvironment());

    /// <summary>Removes the value from memory. Readers then get no value, although the file still exists.</summary>
    public abstract void ClearMemory();

    /// <summary>Removes the file. The value stays in memory.</summary>
    public abstract void ClearFile();

    public void ClearMemoryAndFile()
    {
        ClearMemory();
        ClearFile();
    }
}

/// <summary>A value in its own encrypted file. The file is read when the value is first needed, and written as a whole with every change.</summary>
public abstract class SkylancePersistedData<T>(string fileName) : PersistedData
    where T : class, new()
{
    private T? _data;

    /// <summary>The id of the player whose value is in memory. Null until the file has been read.</summary>
    private long? _readFor;

    /// <summary>Raised with the new value, before it replaces the old value.</summary>
    public event Action<T>? OnBeforeUpdate;

    public event Action<T>? OnUpdated;

    /// <summary>The id of the value's player. 0 for a value that all players on the device share.</summary>
    protected virtual long Player => 0;

    private protected string Name => Player == 0 ? fileName : $"{fileName}_{Player}";

    private protected FileOnlyPersistence Files =>
        field ??= new FileOnlyPersistence(Path.Combine(App.DataPath, GetDirectoryName()), Skylance.SharedKey);

    /// <summary>Returns the path of the file's folder, relative to the program's data folder.</summary>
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

    /// <summary>Reads the value from the file. Returns null if there is no readable file.</summary>
    public virtual T? GetFromFile() => Files.Get<T>(Name);

    /// <summary>Returns the value. If there is none, returns a new value that isn't stored yet.</summary>
    public T GetOrCreateNew() => Get() ?? new T();

    /// <summary>Sets the value and writes the file. If the file can't be written, the new value is still used.</summary>
    public void Set(T newData)
    {
        OnBeforeUpdate?.Invoke(newData);
        (_readFor, _data) = (Player, newData);
        Save();
        OnUpdated?.Invoke(newData);
    }

    /// <summary>Writes the present value to the file.</summary>
    /// <returns>True if the file was written.</returns>
    public bool Save() => Files.Put(Name, ToFile(GetOrCreateNew()));

    /// <summary>Writes the present value to the file while the game goes on, so that a slow disk doesn't stop it.</summary>
    public void SaveMeanwhile() => Files.PutMeanwhile(Name, ToFile(GetOrCreateNew()));

    public void UpdateData(Action<T> applyModifications)
    {
        var data = GetOrCreateNew();
        applyModifications(data);
        Set(data);
    }

    public bool IsSet() => Get() != null;

    /// <summary>Returns the JSON text in the file, with its byte-order mark. Returns null if there is no readable file.</summary>
    public string? GetRaw() => Files.GetRaw(Name);

    public override void ClearMemory() => (_readFor, _data) = (Player, null);

    public override void ClearFile() => Files.Remove(Name);

    private protected virtual object ToFile(T data) => data;
}

/// <summary>Changes names of properties to the form in stored files: "UserId" becomes "_userId".</summary>
internal sealed class StoredNames : NamingStrategy
{
    protected override string ResolvePropertyName(string name) => $"_{char.ToLowerInvariant(name[0])}{name[1..]}";
}
