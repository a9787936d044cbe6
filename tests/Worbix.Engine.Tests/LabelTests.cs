/*
 * Checks how text is read, put in display order, broken into lines and painted. Most tests send a
 * string through TextReader.Read and compare the parts, glyphs or lines that come out with an
 * expected string, in which a bar marks the border between two pieces. The others paint a
 * PlainLabel and judge it by InkOf, which measures the pixels left on a bitmap. The widths and
 * heights in the test data rest on the shared Style.
 */
using SkiaSharp;

namespace Worbix.Engine.Tests;

public sealed class LabelTests : EngineTest
{
    /// <summary>
    /// At size 40 a line is 40 * 1.45 = 58 units high. The box heights of 60 and 116 further down
    /// are chosen to hold one and two such lines.
    /// </summary>
    private static readonly TextStyle Style = new(40, FontWeight.Bold);

    /// <summary>
    /// A space at a break belongs to neither line, two line feeds leave an empty line between two
    /// bars, and a hyphen stays at the end of its line. A word is torn only if it is too wide for a
    /// line of its own, as "WWWWWW" is, which first moves below the "i".
    /// </summary>
    [Theory]
    [InlineData("one two three", 1000, "one two three")]
    [InlineData("one two three", 190, "one two|three")]
    [InlineData("one  two\n\nthree ", 1000, "one  two||three")]
    [InlineData("well-known", 150, "well-|known")]
    [InlineData("Donaudampfschiff", 200, "Donauda|mpfschiff")]
    [InlineData("i WWWWWW", 190, "i|WWWW|WW")]
    [InlineData("Ωμέγα Жизнь İğne", 160, "Ωμέγα|Жизнь|İğne")]
    [InlineData("Жизнь — это я и Анна", 220, "Жизнь —|это|я и Анна")]
    [InlineData("She's in", 120, "She’s|in")]
    public void Lines_break_between_words_and_tear_only_words_that_fill_a_line(string text, float width, string expected)
    {
        var content = TextReader.Read(text, Style, hasTags: false);
        var lines = new List<TextLine>();

        LineBreaks.Find(content, width, lines);

        // The lines index the text that was read, not the source: the straight apostrophe in
        // "She's" comes out curly, so slicing the parameter would give another result.
        Assert.Equal(expected, string.Join('|', lines.Select(line => content.Text[line.Start..line.End])));
        Assert.All(lines, line => Assert.True(line.Width <= width));
        // The label must arrive at the same number of lines by itself: two lines make 2 * 58 = 116
        // units.
        var label = new PlainLabel { Text = text, Style = Style, Wraps = true };
        Assert.Equal(lines.Count * 40 * 1.45f, label.PreferredHeight(width), 0.01f);
    }

    /// <summary>Here, capital letters stand for Hebrew ones.</summary>
    [Theory]
    [InlineData("AB CD!", "!DC BA")]
    [InlineData("AB anna 12:30 CD", "DC anna 12:30 BA")]
    [InlineData("AB and CD won", "BA and DC won")]
    [InlineData("anna (AB) 12", "anna (BA) 12")]
    public void Hebrew_runs_from_right_to_left_but_numbers_and_Latin_words_in_it_do_not(string text, string expected)
    {
        // Turns A into the first Hebrew letter, B into the next code point and so on. Each letter
        // stays one char, so a position in the Hebrew text is also a position in the readable one.
        var hebrew = text.Select(static letter => char.IsAsciiLetterUpper(letter) ? (char)('א' + letter - 'A') : letter);
        var content = TextReader.Read(string.Concat(hebrew), Style, hasTags: false);

        // Walks the glyphs in the order in which they are shown and looks up the readable letter
        // for each.
        var shown = content.InOrder(0, text.Length).SelectMany(static part => part.Glyphs!).Select(glyph => text[glyph.Letter]);

        Assert.Equal(expected, string.Concat(shown));
    }

    /// <summary>
    /// There is one digit for each letter: odd levels run from right to left, even ones from left
    /// to right. The percent, thousands and decimal signs must get the 2 of their digits, while the
    /// spaces and the single Persian letter get 1.
    /// </summary>
    [Fact]
    public void Numbers_with_Persian_signs_run_from_left_to_right() =>
        Assert.Equal("222 22222 1 2222".Replace(' ', '1'), string.Concat(Directions.Find("۵۰٪ ۱٬۲۰۰ و ۱۲٫۵", isRightToLeft: true)));

    /// <summary>
    /// Lines hold three letters. In the first text the fourth letter is an exclamation mark, which
    /// may not begin a line, so the letter before it moves down with it. In the second, the opening
    /// bracket would fit on the first line but may not end it.
    /// </summary>
    [Theory]
    [InlineData("今天好！不好", "今天|好！不|好")]
    [InlineData("佐木「佐々木」", "佐木|「佐々|木」")]
    public void No_Chinese_or_Japanese_line_begins_with_a_sign_that_belongs_to_the_word_before(string text, string expected)
    {
        // Without a font for them, all of these letters are equally wide.
        var content = new TextContent(text, [new TextPart(0, text.Length, Fonts.Face(Style.Weight), null, null)], Style, isShaped: false);
        var lines = new List<TextLine>();

        // The first three letters give the width limit, so the test doesn't depend on the size of
        // a letter.
        LineBreaks.Find(content, content.Width(0, 3), lines);

        Assert.Equal(expected, string.Join('|', lines.Select(line => text[line.Start..line.End])));
    }

    [Theory]
    [InlineData("Thê\u0301 Viê\u0323t Hie\u0302\u0309n", "Thế Việt Hiển")]
    [InlineData("Phu\u031Bo\u031Bng Zoe\u0308 Андреи\u0306", "Phương Zoë Андрей")]
    public void Letters_and_accents_that_are_typed_one_by_one_are_shown_as_one_letter(string typed, string expected)
    {
        var glyphs = TextReader.Read(typed, Style, hasTags: false).Parts.SelectMany(static part => part.Glyphs!).Select(static glyph => glyph.Id);

        // GetGlyphs maps each character to one glyph without joining any. The glyphs are equal
        // only if letter and accents were merged before they were looked up.
        Assert.Equal(Fonts.Get(Style.Weight, 40).GetGlyphs(expected), glyphs);
    }

    [Fact]
    public void Another_players_marks_dont_cover_the_lines_above()
    {
        var content = TextReader.Read("א" + new string('\u0301', 49), Style, hasTags: false);

        // Y grows downwards, so the smallest shift belongs to the highest mark. The marks must
        // still rise above the letter, by 10 units or more, but 49 of them may not climb further
        // than 60.
        Assert.InRange(content.Parts.SelectMany(static part => part.Glyphs!).Min(static glyph => glyph.Shift.Y), -60, -10);
    }

    [Fact]
    public void A_text_as_wide_as_it_prefers_is_neither_wrapped_nor_cut()
    {
        // Tracking widens the text, so the preferred width and the line breaking must both count
        // it, or the last word would wrap.
        var label = new PlainLabel { Text = "Best word: QUARTZ", Style = Style with { Tracking = 3 }, Wraps = true };

        Assert.Equal(58, label.PreferredHeight(label.PreferredWidth), 0.01f);
        // A box of 2000 units surely cuts nothing, so equal ink means that nothing is missing in
        // the tight box either.
        Assert.Equal(InkOf(label, label.PreferredWidth, 100).Width, InkOf(label, 2000, 100).Width, 1f);
    }

    [Theory]
    [InlineData(false, 0, 200, 60)]
    [InlineData(false, 30, 200, 60)]
    [InlineData(true, 0, 200, 116)]
    [InlineData(true, 30, 120, 60)]
    public void A_text_that_is_too_long_stays_inside_its_box(bool wraps, float smallest, float width, float height)
    {
        var label = new PlainLabel { Text = "A rather long sentence about nothing at all", Style = Style, Wraps = wraps, SmallestSize = smallest };

        var ink = InkOf(label, width, height);

        // One unit of tolerance on each side allows for smoothed edges.
        Assert.True(ink.Left >= -1 && ink.Right <= width + 1 && ink.Top >= -1 && ink.Bottom <= height + 1, ink.ToString());
        // Without this, a label that paints nothing would pass, since empty ink lies inside the
        // box.
        Assert.True(ink.Width > width * 0.6f);
    }

    [Fact]
    public void Centred_lines_leave_no_word_alone()
    {
        SKRectI InkAt(Alignment alignment) =>
            InkOf(new PlainLabel { Text = "One two three four five", Style = Style, Wraps = true, Alignment = alignment }, 420, 116);

        var (left, centred) = (InkAt(Alignment.Left), InkAt(Alignment.Centre));

        // Text on the left fills its first line before it starts the next. Centred text shares the
        // words out evenly, so its widest line is much shorter, yet the nearly equal ink height
        // shows that it needs no further line.
        Assert.True(centred.Width < left.Width * 0.8f);
        Assert.Equal(left.Height, centred.Height, 12f);
    }

    [Fact]
    public void A_text_shrinks_before_it_is_cut()
    {
        var label = new PlainLabel { Text = "Shrinking", Style = Style };
        // Has to be measured before SmallestSize is set, as it is the yardstick for the shrunk
        // text.
        var full = InkOf(label, 500, 60);
        label.SmallestSize = 20;

        // Three quarters of the width need a size of about 30, well above the smallest size of 20,
        // so shrinking is enough and nothing has to be cut. The height must shrink in the same
        // proportion.
        var shrunk = InkOf(label, full.Width * 0.75f, 60);

        Assert.InRange(shrunk.Width, full.Width * 0.68f, full.Width * 0.75f);
        Assert.InRange(shrunk.Height, full.Height * 0.65f, full.Height * 0.8f);
    }

    /// <summary>
    /// In the expected strings, a picture is its name in square brackets and a colour follows its
    /// part after an @ sign. Unknown tags, closing tags without a partner and unreadable colours
    /// vanish without splitting the text, but a "&lt;" that begins no tag stays.
    /// </summary>
    [Theory]
    [InlineData("a <color=#FF0000>b</color> c", "a |b@FFFF0000| c")]
    [InlineData("<a href=\"x\">link</a><h2>t</h2> 3 < 5 > 4 <3 <", "linkt 3 < 5 > 4 <3 <")]
    [InlineData("50 <sprite=6>", "50 |[6]")]
    [InlineData("<sprite=\"sheet\" name=\"8\"><sprite name=logo><sprite index=0>", "[8]|[logo]|[0]")]
    [InlineData("</color></b>x<color=nonsense>y<br>z", "xyz")]
    [InlineData("hi5\uFE0F\u20E3\U0001F3FD!", "hi|[five]|!")]
    public void Tags_change_how_the_text_between_them_looks(string source, string expected)
    {
        InlinePictures.Find = static name => Named(name);
        // Knows only the digit 5 followed directly by U+20E3. The source has a variation selector
        // between the two and a skin tone behind them, so the expected result needs both to be
        // dropped.
        InlinePictures.FindEmoji = static (text, out length) => text.StartsWith("5\u20E3") ? Named("five", length = 2) : Named(null, length = 0);

        var content = TextReader.Read(source, Style, hasTags: true);

        Assert.Equal(expected, string.Join('|', content.Parts.Select(part =>
            (part.Picture is { } picture ? $"[{picture.Name}]" : content.Text[part.Start..part.End])
            + (part.Colour is { } colour ? $"@{(uint)colour:X8}" : ""))));
    }

    [Fact]
    public void A_plain_label_shows_tags_as_they_stand() =>
        Assert.Equal("<b>name</b>", TextReader.Read("<b>name</b>", Style, hasTags: false).Text);

    /// <summary>
    /// The second parameter is ignored. It lets the lambda above assign its out length inside a
    /// single expression.
    /// </summary>
    private static Sprite? Named(string? name, int _ = 0) => name is null ? null : new Sprite(name, 10, 10, static (_, _) => { });

    /// <summary>The area in which a label draws pixels, seen from the upper left corner of its box.</summary>
    private static SKRectI InkOf(Label label, float width, float height)
    {
        using var bitmap = new SKBitmap(1400, 400);
        using var canvas = new SKCanvas(bitmap);
        // Leaves 200 pixels to the left of the box and 100 above it, so that ink which strays out
        // of the box is seen, with negative coordinates, instead of being lost at the edge of the
        // bitmap.
        canvas.Translate(200, 100);
        label.Paint(canvas, new SKSize(width, height));
        var ink = SKRectI.Empty;
        for (var y = 0; y < bitmap.Height; y++)
        {
            for (var x = 0; x < bitmap.Width; x++)
            {
                // Skips the faintest pixels of smoothed edges, which would make the area larger
                // than it looks.
                if (bitmap.GetPixel(x, y).Alpha > 40)
                {
                    var pixel = SKRectI.Create(x - 200, y - 100, 1, 1);
                    // The first pixel replaces the empty area, because a union with it would draw
                    // in the corner at 0, 0.
                    ink = ink.IsEmpty ? pixel : SKRectI.Union(ink, pixel);
                }
            }
        }
        return ink;
    }
}
