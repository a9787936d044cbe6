namespace Worbix.Client;

/// <summary>What a <see cref="ClientGeneratedId"/> is made from.</summary>
public sealed record ClientGeneratedIdConfig(bool Generated, string? Value, string? Error);
