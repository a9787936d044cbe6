namespace Worbix.Look;

/// <summary>Two players' points side by side. The player's own points come first, in stronger letters.</summary>
public sealed class Scores : Graphic, IMeasured
{
    private static readonly TextStyle OwnStyle = Styles.Name with { Weight = FontWeight.ExtraBold };
    private static readonly TextStyle OtherStyle = Styles.Name with { Weight = FontWeight.SemiBold };
    private string _own = "";
    private string _rest = "";

    public float PreferredWidth => Lettering.Width(_own, OwnStyle) + Lettering.Width(_rest, OtherStyle);

    public float PreferredHeight(float width) => OwnStyle.Size * OwnStyle.LineHeight;

    /// <summary>The points of both players, for use inside a text.</summary>
    public static string Text(long own, long other) => Numbers.Text(own) + Rest(other);

    /// <param name="own">The player's points.</param>
    /// <param name="other">The opponent's points. Null while they are still playing.</param>
    public void Show(long own, long? other)
    {
        SetMeasured(ref _own, Numbers.Text(own));
        SetMeasured(ref _rest, Rest(other));
    }

    /// <summary>The points are at the right end, like the numbers in lists.</summary>
    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        canvas.Write(_rest, size.Width, size.Height / 2, OtherStyle, Colour.WithAlpha(185), SKTextAlign.Right);
        canvas.Write(_own, size.Width - Lettering.Width(_rest, OtherStyle), size.Height / 2, OwnStyle, Colour, SKTextAlign.Right);
    }

    private static string Rest(long? other) => $" – {(other is { } known ? Numbers.Text(known) : "?")}";
}
