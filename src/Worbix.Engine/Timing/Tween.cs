namespace Worbix.Engine;

/// <summary>A change over time. Reads its starting value when it starts, after any delay. Ends silently when its target is destroyed.</summary>
public sealed class Tween
{
    private readonly Func<Action<float>> _begin;
    private readonly float _seconds;
    private Action<float>? _move;
    private Action? _completed;
    private Ease _ease = Eases.OutQuad;
    private double _start = Host.Current.Clock.Smooth;
    private bool _swings;

    /// <param name="target">The component or scene object that is changed.</param>
    /// <param name="seconds">How long the change takes.</param>
    /// <param name="begin">Reads the starting value, and returns a function that moves the target to a fraction of the way.</param>
    internal Tween(object target, float seconds, Func<Action<float>> begin)
    {
        (Target, _seconds, _begin) = (target, seconds, begin);
        Host.Current.Tweens.Add(this);
    }

    public bool IsRunning { get; private set; } = true;

    internal object Target { get; }

    public Tween After(float delay)
    {
        _start += delay;
        return this;
    }

    public Tween With(Ease ease)
    {
        _ease = ease;
        return this;
    }

    /// <summary>Goes back and forth until it is killed.</summary>
    public Tween Swing()
    {
        _swings = true;
        return this;
    }

    public Tween Then(Action callback)
    {
        _completed += callback;
        return this;
    }

    /// <summary>Stops the movement where it is. The completion callback isn't called.</summary>
    public void Kill() => IsRunning = false;

    internal void Step(double now)
    {
        var elapsed = now - _start;
        if (!Target.IsAlive())
        {
            Kill();
        }
        else if (elapsed >= _seconds && !_swings)
        {
            Kill();
            Move(1);
            _completed?.Invoke();
        }
        else if (elapsed >= 0)
        {
            Move(_ease((float)(1 - Math.Abs(1 - elapsed / _seconds % 2))));
        }
    }

    private void Move(float way)
    {
        _move ??= _begin();
        _move(way);
    }
}
