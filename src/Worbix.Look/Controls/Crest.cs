namespace Worbix.Look;

/// <summary>A popup's icon, on a disc at the popup's upper edge.</summary>
public sealed class Crest : Graphic
{
    public Sprite? Shape { get; set => Set(ref field, value); }

    public Tone Tone { get; set => Set(ref field, value); } = Tone.Accent;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var (x, y) = (size.Width / 2, size.Height / 2);
        canvas.Disc(x, y, x, Tone.Popup.Top);
        canvas.Disc(x, y, x - 16, Tone.Face);
        if (Shape is { } shape)
        {
            canvas.Icon(shape, x, y, 76, Tone.Label);
        }
    }
}
