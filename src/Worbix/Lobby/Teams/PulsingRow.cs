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

    private readonly Plate m_Background = new Plate { Corner = Metrics.CellCorner }.Fill();
    private SKColor m_Color1;
    private bool m_IsPulsing;

    protected PulsingRow() => this.Sized(height: Height).With(m_Background);

    protected void SetColours(int position, bool isOwn)
    {
        m_IsPulsing = isOwn;
        m_Color1 = m_Background.Colour = position % 2 == 1 ? Light : Dark;
    }

    protected override void OnUpdate()
    {
        if (m_IsPulsing)
        {
            var way = MathF.Abs((float)(Host.Current.Clock.Now % (2 * PulseLength)) - PulseLength) / PulseLength;
            m_Background.Colour = Brush.Mix(m_Color1, Bright, 1 - way);
        }
    }
}
