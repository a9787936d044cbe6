namespace Worbix.Round;

/// <summary>Shows how many words the player would find in two minutes at their average speed, and how fast they are right now.</summary>
public sealed class SpeedometerWidgetController : BaseWidgetController
{
    private const int TwoMinutes = 3600;

    private readonly PlainLabel _currentSpeedText;
    private readonly PlainLabel _unit = Text(Localize("WIDGET_IN_TWO_MINUTES"), Styles.Unit);
    private readonly ProgressBar _currentSpeedSlider;
    private readonly RecentRate _rate = new();

    /// <summary>The highest speed so far, also in earlier rounds. At this speed, the bar is full.</summary>
    private int _currentMaximum = 10;
    private float _share;

    public SpeedometerWidgetController()
    {
        this.With(Card(
            Caption(Localize("WIDGET_SPEED")).At(36, 30, 408, 40),
            _currentSpeedText = Text("0", Styles.Figure).At(36, 66, 200, 100),
            _unit,
            _currentSpeedSlider = Progress().At(36, 186, 408, 16)).Fill());
        _unit.Colour = Palette.Text2;
    }

    public override GameFeature GetFeature() => GameFeature.WidgetSpeedometer1;

    public override void Tick()
    {
        if (ticksPassed >= RecentRate.LastTick)
        {
            return;
        }
        var found = GameResultData.Instance!.numberOfRightWords;
        if (_rate.At(++ticksPassed, found) is { } rate)
        {
            _currentMaximum = Math.Max(_currentMaximum, rate);
            Show((int)((float)found / ticksPassed * TwoMinutes), (float)rate / _currentMaximum);
        }
    }

    public override void Begin()
    {
        ticksPassed = 0;
        Show(0, 0);
    }

    private void Show(int projected, float share)
    {
        _currentSpeedText.Text = Numbers.Text(projected);
        _unit.At(48 + _currentSpeedText.PreferredWidth, 103, 250, 60);
        if (share != _share)
        {
            _share = share;
            Host.Current.Tweens.Kill(_currentSpeedSlider);
            _currentSpeedSlider.FillTo(share);
        }
    }
}
