namespace Worbix.Server.Storage;

/// <summary>This version would lose what it doesn't know.</summary>
public sealed class NewerDatabaseException(string path) : Exception($"A newer version has written {path}. Start that one.");
