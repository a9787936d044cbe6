namespace Worbix.Look;

/// <summary>
/// Methods that create all parts of a screen: <c>using static Worbix.Look.Kit;</c>. Each returns the new part, so that a layout can store the part
/// right where it is used: <c>_name = Name("Tobias")</c>.
/// </summary>
/// <remarks>
/// Layouts use the text colours for green backgrounds. On an ivory surface (a live card, a popup, a selected row), texts, buttons and fields
/// automatically change to the colours for ivory.
/// </remarks>
public static partial class Kit
{
    /// <summary>One line of text. If it is too long, it gets one step smaller. If it is still too long, it is cut.</summary>
    public static PlainLabel Text(string text, TextStyle style, Alignment alignment = Alignment.Left) => new()
    {
        Text = text,
        Style = style,
        Alignment = alignment,
        Colour = Palette.Text,
        SmallestSize = Styles.StepBelow(style.Size),
    };

    public static PlainLabel Title(string text = "", Alignment alignment = Alignment.Centre) => Text(text, Styles.Title, alignment);

    /// <summary>The title of a popup, or the player's own name.</summary>
    public static PlainLabel Heading(string text = "", Alignment alignment = Alignment.Centre) => Text(text, Styles.Heading, alignment);

    /// <summary>The main text of a card or row, such as a name.</summary>
    public static PlainLabel Name(string text = "", Alignment alignment = Alignment.Left) => Text(text, Styles.Name, alignment);

    /// <summary>A second, quieter line below a name.</summary>
    public static PlainLabel Note(string text = "", Alignment alignment = Alignment.Left) => Quiet(text, Styles.Note, alignment);

    /// <summary>A small, quiet label, for example above a number.</summary>
    public static PlainLabel Caption(string text = "", Alignment alignment = Alignment.Left) => Quiet(text, Styles.Tag, alignment);

    private static PlainLabel Quiet(string text, TextStyle style, Alignment alignment)
    {
        var label = Text(text, style, alignment);
        label.Colour = Palette.Text2;
        return label;
    }

    public static PlainLabel Score(string text = "", Alignment alignment = Alignment.Left) => Text(text, Styles.Score, alignment);

    /// <summary>A text of any length. Tags in it set colours and inline pictures.</summary>
    public static RichLabel Paragraph(string text = "", Alignment alignment = Alignment.UpperLeft) => new()
    {
        Text = text,
        Style = Styles.Body,
        Alignment = alignment,
        Colour = Palette.Text2,
        Wraps = true,
    };

    /// <summary>The title of a part of a screen. A number can follow it, and a link can stand at its end.</summary>
    public static Section Section(string text, int? count = null, Button? all = null)
    {
        var section = new Section { Text = text, Count = count, Colour = Palette.Text2 }.Sized(height: 52);
        // The link has a margin of its own. It is moved, so that its text ends where the section ends.
        return all is null ? section : section.With(all.AtRight(-28, -22, all.Face.PreferredWidth, 96));
    }

    /// <summary>Two players' points: "820 – 767".</summary>
    public static Scores Scores(long own = 0, long? other = null)
    {
        var scores = new Scores { Colour = Palette.Text };
        scores.Show(own, other);
        return scores;
    }
}
