namespace Worbix.Server;

/// <summary>Another server uses the same data. Two servers would not notice each other's changes.</summary>
/// <param name="folder">The folder with the data.</param>
/// <param name="address">The address of the other server.</param>
public sealed class ServerRunningException(string folder, string address)
    : Exception($"Another server uses {folder} and answers at {address}. Close it first, or play there.")
{
    public string Address { get; } = address;
}
