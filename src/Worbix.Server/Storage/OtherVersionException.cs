namespace Worbix.Server.Storage;

/// <summary>A newer version has written the server's file, or one from before the first release. The file stays as it is.</summary>
public sealed class OtherVersionException(string path)
    : Exception($"Another version of Worbix has written {path}, and this one can't read it. Start that one, or move the file away.");
