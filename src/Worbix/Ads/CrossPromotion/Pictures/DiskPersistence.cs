using System.Globalization;
using System.Text.RegularExpressions;

namespace Worbix.Ads;

/// <summary>Stores assets as files, and finds them by their web addresses. If there are too many files, the oldest are deleted.</summary>
public interface IDiskPersistence
{
    /// <param name="folderPath">A path below the folder of the player's data.</param>
    /// <param name="fileNameSearchRegex">A pattern that finds the name of a file in an address.</param>
    void Init(string folderPath, byte maxFiles, string fileNameSearchRegex);

    bool FileExists(string fileName);

    byte[]? GetBytesFromFile(string fileName);

    void SaveBytesToFile(string fileName, byte[] bytes);

    void DeleteFile(string fileName);

    void DeleteOtherFilesThan(IEnumerable<string> fileNames);
}

/// <summary>Each file is named by the end of its address and the second in which it was written: "creative.png@123456".</summary>
public sealed partial class DiskPersistence(IFileSystem fileSystem, IDateTime dateTime) : IDiskPersistence
{
    private const char OrderPrefix = '@';

    /// <summary>File names contain the seconds since this moment. It is in local time, not UTC, because existing files were named that way.</summary>
    private static readonly DateTime OriginDateTimePoint = new DateTime(2020, 1, 1, 0, 0, 0, DateTimeKind.Local).ToUniversalTime();

    private static readonly char[] Forbidden = Path.GetInvalidFileNameChars();

    public DiskPersistence()
        : this(new FileSystem(), new DateTimeCore())
    {
    }

    public string FolderPath { get; private set; } = "";

    public string FileNameSearchRegex { get; private set; } = "";

    public byte MaxFiles { get; private set; }

    public void Init(string folderPath, byte maxFiles, string fileNameSearchRegex)
    {
        (FolderPath, MaxFiles, FileNameSearchRegex) = (folderPath, maxFiles, fileNameSearchRegex);
        try
        {
            fileSystem.CreateDirectory(GetAbsoluteFolderPath());
        }
        catch (Exception exception) when (IsOfFileSystem(exception))
        {
            throw new AssetManagerException(
                $"Error on Directory.CreateDirectory for sent in folderPath '{folderPath}' in init(). Origin error: '{exception}'");
        }
        UpdateStorage();
    }

    public bool FileExists(string fileName) => GetFileNameFromSystem(fileName) is not null;

    public byte[]? GetBytesFromFile(string fileName) =>
        GetFileNameFromSystem(fileName) is { } path ? Try(() => fileSystem.ReadAllBytesFromFile(path)) : null;

    public void SaveBytesToFile(string fileName, byte[] bytes)
    {
        var seconds = (long)(dateTime.UtcNow - OriginDateTimePoint).TotalSeconds;
        var path = $"{GetAbsoluteFilePath(GetShortName(fileName))}{OrderPrefix}{unchecked((uint)Math.Min(seconds, uint.MaxValue))}";
        Try(() => fileSystem.WriteAllBytesToFile(path, bytes));
        UpdateStorage();
    }

    public void DeleteFile(string fileName)
    {
        if (GetFileNameFromSystem(fileName) is { } path)
        {
            Try(() => fileSystem.FileDelete(path));
        }
    }

    public void DeleteOtherFilesThan(IEnumerable<string> fileNames)
    {
        var kept = fileNames.Select(name => GetShortName(name).Escape()).ToHashSet();
        foreach (var path in GetFiles().Where(path => !kept.Contains(Split(path).Name)))
        {
            Try(() => fileSystem.FileDelete(path));
        }
    }

    /// <summary>Makes a short name for storing a file: the part of its address that the regex finds, after the address's UUID, if any.</summary>
    public static string ShortenAndSanitizeFileName(string? fileName, string shorterFileNameRegex)
    {
        var name = (fileName ?? "").Replace("%2F", "/", StringComparison.Ordinal);
        if (shorterFileNameRegex.Length > 0 && Regex.Match(name, shorterFileNameRegex) is { Success: true } found)
        {
            name = IdOfFolder().Match(name) is { Success: true } id ? $"{id.Value.Trim('/')}-{found.Value}" : found.Value;
        }
        return string.Join('_', name.Replace(':', '-').Replace('?', '+').Replace('/', '_').Split(Forbidden));
    }

    public string GetAbsoluteFolderPath() => Path.Combine(App.DataPath, FolderPath);

    public string GetAbsoluteFilePath(string shortName) => Path.Combine(GetAbsoluteFolderPath(), shortName.Escape());

    public string? GetFileNameFromSystem(string fileName)
    {
        var name = GetShortName(fileName).Escape();
        return GetFiles().FirstOrDefault(path => Split(path).Name == name);
    }

    private string GetShortName(string fileName) => ShortenAndSanitizeFileName(fileName, FileNameSearchRegex);

    /// <summary>Deletes the oldest files. Files without a time in their names were not written by this class, and stay.</summary>
    private void UpdateStorage()
    {
        var files = GetFiles().Where(static path => Split(path).Time is not null).OrderBy(static path => Split(path).Time).ToArray();
        foreach (var path in files.SkipLast(MaxFiles))
        {
            Try(() => fileSystem.FileDelete(path));
        }
    }

    private string[] GetFiles() => Try(() => fileSystem.GetFiles(GetAbsoluteFolderPath(), "*", SearchOption.TopDirectoryOnly)) ?? [];

    private static (string Name, uint? Time) Split(string path)
    {
        var file = Path.GetFileName(path);
        var end = file.LastIndexOf(OrderPrefix);
        return end >= 0 && uint.TryParse(file.AsSpan(end + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var time)
            ? (file[..end], time)
            : (file, null);
    }

    /// <summary>A file that can't be read or written counts as missing, and will be downloaded again.</summary>
    private static T? Try<T>(Func<T> action) where T : class
    {
        try
        {
            return action();
        }
        catch (Exception exception) when (IsOfFileSystem(exception))
        {
            return null;
        }
    }

    private static void Try(Action action) => Try<object>(() =>
    {
        action();
        return action;
    });

    private static bool IsOfFileSystem(Exception exception) => exception is IOException or UnauthorizedAccessException;

    [GeneratedRegex(@"\/[0-9a-f]{8}-[0-9a-f]{4}-[1-5][0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}\/")]
    private static partial Regex IdOfFolder();
}
