namespace Worbix.Engine;

/// <summary>Real time since the program started, never clamped or scaled.</summary>
public sealed class Clock
{
    private const double LongestLeap = 0.1;

    /// <summary>Seconds since the start, the same for a whole frame.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds since the frame before.</summary>
    public float Delta { get; private set; }

    public long Frame { get; private set; }

    /// <summary>The time of movements: a frame that took long holds them up, so that the player misses none of it.</summary>
    internal double Smooth { get; private set; }

    internal void Advance(double now)
    {
        Smooth += Math.Min(now - Now, LongestLeap);
        Delta = (float)(now - Now);
        Now = now;
        Frame++;
    }
}
