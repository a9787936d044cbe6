namespace Worbix.Look;

/// <summary>A row of bars that get taller from left to right. The bars light up and fade one by one. The last bars are gold.</summary>
public sealed class Equalizer : Graphic
{
    public const int Bars = 10;

    private const int Fast = 7;
    private const float FadeSeconds = 0.1f;

    private readonly double[] _aims = new double[Bars];
    private readonly double[] _lights = new double[Bars];
    private double _lastFrame;

    /// <param name="lights">The new brightness of each bar, 0 to 1. The bars change to it gradually.</param>
    public void Light(ReadOnlySpan<double> lights) => lights.CopyTo(_aims);

    protected override void OnUpdate()
    {
        var now = Host.Current.Clock.Now;
        var step = (now - _lastFrame) / FadeSeconds;
        _lastFrame = now;
        for (var bar = 0; bar < Bars; bar++)
        {
            if (_lights[bar] != _aims[bar])
            {
                _lights[bar] = Math.Clamp(_aims[bar], _lights[bar] - step, _lights[bar] + step);
                Invalidate();
            }
        }
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var step = (size.Width + 10) / Bars;
        for (var bar = 0; bar < Bars; bar++)
        {
            var area = new SKRect(bar * step, size.Height * (0.7f - 0.07f * bar), (bar + 1) * step - 10, size.Height);
            canvas.Fill(area, 10, Palette.Well);
            canvas.Fill(area, 10, (bar < Fast ? Palette.Good : Palette.Gold).WithAlpha((byte)(255 * _lights[bar])));
        }
    }
}
