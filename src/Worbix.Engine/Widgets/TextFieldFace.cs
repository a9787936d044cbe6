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

    private string Shown => _field.IsPassword ? new string('•', _line.Text.Length) : _line.Text;

    /// <summary>The place between two letters that is nearest to a point of the field.</summary>
    public int IndexAt(float x)
    {
        var text = Shown;
        var (nearest, distance) = (0, MathF.Abs(-_shift - x));
        for (var i = 0; i < text.Length;)
        {
            i += StringInfo.GetNextTextElementLength(text, i);
            var away = MathF.Abs(WidthOf(text, i) - _shift - x);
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
        var text = Shown;
        if (text.Length == 0)
        {
            Draw(canvas, _field.Placeholder, size, Shade(0.7f));
        }
        var caret = WidthOf(text, _line.Caret);
        var width = WidthOf(text, text.Length);
        _shift = _field.HasFocus ? Math.Clamp(_shift, caret - size.Width, caret) : 0;
        _shift = width < size.Width
            ? (width - size.Width) * _field.Alignment.Fraction.X
            : Math.Clamp(_shift, 0, width - size.Width);

        canvas.Translate(-_shift, 0);
        using var paint = new SKPaint { Color = Shade(0.28f) };
        var (top, height) = ((size.Height - _field.Style.Size * 1.3f) / 2, _field.Style.Size * 1.3f);
        if (_line.Start != _line.End)
        {
            var start = WidthOf(text, _line.Start);
            canvas.DrawRect(start, top, WidthOf(text, _line.End) - start, height, paint);
        }
        Draw(canvas, text, new SKSize(width + 1, size.Height), Colour);
        if (_field.HasFocus && ShowsCaret)
        {
            paint.Color = _field.CaretColour;
            canvas.DrawRect(caret - CaretWidth / 2, top, CaretWidth, height, paint);
        }
    }

    private void Draw(SKCanvas canvas, string text, SKSize size, SKColor colour) =>
        new TextLayout(Read(text), size, _field.Alignment, wraps: false, smallestSize: 0).Draw(canvas, colour);

    private float WidthOf(string text, int length)
    {
        var content = Read(text[..length]);
        return content.Width(0, content.Text.Length);
    }

    private TextContent Read(string text) => TextReader.Read(text, _field.Style, hasTags: false);

    private SKColor Shade(float strength) => Colour.WithAlpha((byte)(Colour.Alpha * strength));
}
