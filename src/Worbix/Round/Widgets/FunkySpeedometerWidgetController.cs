/*
 * Turns the recent speed from RecentRate into brightness values for an equalizer. Each tick fades
 * the bars above the current speed, but the speed itself only changes on every tenth tick.
 */
namespace Worbix.Round;

/// <summary>Ten bars, of which more light up the faster the player is. When the player slows down, the topmost bar fades last.</summary>
public sealed class FunkySpeedometerWidgetController : BaseWidgetController
{
    private const int Beat = 10;
    /// <summary>
    /// The rate is at most 200, which lights ten bars; a rate of 120 lights six.
    /// </summary>
    private const int PerBar = 20;

    private readonly Equalizer _equalizer;
    private readonly double[] _values = new double[Equalizer.Bars];
    private readonly RecentRate _rate = new();
    private int _speed;

    public FunkySpeedometerWidgetController() => this.With(Card(
        Caption(Localize("WIDGET_TEMPO")).At(36, 30, 408, 40),
        _equalizer = new Equalizer().At(36, 84, 408, 120)).Fill());

    public override GameFeature GetFeature() => GameFeature.WidgetEqualizerSpeedometer;

    public override void Tick()
    {
        ticksPassed++;
        // After LastTick the rate has no slot left to write to, so the last speed stays.
        var rate = ticksPassed <= RecentRate.LastTick ? _rate.At(ticksPassed, GameResultData.Instance!.numberOfRightWords) : null;
        var isOnBeat = ticksPassed % Beat == 0;
        if (isOnBeat)
        {
            _speed = rate ?? _speed;
        }
        var lit = Math.Min(_speed / PerBar, _values.Length);
        if (isOnBeat)
        {
            _values.AsSpan(0, lit).Fill(1);
        }
        Fade(lit);
        _equalizer.Light(_values);
    }

    /// <summary>
    /// The bar values aren't cleared here; bars still lit fade over the next ticks.
    /// </summary>
    public override void Begin() => (ticksPassed, _speed) = (0, 0);

    private void Fade(int lit)
    {
        // The -1 for no lit bar becomes 0.
        var top = Math.Max(0, Array.FindLastIndex(_values, static value => value > 0));
        for (var bar = lit; bar < _values.Length; bar++)
        {
            // The top bar loses 0.05 a tick and takes about 20 ticks to go dark; bars three or
            // more below it lose 0.1.
            _values[bar] = Math.Max(0, _values[bar] - (top - bar) switch { 0 => 0.05, 1 => 0.06, 2 => 0.07, _ => 0.1 });
        }
    }
}
