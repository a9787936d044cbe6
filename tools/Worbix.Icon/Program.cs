using System.Buffers.Binary;
using System.Text;
using SkiaSharp;
using Worbix.Look;

switch (args)
{
    case [var path] when path.EndsWith(".ico", StringComparison.Ordinal):
        WriteForWindows(path);
        return 0;
    case [var path] when path.EndsWith(".icns", StringComparison.Ordinal):
        WriteForMac(path);
        return 0;
    default:
        Console.Error.WriteLine("Give the file for the icon: src/Worbix.Desktop/Icon.ico or, for macOS, src/Worbix.Desktop/Icon.icns");
        return 1;
}

// Writes an icon file for Windows. It contains a header, an entry of 16 bytes for each picture, and the pictures themselves.
static void WriteForWindows(string path)
{
    int[] sides = [16, 24, 32, 48, 64, 128, 256];
    var pictures = Array.ConvertAll(sides, Draw);
    using var file = new BinaryWriter(File.Create(path));
    file.Write([0, 0, 1, 0, (byte)sides.Length, 0]);
    var start = 6 + 16 * sides.Length;
    for (var i = 0; i < sides.Length; i++)
    {
        // A size of 256 doesn't fit into a byte, so it is written as 0.
        file.Write([(byte)sides[i], (byte)sides[i], 0, 0, 1, 0, 32, 0]);
        file.Write(pictures[i].Length);
        file.Write(start);
        start += pictures[i].Length;
    }
    foreach (var picture in pictures)
    {
        file.Write(picture);
    }
}

// Writes an icon file for macOS. It contains a header and the pictures. Each part begins with its kind and its length, including these 8 bytes.
static void WriteForMac(string path)
{
    (string Kind, int Side)[] kinds = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)];
    var pictures = Array.ConvertAll(kinds, static kind => Draw(kind.Side));
    using var file = File.Create(path);
    WriteHead("icns", pictures.Sum(static picture => 8 + picture.Length));
    for (var i = 0; i < kinds.Length; i++)
    {
        WriteHead(kinds[i].Kind, pictures[i].Length);
        file.Write(pictures[i]);
    }

    void WriteHead(string kind, int length)
    {
        Span<byte> head = stackalloc byte[8];
        Encoding.ASCII.GetBytes(kind, head);
        BinaryPrimitives.WriteInt32BigEndian(head[4..], head.Length + length);
        file.Write(head);
    }
}

static byte[] Draw(int side)
{
    using var surface = SKSurface.Create(new SKImageInfo(side, side));
    Wordmark.Icon.Draw(surface.Canvas, new SKSize(side, side));
    using var picture = surface.Snapshot();
    using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
    return data.ToArray();
}
