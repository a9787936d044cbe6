using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Worbix.Client;

/// <summary>
/// Stores each value in its own file, as encrypted JSON. A file is never half written, even if the program is killed. What a full disk refuses is
/// written with the next change of any value, or when the program ends.
/// </summary>
public sealed partial class FileOnlyPersistence : IPersistence
{
    /// <summary>
    /// The name of a file ends like this while the file is being written. Other names never do, because their "%" is always followed by two
    /// hexadecimal digits.
    /// </summary>
    private const string Unfinished = "%new";

    /// <summary>
    /// The files from all folders that must still be written. The key is the path of the file. A file stays here while another thread writes it, or if
    /// the disk refuses it, for example because the disk is full.
    /// </summary>
    private static readonly ConcurrentDictionary<string, (byte[] Content, bool IsDurable)> Unsaved = [];

    /// <summary>Held by the thread that changes files.</summary>
    private static readonly Lock Disk = new();

    private readonly byte[] _sharedKey;
    private readonly byte[] _vector = Encryption.StringToByteArray(DeploymentSettings.Current.FileVector);
    private readonly bool _durable;

    static FileOnlyPersistence() => Host.Resetting += Unsaved.Clear;

    public FileOnlyPersistence(string basePath, byte[] sharedKey, bool durable = true) =>
        (BasePath, _sharedKey, _durable) = (Path.TrimEndingDirectorySeparator(basePath), sharedKey, durable);

    public string BasePath { get; }

    public T? Get<T>(string name, T? def = default) => TryRead(name, out T? value) ? value : def;

    /// <summary>Returns the JSON text in the file. It begins with the file's byte-order mark.</summary>
    public string? GetRaw(string name)
    {
        try
        {
            return Contains(name) ? Encoding.UTF8.GetString(Encryption.Decrypt(ReadFile(name), _sharedKey, _vector)) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or CryptographicException)
        {
            CoreLogger.LogError(exception.ToString());
            return null;
        }
    }

    public bool Put(string name, object? value, bool memoryOnly = false)
    {
        Unsaved[PathOf(name)] = (Encode(value), _durable);
        SaveAll();
        return !Unsaved.ContainsKey(PathOf(name));
    }

    /// <summary>Stores a value while the game goes on. Whatever is stored next, and the program's end, wait until this is done.</summary>
    public void PutMeanwhile(string name, object? value)
    {
        Unsaved[PathOf(name)] = (Encode(value), _durable);
        _ = Task.Run(SaveAll);
    }

    public void PutWithException(string name, object? value)
    {
        lock (Disk)
        {
            SaveToFile(PathOf(name), Encode(value), _durable);
            Unsaved.TryRemove(PathOf(name), out _);
        }
    }

    public bool Remove(string name)
    {
        lock (Disk)
        {
            var existed = Contains(name);
            Unsaved.TryRemove(PathOf(name), out _);
            WholeFile.TryDelete(PathOf(name));
            WholeFile.TryDelete(PathOf(name) + Unfinished);
            return existed;
        }
    }

    public bool Contains(string name) => Unsaved.ContainsKey(PathOf(name)) || File.Exists(PathOf(name));

    public List<string> Keys() =>
    [
        .. (Directory.Exists(BasePath) ? Directory.EnumerateFiles(BasePath) : [])
            .Concat(Unsaved.Keys.Where(path => Path.GetDirectoryName(path) == BasePath))
            .Select(path => Path.GetFileName(path))
            .Select(file => Uri.UnescapeDataString(file.EndsWith(Unfinished, StringComparison.Ordinal) ? file[..^Unfinished.Length] : file))
            .Distinct(),
    ];

    /// <summary>Tries to write all files that still must be written. Those that the disk refuses wait for the next call.</summary>
    public static void SaveAll()
    {
        lock (Disk)
        {
            foreach (var file in Unsaved)
            {
                try
                {
                    SaveToFile(file.Key, file.Value.Content, file.Value.IsDurable);
                    // Meanwhile, the game may have stored a newer content.
                    Unsaved.TryRemove(file);
                }
                catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
                {
                    CoreLogger.LogError(exception.Message);
                }
            }
        }
    }

    /// <summary>Returns false if there is no readable file.</summary>
    internal bool TryRead<T>(string name, out T? value)
    {
        value = default;
        if (!Contains(name))
        {
            return false;
        }
        try
        {
            value = Encryption.DecryptDecompressDeserialize<T>(
                _sharedKey, _vector, ReadFile(name), Encoding.UTF8, Json.Serializer, bypassCompression: true);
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

    private static void SaveToFile(string path, byte[] content, bool isDurable)
    {
        if (!Holds(path, content))
        {
            WholeFile.Write(path, Unfinished, file => file.Write(content), isDurable);
        }
    }

    private byte[] ReadFile(string name) => Unsaved.TryGetValue(PathOf(name), out var unsaved) ? unsaved.Content : File.ReadAllBytes(PathOf(name));

    private byte[] Encode(object? value) =>
        Encryption.SerializeCompressEncrypt(_sharedKey, _vector, value, Encoding.UTF8, Json.Serializer, bypassCompression: true);

    // A name can contain an id from the server. So this replaces all characters that could lead to another folder, or that a file system doesn't
    // allow.
    private string PathOf(string name) =>
        Path.Combine(BasePath, Forbidden().Replace(name, static match => $"%{(int)match.Value[0]:X2}"));

    [GeneratedRegex("""[\x00-\x1f"<>|:*?\\/%]|^\.|[. ]\z""")]
    private static partial Regex Forbidden();
}
