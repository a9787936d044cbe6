namespace Worbix.Wire.Rooms;

/// <summary>Bytes that a game stores in a room. Only the game knows their meaning. Most of them are JSON text.</summary>
public interface IPayload
{
    /// <summary>True until bytes are set. An array of length 0 counts as set.</summary>
    bool Empty { get; }

    /// <summary>A copy of the bytes. It is an error when the payload is empty.</summary>
    byte[] GetByteArray();
}

public interface IMutablePayload : IPayload
{
    void SetByteArray(byte[] bytes);
}

public sealed class ByteArrayPayload : IMutablePayload
{
    private byte[]? _bytes;

    public ByteArrayPayload()
    {
    }

    public ByteArrayPayload(byte[] bytes) => SetByteArray(bytes);

    public bool Empty => _bytes is null;

    public byte[] GetByteArray() => _bytes?.ToArray() ?? throw new ArgumentException("The payload is empty.");

    public void SetByteArray(byte[] bytes)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        _bytes = [.. bytes];
    }
}
