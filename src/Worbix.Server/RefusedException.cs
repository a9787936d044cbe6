namespace Worbix.Server;

/// <summary>Thrown to refuse a request. Clients can explain the message to players if it is one of <see cref="Wire.ServerError"/>.</summary>
internal sealed class RefusedException(string message, string? description = null, string? key = null) : Exception(message)
{
    public string? Description { get; } = description;

    public string? Key { get; } = key;
}
