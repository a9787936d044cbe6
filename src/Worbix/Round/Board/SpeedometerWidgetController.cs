/*
 * Counts ticks and found words from the moment it is enabled, and derives the speed from these two
 * totals, so the figure is an average over the whole time. The bars get a new entry at fixed
 * intervals instead.
 */
using Worbix.Look;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Round;

/// <summary>How many words a minute the player finds, and how that went lately.</summary>
public sealed class SpeedometerWidgetController : BaseWidgetController
{
    private const int TicksPerSlot = 150;

    private readonly PlainLabel _speed;
    private readonly PlainLabel _unit;
    private readonly Bars _bars;
    private int ticksPassed;
    private int _found;

    public SpeedometerWidgetController()
    {
        this.With(Card(
            Caption(Localize("WIDGET_SPEED")).At(36, 30, 408, 40),
            _speed = Text("0", Styles.Figure).At(36, 66, 200, 100),
            _unit = Text(Localize("WIDGET_WORDS_PER_MINUTE"), Styles.Unit),
            _bars = new Bars().At(36, 162, 408, 46)).Fill());
        _unit.Colour = Palette.Text2;
    }

    protected override void OnEnabled()
    {
        (ticksPassed, _found) = (0, 0);
        _bars.Clear();
        ShowSpeed();
    }

    public override void Tick()
    {
        if (++ticksPassed % TicksPerSlot == 0)
        {
            _bars.Add(0);
        }
        // The speed also sinks while no word is found, because the ticks go on.
        if (ticksPassed % 30 == 0)
        {
            ShowSpeed();
        }
    }

    public override void WordFound(string word, int wordScore)
    {
        _found++;
        _bars.Raise();
        ShowSpeed();
    }

    /// <summary>The first seconds would promise too much.</summary>
    private void ShowSpeed()
    {
        // The factor 1800 means 30 ticks a second: 5 words in 600 ticks give 15. Below 300 ticks
        // the divisor stays 300, so one word after 30 ticks gives 6, not 60.
        _speed.Text = Numbers.Text(_found * 1800 / Math.Max(ticksPassed, 300));
        // Has to follow the new text, whose width decides where the unit stands.
        _unit.At(48 + _speed.PreferredWidth, 103, 250, 60);
    }
}
