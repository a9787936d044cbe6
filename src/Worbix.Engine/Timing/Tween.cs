namespace Worbix.Engine;

/// <summary>A change over time. Reads its starting value when it starts, after any delay; ends silently with its target.</summary>
public sealed class Tween
{
    public Tween After(float delay) => this;

    public Tween With(Ease ease) => this;

    /// <summary>Runs n times (−1: for ever); with yoyo every second run goes back.</summary>
    public Tween Loop(int times, bool yoyo = false) => this;

    public Tween Then(Action callback) => this;

    public bool IsRunning => false;

    /// <summary>Stops where it is, without calling back.</summary>
    public void Kill()
    {
    }

    /// <summary>Jumps to the end and calls back.</summary>
    public void Complete()
    {
    }
}
