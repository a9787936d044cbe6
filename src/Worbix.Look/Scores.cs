using SkiaSharp;

namespace Worbix.Look;

/// <summary>Two players' points side by side, the player's own first and stronger.</summary>
public sealed class Scores : Graphic, IMeasured
{
    private static readonly TextStyle OwnStyle = Styles.Name with { Weight = FontWeight.ExtraBold };
    private static readonly TextStyle OtherStyle = Styles.Name with { Weight = FontWeight.SemiBold };
    private string _rest = "";

    public string Own { get; set => SetMeasured(ref field, value); } = "";

    /// <summary>"?" while the other one plays.</summary>
    public string Other
    {
        get;
        set
        {
            SetMeasured(ref field, value);
            _rest = $" – {value}";
        }
    } = "";

    public float PreferredWidth => Lettering.Width(Own, OwnStyle) + Lettering.Width(_rest, OtherStyle);

    public float PreferredHeight(float width) => OwnStyle.Size * OwnStyle.LineHeight;

    /// <summary>Keeps to the right, where lists have their numbers.</summary>
    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        canvas.Write(_rest, size.Width, size.Height / 2, OtherStyle, Colour.WithAlpha(185), SKTextAlign.Right);
        canvas.Write(Own, size.Width - Lettering.Width(_rest, OtherStyle), size.Height / 2, OwnStyle, Colour, SKTextAlign.Right);
    }
}
