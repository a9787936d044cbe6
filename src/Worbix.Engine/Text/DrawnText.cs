using SkiaSharp;

namespace Worbix.Engine;

/// <summary>One line of text for graphics that draw letters themselves. It is prepared once and drawn any number of times.</summary>
public sealed class DrawnText
{
    private readonly TextLayout _layout;
    private readonly float _size;

    public DrawnText(string text, TextStyle style)
    {
        var content = TextReader.Read(text, style, hasTags: false);
        var room = content.Width(0, content.Text.Length);
        _size = style.Size;
        _layout = new TextLayout(content, new SKSize(room, _size), Alignment.Left, wraps: false, smallestSize: 0);
        Width = MathF.Max(0, room - content.Style.Tracking);
    }

    public float Width { get; }

    /// <summary>Draws the line. <paramref name="x"/> is its left end, and <paramref name="centre"/> is the vertical middle of its capitals.</summary>
    public void Draw(SKCanvas canvas, float x, float centre, SKColor colour)
    {
        canvas.Save();
        canvas.Translate(x, centre - _size / 2);
        _layout.Draw(canvas, colour);
        canvas.Restore();
    }
}
