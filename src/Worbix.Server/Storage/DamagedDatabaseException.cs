namespace Worbix.Server.Storage;

/// <summary>The server's file can't be read, and trying again won't help.</summary>
public sealed class DamagedDatabaseException(string path, string? fault) : Exception($"{path} is damaged: {fault}")
{
    public string Path { get; } = path;
}
