namespace Worbix.Server;

/// <summary>The request can't be granted. Players' clients know the messages of <see cref="Wire.ServerError"/>.</summary>
internal sealed class RefusedException(string message, string? description = null, string? key = null) : Exception(message)
{
    public string? Description { get; } = description;

    public string? Key { get; } = key;
}
