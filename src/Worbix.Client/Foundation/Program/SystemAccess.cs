/*
 * Puts the clock and the file system behind interfaces, so that a caller can be given another
 * source. DateTimeCore reads the local WallClock and ServerDateTime the server's time, and
 * FileSystem passes its calls on to the .NET file classes, except for writing, which goes through
 * WholeFile.
 */
namespace Worbix.Client;

public interface IDateTime
{
    DateTime UtcNow { get; }
}

public sealed class DateTimeCore : IDateTime
{
    public DateTime UtcNow => WallClock.UtcNow;
}

public sealed class ServerDateTime : IDateTime
{
    public DateTime UtcNow => CommonHelper.GetCurrentServerTime();
}

/// <summary>File operations that tests can replace. They don't catch exceptions.</summary>
public interface IFileSystem
{
    DirectoryInfo CreateDirectory(string path);

    string[] GetFiles(string path, string searchPattern, SearchOption searchOption);

    bool FileExists(string path);

    void FileDelete(string path);

    byte[] ReadAllBytesFromFile(string path);

    void WriteAllBytesToFile(string path, byte[] bytes);
}

public sealed class FileSystem : IFileSystem
{
    /// <summary>
    /// Succeeds if the directory already exists, and also creates missing parents.
    /// </summary>
    public DirectoryInfo CreateDirectory(string path) => Directory.CreateDirectory(path);

    public string[] GetFiles(string path, string searchPattern, SearchOption searchOption) =>
        Directory.GetFiles(path, searchPattern, searchOption);

    public bool FileExists(string path) => File.Exists(path);

    /// <summary>
    /// A missing file is no error here, but a missing directory throws an exception.
    /// </summary>
    public void FileDelete(string path) => File.Delete(path);

    public byte[] ReadAllBytesFromFile(string path) => File.ReadAllBytes(path);

    public void WriteAllBytesToFile(string path, byte[] bytes) =>
        WholeFile.Write(path, ".new", file => file.Write(bytes), isDurable: false);
}
