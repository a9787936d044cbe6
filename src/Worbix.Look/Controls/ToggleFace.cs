/*
 * Draws a toggle's state and animates a switch's thumb, while the state itself stays in the Toggle
 * on the same object. A state change starts a tween that moves _way and requests a repaint at each
 * step. Paint reads the toggle afresh, so colours and check mark change at once and only the thumb
 * lags behind.
 */
namespace Worbix.Look;

/// <summary>The visible part of a toggle. It is a switch, or a checkbox with a text.</summary>
public sealed class ToggleFace : Surface, IMeasured
{
    private const float Mark = 56;
    private Toggle? _toggle;
    private Tween? _moving;
    /// <summary>
    /// Thumb position from 0 (off) to 1 (on). Paint uses it only while the tween runs.
    /// </summary>
    private float _way;

    public ToggleFace() => TakesPointer = true;

    public ToggleKind Kind { get; init; }

    public string Text { get; set => SetMeasured(ref field, value); } = "";

    public float PreferredWidth => Kind == ToggleKind.Switch ? 124 : Mark + 24 + Lettering.Width(Text, Styles.Body);

    public float PreferredHeight(float width) => 72;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Looked up only here. Without a Toggle by now, the face keeps painting as off and never
        // slides.
        _toggle = Get<Toggle>();
        _toggle?.StateChanged += _ => Slide();
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var isOn = _toggle?.IsOn == true;
        // At rest the position comes from IsOn, so a stale _way can't misplace the thumb.
        var way = _moving is { IsRunning: true } ? _way : isOn ? 1 : 0;
        if (Kind == ToggleKind.Switch)
        {
            PaintSwitch(canvas, SKRect.Create((size.Width - 124) / 2, (size.Height - 72) / 2, 124, 72), isOn, way);
            return;
        }
        PaintMark(canvas, SKRect.Create(0, (size.Height - Mark) / 2, Mark, Mark), isOn);
        var (text, style) = Lettering.Fit(Text, Styles.Body, size.Width - Mark - 24);
        canvas.Write(text, Mark + 24, size.Height / 2, style, IsOnIvory ? Palette.Ink : Palette.Text);
    }

    private void PaintSwitch(SKCanvas canvas, SKRect area, bool isOn, float way)
    {
        PaintFocus(canvas, area, 36);
        canvas.Fill(area, 36, isOn ? Palette.Good : IsOnIvory ? Tone.Sand.Face : Palette.Well);
        if (!isOn)
        {
            canvas.Frame(area, 36, Outline, 4);
        }
        // The thumb's centre runs from 36 to 88 of 124 units, so its radius of 28 leaves 8 units
        // at either end.
        var (x, y) = (area.Left + 36 + way * 52, area.MidY);
        canvas.Disc(x, y + 3, 28, Palette.IvoryEdge);
        canvas.Disc(x, y - 1, 28, Palette.Ivory);
        if (isOn)
        {
            canvas.Icon(Icons.Check, x, y - 1, 38, Palette.GoodDeep);
        }
    }

    private void PaintMark(SKCanvas canvas, SKRect area, bool isOn)
    {
        PaintFocus(canvas, area, 18);
        canvas.Fill(area, 18, isOn ? Palette.Good : IsOnIvory ? Tone.Sand.Face : Palette.Well);
        if (!isOn)
        {
            canvas.Frame(area, 18, Outline, 4);
        }
        else
        {
            canvas.Icon(Icons.Check, area.MidX, area.MidY, 44, Tone.Good.Label);
        }
    }

    private SKColor Outline => IsOnIvory ? Tone.Sand.Edge : Palette.Rgb(0x6E9794);

    private void Slide()
    {
        _moving?.Kill();
        // Starts at the end being left: turning on sets 0 and slides to 1 - 0 = 1. A change in
        // mid-slide therefore restarts from that end, not from the thumb's current place.
        _way = _toggle!.IsOn ? 0 : 1;
        _moving = Tweens.Value(this, () => _way, MoveThumb, 1 - _way, Motion.PressUp).With(Motion.Out);
        Invalidate();
    }

    private void MoveThumb(float way)
    {
        _way = way;
        Invalidate();
    }
}

public enum ToggleKind
{
    Switch,
    Check,
}
