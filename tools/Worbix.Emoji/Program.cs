/*
 * Draws the listed emoji with a colour font and packs the pictures into a zip archive with a table
 * of them. The loop takes entries from EmojiList, skips those for which Draw returns null, and
 * collects one row per picture. The table is written after the loop, when the rows are complete.
 */
using System.IO.Compression;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Worbix.Emoji;
using Worbix.Look;

if (args is not [var list, var fontFile, var target])
{
    Console.Error.WriteLine("Give Unicode's list of emoji (emoji-test.txt), a colour font, and the file to write: assets/Resources/Prefabs/EmojisDB.zip");
    return 1;
}

const int Side = 96;
using var typeface = SKTypeface.FromFile(fontFile);
using var font = new SKFont(typeface, 109);
using var shaper = new SKShaper(typeface);

using var archive = new ZipArchive(File.Create(target), ZipArchiveMode.Create);
var rows = new List<string>();
var counts = new Dictionary<Category, int>();
foreach (var (name, sequence, category) in EmojiList.Read(list))
{
    if (Draw(sequence) is not { } picture)
    {
        continue;
    }
    // Counted only after Draw succeeds, so the numbers in each category run from 1 without gaps.
    var index = counts[category] = counts.GetValueOrDefault(category) + 1;
    var emoji = new Emoji(name, EmojiList.WithoutVariants(sequence), index, category);
    rows.Add($"{emoji.shortCode}\t{emoji.unicode}\t{emoji.category}");
    using var file = archive.CreateEntry(emoji.DefaultImageSourceName + ".webp", CompressionLevel.NoCompression).Open();
    picture.SaveTo(file);
}
using (var index = new StreamWriter(archive.CreateEntry("emojis.tsv").Open()))
{
    index.Write(string.Join('\n', rows));
}
Console.WriteLine($"{rows.Count} emoji");
return 0;

// Draws an emoji. Null when the font has no single picture for these characters.
SKData? Draw(string sequence)
{
    var shaped = shaper.Shape(sequence, font);
    // Glyphs without width don't count. If several remain, the font has no combined picture, and
    // glyph 0 means that the character is missing.
    var glyphs = shaped.Codepoints.Where(glyph => font.GetGlyphWidths([(ushort)glyph])[0] > 0).ToArray();
    if (glyphs is not [> 0])
    {
        return null;
    }
    using var blob = SKTextBlob.Create(BitConverter.GetBytes((ushort)glyphs[0]), SKTextEncoding.GlyphId, font)!;
    font.GetGlyphWidths([(ushort)glyphs[0]], out var bounds);
    using var surface = SKSurface.Create(new SKImageInfo(Side, Side));
    // The longer side fills the picture: bounds of 120 by 100 give a scale of 0.8, and the centre
    // then lies at 96 / 0.8 / 2 = 60 units.
    var scale = Side / MathF.Max(bounds[0].Width, bounds[0].Height);
    surface.Canvas.Scale(scale);
    surface.Canvas.DrawText(blob, Side / scale / 2 - bounds[0].MidX, Side / scale / 2 - bounds[0].MidY, new SKPaint { IsAntialias = true });
    using var image = surface.Snapshot();
    return image.Encode(SKEncodedImageFormat.Webp, 85);
}
