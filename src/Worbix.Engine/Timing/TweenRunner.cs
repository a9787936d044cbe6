/*
 * Advances tweens, which add themselves on construction, by the smoothed clock, and drops the
 * ended ones only after the loop.
 */
namespace Worbix.Engine;

public sealed class TweenRunner
{
    private readonly List<Tween> _running = [];

    /// <summary>Kills every tween on a target: a component or a scene object.</summary>
    public void Kill(object target)
    {
        // Only marks tweens and leaves the list unchanged, so callbacks can call this during Step.
        for (var i = 0; i < _running.Count; i++)
        {
            if (_running[i].Target == target)
            {
                _running[i].Kill();
            }
        }
    }

    internal void Add(Tween tween) => _running.Add(tween);

    internal void Step()
    {
        var now = Host.Current.Clock.Smooth;
        // Tweens that callbacks add meanwhile wait for the next Step.
        for (int i = 0, count = _running.Count; i < count; i++)
        {
            if (_running[i].IsRunning)
            {
                Step(_running[i], now);
            }
        }
        _running.RemoveAll(static tween => !tween.IsRunning);
    }

    private static void Step(Tween tween, double now)
    {
        try
        {
            tween.Step(now);
        }
        catch (Exception exception)
        {
            // Otherwise, a tween that fails while moving would be stepped again in the next Step.
            tween.Kill();
            Guard.Report(exception, tween.Target);
        }
    }
}
