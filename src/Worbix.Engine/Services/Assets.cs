namespace Worbix.Engine;

/// <summary>The files that are shipped with the game. A path begins below the assets folder, and has no file extension: "Dictionaries/en".</summary>
public static class Assets
{
    // The path and the file of each asset. Only these files can be read, so a path with ".." never leads out of the assets folder.
    private static readonly Lazy<Dictionary<string, string>> Files = new(static () => Find(Path.Combine(AppContext.BaseDirectory, "assets")));

    /// <summary>Null, with one line in the log, when there is no such file.</summary>
    public static byte[]? Bytes(string path) => Locate(path) is { } file ? File.ReadAllBytes(file) : null;

    public static string? Text(string path) => Locate(path) is { } file ? File.ReadAllText(file) : null;

    public static Stream? Open(string path) => Locate(path) is { } file ? File.OpenRead(file) : null;

    private static string? Locate(string path)
    {
        if (Files.Value.TryGetValue(path, out var file))
        {
            return file;
        }
        Log.Warning($"There is no asset '{path}'.");
        return null;
    }

    private static Dictionary<string, string> Find(string folder)
    {
        var files = new Dictionary<string, string>();
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            files[path] = file;
            files[path[..^Path.GetExtension(path).Length]] = file;
        }
        return files;
    }
}
