using System.Globalization;
using SkiaSharp;

namespace Worbix.Engine;

/// <summary>The letters, caret and selection of a text field. A line longer than the field moves along with the caret.</summary>
internal sealed class TextFieldFace : Graphic
{
    private const float CaretWidth = 4;

    private readonly TextField _field;
    private readonly TextFieldLine _line;
    private float _shift;

    public TextFieldFace(TextField field, TextFieldLine line) => (_field, _line, TakesPointer) = (field, line, true);

    public bool ShowsCaret { get; set; }

    /// <summary>Whether the text begins at the right.</summary>
    public bool IsRightToLeft => Read(Shown).IsRightToLeft;

    private string Shown => _field.IsPassword ? new string('•', _line.Text.Length) : _line.Text;

    /// <summary>The place between two letters that is nearest to a point of the field.</summary>
    public int IndexAt(float x)
    {
        var (text, content) = (Shown, Read(Shown));
        x += _shift;
        if (x <= 0 || x >= content.Width(0, content.Text.Length))
        {
            return (x <= 0) == content.IsRightToLeft ? text.Length : 0;
        }
        var (nearest, distance) = (0, MathF.Abs(PlaceOf(content, 0) - x));
        for (int i = 0, length = 0; i < text.Length;)
        {
            var letter = StringInfo.GetNextTextElement(text, i);
            i += letter.Length;
            length += LengthOf(letter);
            var away = MathF.Abs(PlaceOf(content, length) - x);
            if (away < distance)
            {
                (nearest, distance) = (i, away);
            }
        }
        return nearest;
    }

    protected internal override void Paint(SKCanvas canvas, SKSize size)
    {
        canvas.ClipRect(new SKRect(-CaretWidth, 0, size.Width + CaretWidth, size.Height));
        var (text, content) = (Shown, Read(Shown));
        if (text.Length == 0)
        {
            Draw(canvas, Read(_field.Placeholder), size, Shade(0.7f));
        }
        var caret = PlaceOf(content, LengthOf(text[.._line.Caret]));
        var width = content.Width(0, content.Text.Length);
        _shift = _field.HasFocus ? Math.Clamp(_shift, caret - size.Width, caret) : content.IsRightToLeft ? width : 0;
        _shift = width < size.Width
            ? (width - size.Width) * _field.Alignment.Fraction.X
            : Math.Clamp(_shift, 0, width - size.Width);

        canvas.Translate(-_shift, 0);
        using var paint = new SKPaint { Color = Shade(0.28f) };
        var (top, height) = ((size.Height - _field.Style.Size * 1.3f) / 2, _field.Style.Size * 1.3f);
        if (_line.Start != _line.End)
        {
            var (start, end) = (LengthOf(text[.._line.Start]), LengthOf(text[.._line.End]));
            foreach (var (part, x) in Parts(content))
            {
                if (Math.Max(start, part.Start) is var first && Math.Min(end, part.End) is var last && first < last)
                {
                    var (from, to) = (PlaceIn(content, part, first), PlaceIn(content, part, last));
                    canvas.DrawRect(x + MathF.Min(from, to), top, MathF.Abs(to - from), height, paint);
                }
            }
        }
        Draw(canvas, content, new SKSize(width + 1, size.Height), Colour);
        if (_field.HasFocus && ShowsCaret)
        {
            paint.Color = _field.CaretColour;
            canvas.DrawRect(caret - CaretWidth / 2, top, CaretWidth, height, paint);
        }
    }

    private void Draw(SKCanvas canvas, TextContent content, SKSize size, SKColor colour) =>
        new TextLayout(content, size, _field.Alignment, wraps: false, smallestSize: 0).Draw(canvas, colour);

    /// <summary>The number of characters that are shown for a text. For example, an emoji of several characters is shown as one picture.</summary>
    private int LengthOf(string text) => Read(text).Text.Length;

    /// <summary>The parts of the line with their left ends.</summary>
    private static IEnumerable<(TextPart Part, float Left)> Parts(TextContent content)
    {
        var x = 0f;
        foreach (var part in content.InOrder(0, content.Text.Length))
        {
            yield return (part, x);
            x += content.Width(part.Start, part.End);
        }
    }

    /// <summary>The caret's place after this many characters. Between words of two directions, it stands beside the letter before it.</summary>
    private static float PlaceOf(TextContent content, int length)
    {
        var (part, left) = Parts(content).FirstOrDefault(at => at.Part.Start < Math.Max(length, 1) && length <= at.Part.End);
        return left + PlaceIn(content, part, length);
    }

    /// <summary>The caret's place after this many characters, measured from the left end of their part.</summary>
    private static float PlaceIn(TextContent content, TextPart part, int length)
    {
        // Letters that share a glyph also share its width.
        var (start, end) = (length, length);
        while (start > part.Start && start < part.End && content.Advances[start] == 0)
        {
            start--;
        }
        while (end < part.End && content.Advances[end] == 0)
        {
            end++;
        }
        var way = content.Width(part.Start, start) + (start < end ? content.Advances[start] * (length - start) / (end - start) : 0);
        return part.Level == 1 ? content.Width(part.Start, part.End) - way : way;
    }

    private TextContent Read(string text) => TextReader.Read(text, _field.Style with { IsTyped = true }, hasTags: false);

    private SKColor Shade(float strength) => Colour.WithAlpha((byte)(Colour.Alpha * strength));
}
