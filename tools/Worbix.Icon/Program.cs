using SkiaSharp;
using Worbix.Look;

if (args is not [var path])
{
    Console.Error.WriteLine("Give the file for the icon: src/Worbix.Desktop/Icon.ico");
    return 1;
}

// An icon is a list of pictures: a head, an entry of 16 bytes for each, and the pictures themselves.
int[] sides = [16, 24, 32, 48, 64, 128, 256];
var pictures = Array.ConvertAll(sides, Draw);
using var file = new BinaryWriter(File.Create(path));
file.Write([0, 0, 1, 0, (byte)sides.Length, 0]);
var start = 6 + 16 * sides.Length;
for (var i = 0; i < sides.Length; i++)
{
    // 256 doesn't fit into a byte and is written as 0.
    file.Write([(byte)sides[i], (byte)sides[i], 0, 0, 1, 0, 32, 0]);
    file.Write(pictures[i].Length);
    file.Write(start);
    start += pictures[i].Length;
}
foreach (var picture in pictures)
{
    file.Write(picture);
}
return 0;

static byte[] Draw(int side)
{
    using var surface = SKSurface.Create(new SKImageInfo(side, side));
    Wordmark.Icon.Draw(surface.Canvas, new SKSize(side, side));
    using var picture = surface.Snapshot();
    using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
    return data.ToArray();
}
