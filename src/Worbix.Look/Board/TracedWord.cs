/*
 * Shows the traced word and animates letters added at its end. Setting Text splits the word into a
 * part that stands still and a part that is new, and stores the start time. OnUpdate asks for
 * drawings until the time is over and then joins the parts. Paint uses the same fields to place
 * and scale them.
 */
namespace Worbix.Look;

/// <summary>The word above the board. A new letter appears with an animation, and the other letters make room for it.</summary>
public sealed class TracedWord : Graphic
{
    private const float LetterSeconds = 0.12f;

    private string _before = "";
    private string _added = "";
    private double _start;

    public string Text
    {
        get;
        set
        {
            if (field == value)
            {
                return;
            }
            // Only a longer word that starts with the old one, by at most two letters, is
            // animated: "CA" to "CAT" gives "CA" and "T". Going back to "CA" leaves the new part
            // empty, so the word changes at once.
            var grows = value.StartsWith(field, StringComparison.Ordinal) && value.Length <= field.Length + 2;
            (_before, _added) = grows ? (field, value[field.Length..]) : (value, "");
            _start = Now;
            field = value;
            Invalidate();
        }
    } = "";

    private static double Now => Host.Current.Clock.Now;

    protected override void OnUpdate()
    {
        if (_added.Length > 0)
        {
            // Comes before the time check, so that the joined word is also drawn once after the
            // animation ends.
            Invalidate();
            if (Now > _start + LetterSeconds)
            {
                (_before, _added) = (Text, "");
            }
        }
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var style = Fit(size.Width);
        var middle = size.Height / 2;
        if (_added.Length == 0)
        {
            canvas.Write(Text, size.Width / 2, middle, style, Colour, SKTextAlign.Center);
            return;
        }
        var way = Math.Clamp((float)((Now - _start) / LetterSeconds), 0, 1);
        var (before, added) = (Lettering.Width(_before, style), Lettering.Width(_added, style));
        // Counting only a share of the new width makes the word slide instead of jump. With widths
        // 300, 100 and 20, a share of 0 gives 100 and a share of 1 gives 90.
        var left = size.Width / 2 - (before + Motion.Out(way) * added) / 2;
        canvas.Write(_before, left, middle, style, Colour);

        canvas.Save();
        canvas.Translate(left + before + added / 2, middle);
        canvas.Scale(float.Lerp(0.7f, 1, Motion.Spring(way)));
        canvas.Write(_added, 0, 0, style, Colour, SKTextAlign.Center);
        canvas.Restore();
    }

    /// <summary>A word is never cut. A long word gets as small as necessary.</summary>
    private TextStyle Fit(float width)
    {
        var style = Styles.WordOf(Text.Length);
        // The size test ends the loop when there is no smaller step, even if the word is still too
        // wide.
        while (Lettering.Width(Text, style) > width && Styles.StepBelow(style.Size) is var less && less < style.Size)
        {
            style = style with { Size = less };
        }
        return style;
    }
}
