using System.Collections;

namespace Worbix.Engine;

/// <summary>
/// A running routine, which does its work in steps. Each step ends with <c>yield return</c>. If it returns null, the next step runs in the next
/// frame. If it returns a <see cref="Wait"/>, another routine or an enumerator, the next step runs after the end of this wait or routine.
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _nested = new();
    private object? _awaited;
    private long _lastFrame;
    private bool _isStepping;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        _nested.Push(steps);
    }

    public bool IsRunning { get; private set; } = true;

    internal Component Owner { get; }

    public void Stop()
    {
        IsRunning = false;
        if (!_isStepping)
        {
            Close();
        }
    }

    /// <summary>Continues the routine if its wait is over. Called twice in each frame: before drawing, and at the end.</summary>
    internal void Continue(bool isEndOfFrame)
    {
        var waitsForEnd = _awaited == Wait.EndOfFrame;
        if (IsRunning && waitsForEnd == isEndOfFrame && (waitsForEnd || _lastFrame != Host.Current.Clock.Frame))
        {
            Step();
        }
    }

    internal void Step()
    {
        _isStepping = true;
        _lastFrame = Host.Current.Clock.Frame;
        try
        {
            if (IsAwaitedOver())
            {
                IsRunning = MoveOn() && IsRunning;
            }
        }
        catch (Exception exception)
        {
            IsRunning = false;
            Guard.Report(exception, Owner);
        }
        _isStepping = false;
        if (!IsRunning)
        {
            Close();
        }
    }

    private bool IsAwaitedOver() => _awaited switch
    {
        Wait wait => wait.IsOver,
        Routine routine => !routine.IsRunning,
        _ => true,
    };

    /// <summary>Runs to the next yield that has to be waited for. False if the routine has ended.</summary>
    private bool MoveOn()
    {
        while (_nested.TryPeek(out var steps))
        {
            if (!steps.MoveNext())
            {
                _nested.Pop();
            }
            else if (steps.Current is IEnumerator inner)
            {
                _nested.Push(inner);
            }
            else
            {
                _awaited = steps.Current;
                return true;
            }
        }
        return false;
    }

    /// <summary>Runs the finally blocks of a routine that was stopped before its end.</summary>
    private void Close()
    {
        while (_nested.TryPop(out var steps))
        {
            Guard.Run(steps, static s => (s as IDisposable)?.Dispose());
        }
    }
}
