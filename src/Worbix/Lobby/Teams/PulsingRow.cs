using SkiaSharp;

namespace Worbix.Lobby;

/// <summary>A row of a ranking. Every other one is darker, and the player's own pulses.</summary>
public abstract class PulsingRow : BehaviourBase
{
    protected const float Height = 108;

    /// <summary>Seconds from one colour to the other.</summary>
    private const float PulseLength = 1;

    private static readonly SKColor Light = Palette.Raised;
    private static readonly SKColor Dark = Palette.Surface;
    private static readonly SKColor Bright = Palette.Rgb(0x3A7577);

    private readonly Plate _background = new Plate { Corner = Metrics.CellCorner }.Fill();
    private SKColor _color1;
    private bool _isPulsing;

    protected PulsingRow() => this.Sized(height: Height).With(_background);

    protected void SetColours(int position, bool isOwn)
    {
        _isPulsing = isOwn;
        _color1 = _background.Colour = position % 2 == 1 ? Light : Dark;
    }

    protected override void OnUpdate()
    {
        if (_isPulsing)
        {
            var way = MathF.Abs((float)(Host.Current.Clock.Now % (2 * PulseLength)) - PulseLength) / PulseLength;
            _background.Colour = Brush.Mix(_color1, Bright, 1 - way);
        }
    }
}
