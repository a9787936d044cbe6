/*
 * Draws a coin, a chip and a banknote as layers of vector shapes. Coin and Chip can stand alone as
 * a Graphic, where Paint centres them and fits them to the shorter side, or be placed inside
 * another picture through their static Draw; PlayMoney offers only Draw. The layers go from back
 * to front, so the order of the calls decides what stays visible.
 */
namespace Worbix.Look;

public sealed class Coin : Graphic
{
    protected override void Paint(SKCanvas canvas, SKSize size) =>
        Draw(canvas, size.Width / 2, size.Height / 2, MathF.Min(size.Width, size.Height) / 2);

    public static void Draw(SKCanvas canvas, float x, float y, float radius)
    {
        var top = y - radius * 0.04f;
        // This disc lies lower than the face and is drawn first, so only a crescent of it shows.
        // With radius 50 it ends 56 below y, the face 46.5 below.
        canvas.Disc(x, y + radius * 0.12f, radius, Tone.Gold.Edge);
        canvas.Disc(x, top, radius * 0.97f, Tone.Gold.Top, Tone.Gold.Face);
        canvas.Ring(x, top, radius * 0.68f, Palette.Rgb(0xD6982A), radius * 0.11f);
        canvas.Write("W", x, top, new TextStyle(radius * 0.78f, FontWeight.ExtraBold), Palette.Rgb(0x8A5A08), SKTextAlign.Center);
    }
}

public sealed class Chip : Graphic
{
    protected override void Paint(SKCanvas canvas, SKSize size) =>
        Draw(canvas, size.Width / 2, size.Height / 2, MathF.Min(size.Width, size.Height) / 2);

    public static void Draw(SKCanvas canvas, float x, float y, float radius)
    {
        var top = y - radius * 0.04f;
        canvas.Disc(x, y + radius * 0.12f, radius, Tone.Sky.Edge);
        canvas.Disc(x, top, radius * 0.97f, Tone.Sky.Face);
        for (var notch = 0; notch < 6; notch++)
        {
            // A notch takes 24 of each 60 degrees, the first from 78 to 102, which leaves 36
            // degrees of face between neighbours.
            canvas.Arc(x, top, radius * 0.8f, notch * 60 + 78, 24, Palette.Ivory, radius * 0.3f);
        }
        canvas.Disc(x, top, radius * 0.5f, Palette.Rgb(0xE9F7FC));
        canvas.Icon(Icons.Chips, x, top, radius * 0.92f, Palette.Rgb(0x17607C));
    }
}

/// <summary>A banknote that the game has invented.</summary>
public static class PlayMoney
{
    public static void Draw(SKCanvas canvas, float x, float y, float radius)
    {
        var note = SKRect.Create(x - radius, y - radius * 0.66f, radius * 2, radius * 1.24f);
        canvas.Fill(new SKRect(note.Left, note.Top + radius * 0.14f, note.Right, note.Bottom + radius * 0.14f), radius * 0.24f, Tone.Good.Edge);
        canvas.Fill(note, radius * 0.24f, Tone.Good.Face);
        canvas.Disc(x, note.MidY, radius * 0.44f, Palette.Ivory);
        canvas.Write("W", x, note.MidY, new TextStyle(radius * 0.56f, FontWeight.ExtraBold), Tone.Good.Edge, SKTextAlign.Center);
    }
}
