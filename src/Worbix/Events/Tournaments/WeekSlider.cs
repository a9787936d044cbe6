using System.Numerics;

namespace Worbix.Events;

/// <summary>The seven days of a tournament, with a bar up to today.</summary>
internal sealed class WeekSlider : Component
{
    public const float Height = 92;

    private const float Seconds = 0.5f;
    private const float SecondsPerDay = 0.1f;
    private const float Knob = 44;

    private readonly PlainLabel[] _days = [.. Enumerable.Range(1, 7).Select(static day => Text(Numbers.Text(day), Styles.Tag, Alignment.Centre))];
    private readonly ProgressBar _fill = Progress(tone: Tone.Accent);
    private readonly Plate _handle = Plate(Palette.Ivory);

    public WeekSlider() => this.With(
        Row(0, Array.ConvertAll(_days, static day => day.Grow())).AlongTop(48),
        _fill.AlongTop(16, 62),
        _handle.Centred(Knob, Knob));

    /// <summary>The current day, from 1 to 7. At its very start a tournament is still in day 0.</summary>
    public static int Today => Math.Max(1, TournamentHelper.GetCurrentDay());

    /// <summary>The middle of today, as a fraction of the week.</summary>
    private float Now => (Today - 0.5f) / _days.Length;

    /// <summary>Hides the days and the bar until <see cref="Animate"/> shows them.</summary>
    public void Reset()
    {
        foreach (var (day, label) in _days.Index())
        {
            label.Style = day + 1 == Today ? Styles.Count : Styles.Tag;
            label.Object.KillTweens();
            label.Object.GetOrAdd<Group>().Alpha = 0;
        }
        _handle.Object.KillTweens();
        (_handle.Box.Scale, _fill.Value) = (Vector2.Zero, 0);
    }

    public void Animate()
    {
        Tweens.Value(_fill, () => _fill.Value, part => _fill.Value = part, Now, Today * SecondsPerDay);
        foreach (var (day, label) in _days.Index())
        {
            label.Object.FadeTo(1, Seconds).After(day * SecondsPerDay);
        }
        (_handle.Box.AnchorMin, _handle.Box.AnchorMax, _handle.Box.Anchored) = (new Vector2(Now, 1), new Vector2(Now, 1), new Vector2(0, -70));
        _handle.Object.ScaleTo(1, Seconds).After(Seconds).With(Eases.OutElastic);
    }
}
