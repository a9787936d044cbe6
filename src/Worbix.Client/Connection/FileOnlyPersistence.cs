using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>
/// Stores each value in its own file, as encrypted JSON. A file is never half written, even if the program is killed. If the disk is full, cache
/// files are deleted to make space. A value that still can't be written stays in memory until the disk has space.
/// </summary>
public sealed partial class FileOnlyPersistence : IPersistence
{
    /// <summary>
    /// The name of a file ends like this while the file is being written. Other names never do, because their "%" is always followed by two
    /// hexadecimal digits.
    /// </summary>
    private const string Unfinished = "%new";

    /// <summary>The values from all folders that wait for disk space. Cache values come last, so that the player's data is written first.</summary>
    private static readonly List<(FileOnlyPersistence Files, string Name, object? Value)> Postponed = [];

    /// <summary>The folders with cache files, which can be deleted when the disk is full.</summary>
    private static readonly HashSet<string> Spare = [];

    private readonly byte[] _sharedKey;
    private readonly byte[] _vector = Encryption.StringToByteArray(DeploymentSettings.Current.FileVector);
    private readonly bool _durable;

    static FileOnlyPersistence()
    {
        Host.Resetting += Postponed.Clear;
        Host.Resetting += Spare.Clear;
    }

    public FileOnlyPersistence(string basePath, byte[] sharedKey, bool durable = true)
    {
        (BasePath, _sharedKey, _durable) = (Path.TrimEndingDirectorySeparator(basePath), sharedKey, durable);
        if (!durable)
        {
            Spare.Add(BasePath);
        }
    }

    public string BasePath { get; }

    public T? Get<T>(string name, T? def = default) => TryRead(name, out T? value) ? value : def;

    /// <summary>Returns the JSON text in the file. It begins with the file's byte-order mark.</summary>
    public string? GetRaw(string name)
    {
        try
        {
            return Contains(name) ? Encoding.UTF8.GetString(Encryption.Decrypt(File.ReadAllBytes(PathOf(name)), _sharedKey, _vector)) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or CryptographicException)
        {
            CoreLogger.LogError(exception.ToString());
            return null;
        }
    }

    public bool Put(string name, object? value, bool memoryOnly = false)
    {
        if (!_durable)
        {
            SaveRest();
            if (Postponed is [{ Files._durable: true }, ..])
            {
                // The player's own data is also waiting for space on the disk, and must be written first. So this cache value is postponed.
                Postpone(name, value);
                return false;
            }
        }
        if (!TryWrite(name, value))
        {
            return false;
        }
        SaveRest();
        return true;
    }

    public void PutWithException(string name, object? value)
    {
        var content = Encode(value);
        if (!Holds(PathOf(name), content))
        {
            WholeFile.Write(PathOf(name), Unfinished, file => file.Write(content), _durable);
        }
        GiveUp(name);
    }

    public bool Remove(string name)
    {
        GiveUp(name);
        var existed = Contains(name);
        WholeFile.TryDelete(PathOf(name));
        WholeFile.TryDelete(PathOf(name) + Unfinished);
        return existed;
    }

    public bool Contains(string name) => File.Exists(PathOf(name));

    /// <summary>The names of all values, including those that are waiting for space on the disk.</summary>
    public List<string> Keys() =>
    [
        .. (Directory.Exists(BasePath) ? Directory.EnumerateFiles(BasePath) : [])
            .Select(path => Path.GetFileName(path))
            .Select(file => Uri.UnescapeDataString(file.EndsWith(Unfinished, StringComparison.Ordinal) ? file[..^Unfinished.Length] : file))
            .Union(Postponed.Where(late => late.Files.BasePath == BasePath).Select(static late => late.Name)),
    ];

    /// <summary>Tries once to write each value that is waiting for space on the disk.</summary>
    internal static void SaveAll()
    {
        for (var left = Postponed.Count; left > 0; left--)
        {
            SaveRest();
        }
    }

    /// <summary>
    /// Writes the values that are waiting for space on the disk. Stops at the first value that still can't be written. This value moves back in the
    /// queue, so that the next call begins with another value.
    /// </summary>
    internal static void SaveRest()
    {
        while (Postponed is [var late, ..] && late.Files.TryWrite(late.Name, late.Value))
        {
        }
    }

    /// <summary>True if a value with this name, in any folder, is waiting for space on the disk.</summary>
    internal static bool IsAwaited(string name) => Postponed.Exists(late => late.Name == name);

    /// <summary>If the value is waiting for space on the disk, the program stops trying to write it.</summary>
    internal void GiveUp(string name)
    {
        if (Find(name) is >= 0 and var late)
        {
            Postponed.RemoveAt(late);
        }
    }

    /// <summary>Returns false if there is no readable file. A value that is waiting for space on the disk is read from memory.</summary>
    internal bool TryRead<T>(string name, out T? value)
    {
        if (Find(name) is >= 0 and var late)
        {
            value = (T?)Postponed[late].Value;
            return true;
        }
        value = default;
        if (!Contains(name))
        {
            return false;
        }
        try
        {
            value = Encryption.DecryptDecompressDeserialize<T>(
                _sharedKey, _vector, File.ReadAllBytes(PathOf(name)), Encoding.UTF8, Json.Serializer, bypassCompression: true);
            return true;
        }
        catch (Exception exception)
        {
            CoreLogger.LogWarning($"{name} is unreadable: {exception.Message}");
            return false;
        }
    }

    /// <summary>True if the file already has this content. Writing it again would only stop the game for a moment on a slow disk.</summary>
    private static bool Holds(string path, byte[] content)
    {
        try
        {
            return File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(content);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Deletes a cache file. The program still has the file's value in memory.</summary>
    private static bool MakeRoom()
    {
        if (Spare.Where(Directory.Exists).SelectMany(Directory.EnumerateFiles).FirstOrDefault() is not { } path)
        {
            return false;
        }
        WholeFile.TryDelete(path);
        return !File.Exists(path);
    }

    private int Find(string name) => Postponed.FindIndex(late => late.Files.BasePath == BasePath && late.Name == name);

    private bool TryWrite(string name, object? value)
    {
        while (true)
        {
            try
            {
                PutWithException(name, value);
                return true;
            }
            catch (IOException exception) when (_durable && WholeFile.IsFull(exception) && MakeRoom())
            {
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
            {
                CoreLogger.LogError(exception.ToString());
                Postpone(name, value);
                return false;
            }
        }
    }

    private void Postpone(string name, object? value)
    {
        GiveUp(name);
        var end = _durable ? Postponed.FindIndex(static late => !late.Files._durable) : -1;
        Postponed.Insert(end < 0 ? Postponed.Count : end, (this, name, value));
    }

    private byte[] Encode(object? value) =>
        Encryption.SerializeCompressEncrypt(_sharedKey, _vector, value, Encoding.UTF8, Json.Serializer, bypassCompression: true);

    // A name can contain an id from the server. So this replaces all characters that could lead to another folder, or that a file system doesn't
    // allow.
    private string PathOf(string name) =>
        Path.Combine(BasePath, Forbidden().Replace(name, static match => $"%{(int)match.Value[0]:X2}"));

    [GeneratedRegex("""[\x00-\x1f"<>|:*?\\/%]|^\.|[. ]\z""")]
    private static partial Regex Forbidden();
}
