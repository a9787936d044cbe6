/*
 * Holds a flag with an optional value and an optional error text.
 */
namespace Worbix.Client;

public sealed record ClientGeneratedIdConfig(bool Generated, string? Value, string? Error);
