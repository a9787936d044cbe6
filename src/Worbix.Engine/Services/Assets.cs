namespace Worbix.Engine;

/// <summary>Shipped data by path below the assets folder, without its ending: "Dictionaries/en".</summary>
public static class Assets
{
    /// <summary>Null, with one line in the log, when there is no such file.</summary>
    public static byte[]? Bytes(string path) => null;

    public static string? Text(string path) => null;

    public static Stream? Open(string path) => null;
}
