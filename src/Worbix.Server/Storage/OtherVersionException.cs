namespace Worbix.Server.Storage;

/// <summary>The server's file was written by a newer version, or by a version from before the first release. The file isn't changed.</summary>
public sealed class OtherVersionException(string path)
    : Exception($"Another version of Worbix has written {path}, and this one can't read it. Start that one, or move the file away.");
