/*
 * Paints the state of the Slider on the same object, which it looks up once on creation and whose
 * changes trigger a repaint.
 */
namespace Worbix.Look;

/// <summary>How a slider looks: the part up to its value, and a thumb if the player can move it.</summary>
public sealed class SliderFace : Surface
{
    private const float Thumb = 28;
    private Slider? _slider;

    public SliderFace() => TakesPointer = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        _slider = Get<Slider>();
        _slider?.Changed += _ => Invalidate();
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var value = _slider?.Value ?? 0;
        var middle = size.Height / 2;
        var track = new SKRect(0, middle - 12, size.Width, middle + 12);
        var ground = IsOnIvory ? Tone.Sand.Face : Palette.Well;
        // Without a slider, or with one that can't be moved, only a plain bar is drawn.
        if (_slider is not { IsInteractable: true })
        {
            ProgressBar.Draw(canvas, track, value, Palette.Good, ground);
            return;
        }
        // The thumb's middle stays one radius inside both ends: at a width of 400, it runs from 28
        // to 372.
        var x = Thumb + value * (size.Width - 2 * Thumb);
        canvas.Fill(track, 12, ground);
        canvas.Fill(track with { Right = x }, 12, Palette.Good);
        // The extra 5 units make the ring enclose the thumb's lower edge, too.
        PaintFocus(canvas, SKRect.Create(x - Thumb, middle - Thumb, 2 * Thumb, 2 * Thumb + 5), Thumb);
        canvas.Disc(x, middle + 5, Thumb, Palette.IvoryEdge);
        canvas.Disc(x, middle, Thumb, Tone.Ivory.Top, Tone.Ivory.Face);
    }
}
