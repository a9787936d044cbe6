using Worbix.Wire;

namespace Worbix.Trial;

/// <summary>A computer's clock that can be set.</summary>
/// <param name="right">The clock with the right time. Null for this computer's clock.</param>
public sealed class MovedClock(TimeProvider? right = null) : TimeProvider
{
    private TimeSpan _delayed;

    public TimeSpan Ahead { get; set; }

    /// <summary>How long each piece of work seems to take that is measured by this clock.</summary>
    public TimeSpan Delay { get; set; }

    public override long GetTimestamp()
    {
        _delayed += Delay;
        return base.GetTimestamp() + (long)(_delayed.TotalSeconds * TimestampFrequency);
    }

    public override DateTimeOffset GetUtcNow() => (right ?? Utils.ComputerClock).GetUtcNow() + Ahead;
}
