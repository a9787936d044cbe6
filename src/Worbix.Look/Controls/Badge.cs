namespace Worbix.Look;

/// <summary>A number on a button or a picture that shows how many things are new there. Zero shows nothing.</summary>
public sealed class Badge : Graphic
{
    private static readonly TextStyle Digits = new(32, FontWeight.ExtraBold);

    public int Count { get; set => Set(ref field, value); }

    /// <summary>The colour of the rim. It should be the colour of the surface below the badge.</summary>
    public SKColor Rim { get; set => Set(ref field, value); } = Palette.Rgb(0x0F2C2E);

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        if (Count <= 0)
        {
            return;
        }
        var text = Numbers.Text(Math.Min(Count, 99));
        var width = MathF.Max(48, Lettering.Width(text, Digits) + 26);
        var pill = SKRect.Create((size.Width - width) / 2, size.Height / 2 - 24, width, 48);
        canvas.Fill(SKRect.Inflate(pill, 5, 5), 29, Rim);
        canvas.Fill(pill, 24, Palette.Accent);
        canvas.Write(text, pill.MidX, pill.MidY, Digits, Tone.Accent.Label, SKTextAlign.Center);
    }
}
