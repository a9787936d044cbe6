namespace Worbix.Engine;

/// <summary>Plays tweens, pauses and calls, one after another or side by side. It can be played again and again.</summary>
public sealed class Sequence(object target)
{
    private readonly List<(float Start, Tween Tween)> _parts = [];
    private Tween? _clock;
    private Action? _completed;
    private float _lastStart;
    private int _runs = 1;
    private int _runsLeft;

    public object Target { get; } = target;

    /// <summary>In seconds.</summary>
    public float Length { get; private set; }

    public bool IsRunning => _clock is { IsRunning: true };

    /// <summary>Adds a tween that starts when everything added before has ended.</summary>
    public Sequence Append(Tween tween)
    {
        _lastStart = Length;
        return Insert(Length, tween);
    }

    /// <summary>Adds a tween that starts at the same time as the last appended tween.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    public Sequence Insert(float time, Tween tween)
    {
        // The sequence will start the tween, so the tween must not run by itself.
        tween.Kill();
        _parts.Add((time, tween));
        Length = MathF.Max(Length, time + tween.Length);
        return this;
    }

    /// <summary>Adds the parts of another sequence. From now on, this sequence plays them.</summary>
    public Sequence Insert(float time, Sequence sequence)
    {
        foreach (var (start, tween) in sequence._parts)
        {
            Insert(time + start, tween);
        }
        return this;
    }

    public Sequence Pause(float seconds)
    {
        Length += seconds;
        return this;
    }

    public Sequence Call(Action callback) => Append(Timer(0).Then(callback));

    /// <summary>Plays n times (−1: for ever). Each time, everything first returns to where it was at the beginning.</summary>
    public Sequence Loop(int times)
    {
        _runs = times;
        return this;
    }

    public Sequence Then(Action callback)
    {
        _completed += callback;
        return this;
    }

    /// <summary>Plays from the beginning, also when it is running or has ended.</summary>
    public Sequence Play()
    {
        Kill();
        _runsLeft = _runs;
        StartRun();
        return this;
    }

    public void Kill() => _clock?.Kill();

    /// <summary>Stops, and returns everything to where it was at the beginning.</summary>
    public void Rewind()
    {
        Kill();
        for (var i = _parts.Count - 1; i >= 0; i--)
        {
            _parts[i].Tween.Rewind();
        }
    }

    private void StartRun()
    {
        Rewind();
        var now = Host.Current.Clock.Smooth;
        foreach (var (start, tween) in _parts)
        {
            tween.Start(now + start);
        }
        _clock = Timer(Length, KillParts).Then(EndRun);
    }

    private void EndRun()
    {
        foreach (var (_, tween) in _parts)
        {
            tween.Complete();
        }
        if (_runs >= 0 && --_runsLeft <= 0)
        {
            _completed?.Invoke();
        }
        else
        {
            StartRun();
        }
    }

    private void KillParts()
    {
        foreach (var (_, tween) in _parts)
        {
            tween.Kill();
        }
    }

    private Tween Timer(float seconds, Action? killed = null) => new(Target, seconds, static () => static _ => { }) { Killed = killed };
}
