namespace Worbix.Engine;

public sealed class TweenRunner
{
    // In the order of their starts. A tween that is started again moves to the end.
    private readonly List<(Tween Tween, int Start)> _running = [];

    /// <summary>Kills every tween on a target: a component or a scene object.</summary>
    public void Kill(object target)
    {
        for (var i = 0; i < _running.Count; i++)
        {
            if (_running[i].Tween.Target == target)
            {
                _running[i].Tween.Kill();
            }
        }
    }

    internal void Add(Tween tween) => _running.Add((tween, tween.Starts));

    internal void Step()
    {
        var now = Host.Current.Clock.Smooth;
        for (int i = 0, count = _running.Count; i < count; i++)
        {
            if (!IsOver(_running[i]))
            {
                Step(_running[i].Tween, now);
            }
        }
        _running.RemoveAll(IsOver);
    }

    private static void Step(Tween tween, double now)
    {
        try
        {
            tween.Step(now);
        }
        catch (Exception exception)
        {
            tween.Kill();
            Guard.Report(exception, tween.Target);
        }
    }

    private static bool IsOver((Tween Tween, int Start) entry) => !entry.Tween.IsRunning || entry.Tween.Starts != entry.Start;
}
