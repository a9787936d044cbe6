namespace Worbix.Client;

/// <summary>The data from which a <see cref="ClientGeneratedId"/> is created.</summary>
public sealed record ClientGeneratedIdConfig(bool Generated, string? Value, string? Error);
