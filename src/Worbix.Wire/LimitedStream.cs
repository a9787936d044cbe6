/*
 * Wraps a stream and counts the bytes it hands out, so that data of unknown length can't grow past
 * a limit unnoticed. Both read overloads end in the span one, which keeps the count. Disposing
 * this stream leaves the inner one open.
 */
namespace Worbix.Wire;

/// <summary>Reads another stream, up to a number of bytes. Reading more is an error.</summary>
internal sealed class LimitedStream(Stream inner, long maxLength) : Stream
{
    private long _read;

    public override bool CanRead => true;
    public override bool CanSeek => false;
    public override bool CanWrite => false;
    public override long Length => throw new NotSupportedException();

    public override long Position
    {
        get => throw new NotSupportedException();
        set => throw new NotSupportedException();
    }

    public override int Read(Span<byte> buffer)
    {
        var read = inner.Read(buffer);
        // Counted after the inner read, so exactly maxLength bytes still pass: with a limit of 10,
        // reads of 6 and 4 succeed, and one more byte throws.
        _read += read;
        return _read <= maxLength ? read : throw new InvalidDataException($"The data is longer than {maxLength} bytes");
    }

    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override void Flush() => throw new NotSupportedException();

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
