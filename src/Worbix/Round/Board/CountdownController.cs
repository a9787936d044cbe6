/*
 * Compares the whole seconds of the round's clock in each frame and acts only when they change, so
 * each effect starts once a second and not once a frame.
 */
using System.Numerics;

namespace Worbix.Round;

/// <summary>Marks the last seconds of a round: the clock beats, and at the end the board's rim glows.</summary>
public sealed class CountdownController : BehaviourBase
{
    private int _second;

    public required BoardPicture Board { get; init; }

    private TimeController Time => field ??= Get<TimeController>()!;

    private ClockFace Clock => field ??= Get<ClockFace>()!;

    protected override void OnUpdate()
    {
        if (!Time.isTimeRunning)
        {
            Board.Alarm = 0;
            return;
        }
        // The cast drops the fraction: 9.9 becomes 9, which gives the first beat after the single
        // one at 30.
        var second = (int)TimeController.Timer;
        if (second == _second)
        {
            return;
        }
        _second = second;
        if (second is 30 or < 10)
        {
            Beat();
        }
        if (second < 3)
        {
            Board.Alarm = 1;
            // The glow falls from 1 to 0.25, not to 0, so the rim stays lit between the pulses at
            // 2, 1 and 0.
            Tweens.Value(Board, () => Board.Alarm, value => Board.Alarm = value, 0.25f, 0.6f);
        }
    }

    private void Beat()
    {
        Object.KillTweens();
        // A beat that was cut short may leave a size between 1 and 1.06.
        Box.Scale = Vector2.One;
        Object.ScaleTo(1.06f, 0.18f).With(Motion.Out).Then(() => Object.ScaleTo(1, 0.42f));
        Clock.Glow = 1;
        Tweens.Value(Object, () => Clock.Glow, value => Clock.Glow = value, 0.5f, 0.6f);
    }
}
