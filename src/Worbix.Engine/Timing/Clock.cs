namespace Worbix.Engine;

/// <summary>The player's time, which never stops, and the game's time, which can be paused.</summary>
public sealed class Clock
{
    private const double LongestLeap = 0.1;

    /// <summary>The real time since the start, in seconds. It doesn't change during a frame.</summary>
    public double Now { get; private set; }

    /// <summary>The time of the last frame. A press that this frame handles may have been made right after it, even if the frame was slow.</summary>
    internal double Before { get; private set; }

    /// <summary>How fast the game's time passes. 1 is the normal speed. 0 pauses waits, delayed calls and movements.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>The game's time since the last frame, in seconds.</summary>
    public float Delta { get; private set; }

    public long Frame { get; private set; }

    /// <summary>The game's time since the start, in seconds.</summary>
    internal double Played { get; private set; }

    /// <summary>The time for movements. After a slow frame, it advances only a little, so that the player sees the whole movement.</summary>
    internal double Smooth { get; private set; }

    internal void Advance(double now)
    {
        var passed = (now - Now) * Scale;
        Smooth += Math.Min(passed, LongestLeap);
        Played += passed;
        Delta = (float)passed;
        (Before, Now) = (Now, now);
        Frame++;
    }
}
