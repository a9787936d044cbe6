namespace Worbix.Engine;

/// <summary>Tweens, pauses and calls one after another or side by side, run together and reusable after completion.</summary>
public sealed class Sequence(object target)
{
    public object Target { get; } = target;

    public bool IsRunning => false;

    /// <summary>Adds a tween behind everything so far.</summary>
    public Sequence Append(Tween tween) => this;

    /// <summary>Adds a tween that starts with the last appended one.</summary>
    public Sequence Join(Tween tween) => this;

    public Sequence Insert(float time, Tween tween) => this;

    public Sequence Pause(float seconds) => this;

    public Sequence Call(Action callback) => this;

    public Sequence Loop(int times) => this;

    public Sequence Then(Action callback) => this;

    /// <summary>Plays from the beginning, also when it is running or has ended.</summary>
    public Sequence Play() => this;

    public void Kill()
    {
    }
}
