using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>One file for each value: its JSON, encrypted. A file is always whole, whenever the program ends.</summary>
public sealed partial class FileOnlyPersistence : IPersistence
{
    /// <summary>Marks a file that is still being written. No stored name ends so: a "%" of theirs is always followed by two digits.</summary>
    private const string Unfinished = "%new";

    private readonly byte[] _sharedKey;
    private readonly byte[] _vector = Encryption.StringToByteArray(DeploymentSettings.Current.FileVector);
    private readonly bool _durable;

    public FileOnlyPersistence(string basePath, byte[] sharedKey, bool durable = true) =>
        (BasePath, _sharedKey, _durable) = (Path.TrimEndingDirectorySeparator(basePath), sharedKey, durable);

    public string BasePath { get; }

    public T? Get<T>(string name, T? def = default) => TryRead(name, out T? value) ? value : def;

    /// <summary>The text begins with the file's byte-order mark.</summary>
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
        try
        {
            PutWithException(name, value);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            CoreLogger.LogError(exception.ToString());
            return false;
        }
    }

    public void PutWithException(string name, object? value)
    {
        var content = Encode(value);
        if (!Holds(PathOf(name), content))
        {
            WholeFile.Write(PathOf(name), Unfinished, file => file.Write(content), _durable);
        }
    }

    public bool Remove(string name)
    {
        var existed = Contains(name);
        if (Directory.Exists(BasePath))
        {
            File.Delete(PathOf(name));
            File.Delete(PathOf(name) + Unfinished);
        }
        return existed;
    }

    public bool Contains(string name) => File.Exists(PathOf(name));

    public List<string> Keys() =>
    [
        .. (Directory.Exists(BasePath) ? Directory.EnumerateFiles(BasePath) : [])
            .Select(path => Path.GetFileName(path))
            .Select(file => Uri.UnescapeDataString(file.EndsWith(Unfinished, StringComparison.Ordinal) ? file[..^Unfinished.Length] : file))
            .Distinct(),
    ];

    /// <summary>A damaged file counts as missing; the next value replaces it.</summary>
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
                _sharedKey, _vector, File.ReadAllBytes(PathOf(name)), Encoding.UTF8, Json.Serializer, bypassCompression: true);
            return true;
        }
        catch (Exception exception)
        {
            CoreLogger.LogWarning($"{name} is unreadable: {exception.Message}");
            return false;
        }
    }

    /// <summary>A slow disk needs long to write, and the picture waits for it: what is there already isn't written again.</summary>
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

    private byte[] Encode(object? value) =>
        Encryption.SerializeCompressEncrypt(_sharedKey, _vector, value, Encoding.UTF8, Json.Serializer, bypassCompression: true);

    // Names can hold ids from the server: none of them may lead out of the folder or be refused by the file system.
    private string PathOf(string name) =>
        Path.Combine(BasePath, Forbidden().Replace(name, static match => $"%{(int)match.Value[0]:X2}"));

    [GeneratedRegex("""[\x00-\x1f"<>|:*?\\/%]|^\.|[. ]\z""")]
    private static partial Regex Forbidden();
}
