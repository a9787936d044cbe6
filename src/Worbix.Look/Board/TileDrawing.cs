namespace Worbix.Look;

/// <summary>Draws a tile: the body, the disc under a traced letter, and the letter. The canvas begins at the tile's upper left corner.</summary>
public static class TileDrawing
{
    private const float Corner = 0.21f;

    public static void Body(SKCanvas canvas, float side, in TileLook look, char bonus = default)
    {
        var corner = side * Corner;
        if (side > 60)
        {
            var shadow = SKRect.Create(side * 0.03f, side * float.Lerp(0.085f, 0.06f, look.Depth), side * 0.94f, side);
            var strength = (byte)float.Lerp(107, 77, look.Depth);
            canvas.Shadow(shadow, corner, side * (look.Depth > 0.5f ? 0.03f : 0.05f), Palette.Shadow.WithAlpha(strength));
        }
        var face = new SKRect(0, Drop(side, look), side, side * float.Lerp(0.95f, 0.98f, look.Depth));
        canvas.Fill(face with { Bottom = side }, corner, look.Edge);
        canvas.Fill(face, corner, look.Top, look.Face);
        canvas.TopLight(face, corner, MathF.Max(1.5f, side * 0.014f), look.TopLight, side * 0.3f);
        if (bonus is 'V' or 'W' && side > 60)
        {
            PaintWordFrame(canvas, face, side, corner, bonus, look);
        }
    }

    /// <summary>The disc under a traced letter.</summary>
    public static void Bead(SKCanvas canvas, float side, in TileLook look, bool isFirst = false)
    {
        if (look.Line.Alpha > 0)
        {
            canvas.Disc(side / 2, side * 0.505f, side * (isFirst ? 0.355f : 0.3f), look.Line);
        }
    }

    /// <summary>The ring around the last traced tile, where the finger is.</summary>
    public static void Ring(SKCanvas canvas, float side, in TileLook look) =>
        canvas.Frame(new SKRect(0, Drop(side, look), side, side * 0.98f), side * Corner, look.Line, side * 0.034f);

    /// <summary>The letter. Its points are hidden while the tile is traced.</summary>
    public static void Letter(SKCanvas canvas, float side, in TileLook look, string letter, int value = 0, char bonus = default)
    {
        var drop = Drop(side, look);
        var (size, middle) = (letter, value) switch
        {
            ({ Length: > 1 }, _) => (0.42f, 0.48f),
            // Wide letters are smaller, because they would touch the points in the tile's lower right corner.
            ("Щ", > 0) => (0.46f, 0.43f),
            ("Д" or "Q", > 0) => (0.52f, 0.46f),
            _ => (0.54f, 0.48f),
        };
        canvas.Write(letter, side / 2, drop + side * middle, new TextStyle(side * size, FontWeight.ExtraBold), look.Letter, SKTextAlign.Center);
        if (value > 0 && look.Depth < 1)
        {
            var digits = new TextStyle(side * 0.15f, FontWeight.Bold);
            canvas.WriteOn(Numbers.Text(value), side * 0.86f, side * 0.83f, digits, Palette.Ink2.WithAlpha((byte)((1 - look.Depth) * 255)), SKTextAlign.Right);
        }
        Mark(canvas, side * 0.145f, drop + side * 0.145f, side * 0.28f, bonus);
    }

    /// <summary>A bonus mark without a tile: a circle for letters, a square for words.</summary>
    public static void Mark(SKCanvas canvas, float x, float y, float width, char bonus)
    {
        if (MarkText(bonus) is not { } text)
        {
            return;
        }
        var area = SKRect.Create(x - width / 2, y - width / 2, width, width);
        canvas.Fill(area, bonus is 'D' or 'T' ? width / 2 : width * 0.24f, MarkColour(bonus));
        canvas.Write(text, x, y, new TextStyle(width * 0.45f, FontWeight.ExtraBold), Palette.Ivory, SKTextAlign.Center);
    }

    private static void PaintWordFrame(SKCanvas canvas, SKRect face, float side, float corner, char bonus, in TileLook look)
    {
        var inset = side * 0.036f;
        face.Inflate(-inset, -inset);
        // A red frame would be invisible on a red tile.
        var colour = look.Face == Tone.Bad.Face ? Tone.Bad.Label.WithAlpha(150) : MarkColour(bonus);
        canvas.Frame(face, corner - inset * 0.8f, colour, side * (bonus == 'W' ? 0.034f : 0.018f));
    }

    private static float Drop(float side, in TileLook look) => side * 0.03f * look.Depth;

    private static string? MarkText(char bonus) => bonus switch { 'D' => "DL", 'T' => "TL", 'V' => "DW", 'W' => "TW", _ => null };

    private static SKColor MarkColour(char bonus) => bonus switch
    {
        'D' => Palette.DoubleLetter,
        'T' => Palette.TripleLetter,
        'V' => Palette.DoubleWord,
        _ => Palette.TripleWord,
    };
}
