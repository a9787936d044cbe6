using System.Numerics;
using SkiaSharp;

namespace Worbix.Engine;

/// <summary>A text that is arranged in an area, ready to be drawn any number of times.</summary>
internal sealed class TextLayout
{
    private static readonly SKPaint Ink = new() { IsAntialias = true };
    private static readonly List<TextLine> Lines = [];

    private readonly List<Piece> _pieces = [];
    private readonly TextContent _content;
    private readonly TextStyle _style;
    private readonly float _scale;

    public TextLayout(TextContent content, SKSize area, Alignment alignment, bool wraps, float smallestSize)
    {
        (_content, _style, Area) = (content, content.Style, area);
        _scale = FindScale(area, wraps, smallestSize);
        if (Break(area, wraps, _scale) && alignment.Fraction.X == 0.5f)
        {
            Balance(area.Width / _scale);
        }
        var isCut = CutToHeight(area);
        Place(area, alignment.Fraction, isCut);
    }

    private readonly record struct Piece(SKTextBlob? Letters, Sprite? Picture, SKPoint Place, SKColor? Colour);

    public SKSize Area { get; }

    /// <summary>Whether a part of the text is left out.</summary>
    public bool IsCut { get; private set; }

    public static SKSize Measure(TextContent content, float width)
    {
        LineBreaks.Find(content, width, Lines);
        return new SKSize(Lines.Max(static line => line.Width), Lines.Count * content.Style.Size * content.Style.LineHeight);
    }

    public void Draw(SKCanvas canvas, SKColor colour)
    {
        var pictureSize = _content.PictureSize * _scale;
        foreach (var piece in _pieces)
        {
            if (piece.Letters is { } letters)
            {
                Ink.Color = piece.Colour is { } own ? own.WithAlpha((byte)(own.Alpha * colour.Alpha / 255)) : colour;
                canvas.DrawText(letters, piece.Place.X, piece.Place.Y, Ink);
                continue;
            }
            var count = canvas.Save();
            canvas.Translate(piece.Place);
            piece.Picture!.Draw(canvas, new SKSize(pictureSize, pictureSize));
            canvas.RestoreToCount(count);
        }
    }

    // ---- fitting

    /// <summary>The largest size at which everything fits without split words. The search begins with the style's own size.</summary>
    private float FindScale(SKSize area, bool wraps, float smallestSize)
    {
        if (smallestSize <= 0)
        {
            return 1;
        }
        var size = _style.Size;
        while (size > smallestSize && !Fits(area, wraps, size / _style.Size))
        {
            size = MathF.Max(smallestSize, MathF.Ceiling(size) - 1);
        }
        return size / _style.Size;
    }

    private bool Fits(SKSize area, bool wraps, float scale) =>
        Break(area, wraps, scale) && Lines.TrueForAll(line => line.Width * scale <= area.Width + 0.01f) && VisibleLines(area.Height / scale) == Lines.Count;

    private bool Break(SKSize area, bool wraps, float scale) =>
        LineBreaks.Find(_content, wraps ? area.Width / scale : float.PositiveInfinity, Lines);

    /// <summary>Makes the lines of a centred text about equally long. Otherwise, the last line could have only one word.</summary>
    private void Balance(float width)
    {
        if (Lines.Count == 1)
        {
            return;
        }
        var (count, tooNarrow) = (Lines.Count, 0f);
        for (var step = 0; step < 8; step++)
        {
            var between = (tooNarrow + width) / 2;
            var fits = LineBreaks.Find(_content, between, Lines) && Lines.Count == count;
            (tooNarrow, width) = fits ? (tooNarrow, between) : (between, width);
        }
        LineBreaks.Find(_content, width, Lines);
    }

    /// <summary>How many lines fit into the height. Only their letters must fit, not the space around them. One line is always shown.</summary>
    private int VisibleLines(float height) =>
        Math.Clamp((int)(((height + 0.01f) / _style.Size + _style.LineHeight - 1) / _style.LineHeight), 1, Lines.Count);

    /// <summary>
    /// Removes the lines that don't fit into the height. The last visible line then gets the rest of its paragraph. This makes the line too long on
    /// purpose, so that it is cut and ends with "…".
    /// </summary>
    private bool CutToHeight(SKSize area)
    {
        var count = VisibleLines(area.Height / _scale);
        if (count == Lines.Count)
        {
            return false;
        }
        var start = Lines[count - 1].Start;
        var end = _content.Text.IndexOf('\n', start);
        Lines.RemoveRange(count - 1, Lines.Count - count + 1);
        Lines.Add(LineBreaks.Line(_content, start, end < 0 ? _content.Text.Length : end));
        return true;
    }

    // ---- placing

    /// <param name="spare">How much of the free space is to the left of the text and above it, from 0 to 1.</param>
    private void Place(SKSize area, Vector2 spare, bool isCut)
    {
        var room = _style.Size * _style.LineHeight * _scale;
        var baseline = (area.Height - Lines.Count * room) * spare.Y + room / 2 + _style.Size * Fonts.HalfCapital * _scale;
        if (_content.IsRightToLeft && spare.X == 0)
        {
            // Lines in Hebrew or Arabic begin one below the other at the right. The text as a whole still stands at the left.
            (area.Width, spare.X) = (MathF.Min(area.Width, Lines.Max(static line => line.Width) * _scale), 1);
        }
        for (var i = 0; i < Lines.Count; i++, baseline += room)
        {
            var line = Lines[i];
            var mustEnd = isCut && i == Lines.Count - 1;
            if (mustEnd || line.Width * _scale > area.Width + 0.01f)
            {
                PlaceCut(line, area.Width, spare.X, baseline);
            }
            else
            {
                Place(line, (area.Width - line.Width * _scale) * spare.X, baseline);
            }
        }
    }

    private void PlaceCut(TextLine line, float width, float spareLeft, float baseline)
    {
        IsCut = true;
        var font = Fonts.Get(_style.Weight, _style.Size * _scale);
        var dots = font.MeasureText("…");
        var (end, room) = (line.Start, (width - dots) / _scale);
        while (end < line.End && _content.Advances[end] <= room)
        {
            room -= _content.Advances[end++];
        }
        var cut = LineBreaks.Line(_content, line.Start, end);
        var x = MathF.Max(0, width - cut.Width * _scale - dots) * spareLeft;
        Place(cut, _content.IsRightToLeft ? x + dots : x, baseline);
        var colour = _content.Parts.LastOrDefault(part => part.Start < line.End).Colour;
        _pieces.Add(new Piece(SKTextBlob.Create("…", font), null, new SKPoint(_content.IsRightToLeft ? x : x + cut.Width * _scale, baseline), colour));
    }

    private void Place(TextLine line, float x, float baseline)
    {
        foreach (var part in _content.InOrder(line.Start, line.End))
        {
            var (start, end) = (Math.Max(part.Start, line.Start), Math.Min(part.End, line.End));
            if (start >= end)
            {
                continue;
            }
            if (part.Picture is not null)
            {
                var top = baseline - (_style.Size * Fonts.HalfCapital + _content.PictureSize / 2) * _scale;
                _pieces.Add(new Piece(null, part.Picture, new SKPoint(x, top), null));
            }
            else if ((part.Glyphs is null ? Letters(part, start, end) : Glyphs(part, start, end)) is { } letters)
            {
                _pieces.Add(new Piece(letters, null, new SKPoint(x, baseline), part.Colour));
            }
            x += _content.Width(start, end) * _scale;
        }
    }

    private SKTextBlob? Letters(TextPart part, int start, int end)
    {
        Span<float> places = end - start <= 256 ? stackalloc float[end - start] : new float[end - start];
        var (count, x) = (0, 0f);
        for (var i = start; i < end; i++)
        {
            if (!char.IsLowSurrogate(_content.Text[i]))
            {
                places[count++] = x;
            }
            x += _content.Advances[i] * _scale;
        }
        return SKTextBlob.CreateHorizontal(_content.Text.AsSpan(start, end - start), Fonts.Get(part.Face, _style.Size * _scale), places[..count], 0);
    }

    private SKTextBlob? Glyphs(TextPart part, int start, int end)
    {
        var glyphs = part.Glyphs!.Where(glyph => glyph.Letter >= start && glyph.Letter < end).ToList();
        var (places, x) = (new SKPoint[glyphs.Count], 0f);
        for (var i = 0; i < places.Length; i++)
        {
            places[i] = new SKPoint((x + glyphs[i].Shift.X) * _scale, glyphs[i].Shift.Y * _scale);
            x += glyphs[i].Advance;
        }
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun([.. glyphs.Select(static glyph => glyph.Id)], Fonts.Get(part.Face, _style.Size * _scale), places);
        return builder.Build();
    }
}
