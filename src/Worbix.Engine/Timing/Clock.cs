namespace Worbix.Engine;

/// <summary>Real time since the program started, never clamped or scaled.</summary>
public sealed class Clock
{
    /// <summary>Seconds since the start, the same for a whole frame.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds since the frame before.</summary>
    public float Delta { get; private set; }

    public long Frame { get; private set; }

    internal void Advance(double now)
    {
        Delta = (float)(now - Now);
        Now = now;
        Frame++;
    }
}
