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
    private readonly PlainLabel _position = Text("", Styles.Count, Alignment.Centre);
    private readonly PlainLabel _name = Name();
    private readonly PlainLabel _score = Text("", Styles.Count, Alignment.Right);
    private bool _isPulsing;

    /// <param name="end">The width that a row needs to the right of its score.</param>
    protected PulsingRow(float end = 0)
    {
        Object.Add(_card);
        this.Sized(height: Height).With(
            _background,
            _position.At(16, 0, 84, Height),
            _name.Fill(208, 0, 220 + end, 0),
            _score.AtRight(84 + end, 0, 130, Height),
            new Chip().AtRight(28 + end, 32, 44, 44));
    }

    protected void Show(int position, string? name, int? score, bool isOwn)
    {
        _position.Text = Numbers.Text(position);
        _name.DoEmojiText(name);
        _score.Text = Numbers.Text(score ?? 0);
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
