namespace Worbix.Engine;

/// <summary>The engine's time. It goes on while the computer sleeps.</summary>
public sealed class Clock
{
    private const double LongestLeap = 0.1;

    /// <summary>The time since the start, in seconds. It doesn't change during a frame.</summary>
    public double Now { get; private set; }

    /// <summary>The time since the last frame, in seconds.</summary>
    public float Delta { get; private set; }

    public long Frame { get; private set; }

    /// <summary>The time for movements. After a slow frame, it advances only a little, so that the player sees the whole movement.</summary>
    internal double Smooth { get; private set; }

    internal void Advance(double now)
    {
        var passed = now - Now;
        Smooth += Math.Min(passed, LongestLeap);
        Delta = (float)passed;
        Now = now;
        Frame++;
    }
}
