using SkiaSharp;

namespace Worbix.Lobby;

/// <summary>A row of a ranking. Every second row is darker. The player's own row is ivory, and its colour pulses.</summary>
public abstract class PulsingRow : BehaviourBase
{
    protected const float Height = 108;

    /// <summary>Seconds from one colour to the other.</summary>
    private const float PulseLength = 1;

    private static readonly SKColor Light = Palette.Raised;
    private static readonly SKColor Dark = Palette.Surface;
    private static readonly SKColor Bright = Palette.Sand;

    private readonly Card _card = new() { Corner = Metrics.CellCorner };
    private readonly Plate _background = new Plate { Corner = Metrics.CellCorner }.Fill();
    private bool _isPulsing;

    protected PulsingRow()
    {
        Object.Add(_card);
        this.Sized(height: Height).With(_background);
    }

    protected void SetColours(int position, bool isOwn)
    {
        _isPulsing = _card.IsLive = isOwn;
        _background.Colour = isOwn ? Bright.WithAlpha(0) : position % 2 == 1 ? Light : Dark;
        _background.Fill(bottom: isOwn ? Metrics.Edge : 0);
    }

    protected override void OnUpdate()
    {
        if (_isPulsing)
        {
            var way = MathF.Abs((float)(Host.Current.Clock.Now % (2 * PulseLength)) - PulseLength) / PulseLength;
            _background.Colour = Bright.WithAlpha((byte)(byte.MaxValue * (1 - way)));
        }
    }
}
