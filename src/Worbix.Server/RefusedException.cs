namespace Worbix.Server;

/// <summary>The server refuses the request. Clients can explain the messages of <see cref="Wire.ServerError"/> to players.</summary>
internal sealed class RefusedException(string message, string? description = null, string? key = null) : Exception(message)
{
    public string? Description { get; } = description;

    public string? Key { get; } = key;
}
