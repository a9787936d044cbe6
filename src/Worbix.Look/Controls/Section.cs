namespace Worbix.Look;

/// <summary>The title of a part of a screen. A number can follow it.</summary>
public sealed class Section : Graphic
{
    public string Text { get; set => Set(ref field, value); } = "";

    /// <summary>Null shows no number.</summary>
    public int? Count { get; set => Set(ref field, value); }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var middle = size.Height / 2;
        canvas.Write(Text, 8, middle, Styles.Section, Colour);
        if (Count is not { } count)
        {
            return;
        }
        var number = Numbers.Text(count);
        var disc = SKRect.Create(28 + Lettering.Width(Text, Styles.Section), middle - 23, 46 + (number.Length - 1) * 16, 46);
        canvas.Fill(disc, 23, Palette.Raised);
        canvas.Write(number, disc.MidX, middle, new TextStyle(28, FontWeight.Bold), Palette.Text, SKTextAlign.Center);
    }
}
