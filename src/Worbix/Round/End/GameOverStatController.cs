namespace Worbix.Round;

/// <summary>Animates a <see cref="Meter"/> on the result screen: fills the bar, and then shows the player's value and record.</summary>
public sealed class GameOverStatController : BehaviourBase
{
    /// <summary>The badge waits for this many seconds. By then, even the slowest bar is full and shows its numbers.</summary>
    private const float BadgeDelay = 1.4f;

    /// <summary>The text on the badge, such as a personal best or a new level.</summary>
    public required string levelUpBadge { get; init; }

    /// <summary>How much of the bar is filled at the end of its movement, from 0 to 1.</summary>
    internal float Fill { get; private set; }

    private Meter Meter => field ??= Get<Meter>()!;

    /// <param name="sliderValue">0 to 1. NaN, the result of 0 / 0, leaves the bar empty.</param>
    /// <param name="valueText">A number, with its unit if it has one: "12 cm".</param>
    /// <param name="recordText">The value to compare with, such as the personal best.</param>
    public void AnimateBar(float sliderValue, string valueText, string recordText)
    {
        Fill = sliderValue > 0 ? MathF.Min(sliderValue, 1) : 0;
        Tweens.Value(Meter, () => Meter.Fill, value => Meter.Fill = value, Fill, Fill * 0.5f + 0.5f).With(Motion.Spring).Then(() =>
        {
            var unit = valueText.LastIndexOfAny([.. "0123456789"]) + 1;
            (Meter.Value, Meter.Unit, Meter.Goal) = (valueText[..unit], valueText[unit..].Trim(), recordText);
            Tweens.Value(Meter, () => Meter.Presence, value => Meter.Presence = value, 1, 0.35f);
        });
    }

    /// <summary>Shows the badge after the bar has filled.</summary>
    public void AnimateBadge() => Invoke(Stamp, BadgeDelay);

    private void Stamp() => Meter.Stamp(levelUpBadge);

    public void ResetValues()
    {
        CancelInvoke(Stamp);
        Host.Current.Tweens.Kill(Meter);
        (Meter.Fill, Meter.Presence, Meter.Praise) = (0, 0, "");
    }
}
