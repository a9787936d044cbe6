namespace Worbix.Engine;

/// <summary>A change over time. Reads its starting value when it starts, after any delay. Ends silently when its target is destroyed.</summary>
public sealed class Tween
{
    private readonly Func<Action<float>> _begin;
    private readonly float _seconds;
    private Action<float>? _move;
    private Action? _completed;
    private Ease _ease = Eases.OutQuad;
    private double _start;
    private float _delay;
    private int _runs = 1;
    private bool _isYoyo;

    /// <param name="target">The component or scene object that is changed.</param>
    /// <param name="seconds">How long one run takes.</param>
    /// <param name="begin">Reads the starting value, and returns a function that moves the target to a fraction of the way.</param>
    internal Tween(object target, float seconds, Func<Action<float>> begin)
    {
        (Target, _seconds, _begin) = (target, seconds, begin);
        Start(Host.Current.Clock.Smooth);
    }

    public bool IsRunning { get; private set; }

    internal object Target { get; }

    /// <summary>How often the tween was started. The runner uses this number to recognise the latest start.</summary>
    internal int Starts { get; private set; }

    /// <summary>Called when the tween is killed. A sequence runs as a tween, and uses this to end the tweens that it contains.</summary>
    internal Action? Killed { get; init; }

    internal float Length => _delay + RunningTime;

    private float RunningTime => _seconds <= 0 ? 0 : _runs < 0 ? float.PositiveInfinity : _seconds * _runs;

    public Tween After(float delay)
    {
        _delay = delay;
        return this;
    }

    public Tween With(Ease ease)
    {
        _ease = ease;
        return this;
    }

    /// <summary>Runs n times (−1: for ever). With yoyo, every second run goes backwards.</summary>
    public Tween Loop(int times, bool yoyo = false)
    {
        (_runs, _isYoyo) = (times, yoyo);
        return this;
    }

    public Tween Then(Action callback)
    {
        _completed += callback;
        return this;
    }

    /// <summary>Stops the movement where it is. The completion callback isn't called.</summary>
    public void Kill()
    {
        if (IsRunning)
        {
            IsRunning = false;
            Killed?.Invoke();
        }
    }

    /// <summary>Jumps to the end, and calls the completion callback.</summary>
    public void Complete()
    {
        if (!Target.IsAlive())
        {
            Kill();
        }
        else if (IsRunning)
        {
            IsRunning = false;
            Move(_isYoyo && _runs % 2 == 0 ? 0 : 1);
            _completed?.Invoke();
        }
    }

    internal void Start(double time)
    {
        (_start, _move, IsRunning) = (time, null, true);
        Starts++;
        Host.Current.Tweens.Add(this);
    }

    /// <summary>Moves the target back to where the tween started, if it has ever started.</summary>
    internal void Rewind()
    {
        if (Target.IsAlive())
        {
            _move?.Invoke(0);
        }
    }

    internal void Step(double now)
    {
        var elapsed = now - _start - _delay;
        if (!Target.IsAlive())
        {
            Kill();
        }
        else if (elapsed >= RunningTime)
        {
            Complete();
        }
        else if (elapsed >= 0)
        {
            var run = Math.Floor(elapsed / _seconds);
            var way = (float)(elapsed / _seconds - run);
            Move(_ease(_isYoyo && run % 2 == 1 ? 1 - way : way));
        }
    }

    private void Move(float way)
    {
        _move ??= _begin();
        _move(way);
    }
}
