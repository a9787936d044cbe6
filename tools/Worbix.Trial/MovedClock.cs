using Worbix.Wire;

namespace Worbix.Trial;

/// <summary>A computer's clock that can be set.</summary>
/// <param name="right">The clock from which this one differs. Null for this computer's own.</param>
public sealed class MovedClock(TimeProvider? right = null) : TimeProvider
{
    public TimeSpan Ahead { get; set; }

    public override DateTimeOffset GetUtcNow() => (right ?? Utils.ComputerClock).GetUtcNow() + Ahead;
}
