using Worbix.Wire;

namespace Worbix.Trial;

/// <summary>A computer's clock that can be set.</summary>
/// <param name="right">The clock with the right time. Null for this computer's clock.</param>
public sealed class MovedClock(TimeProvider? right = null) : TimeProvider
{
    public TimeSpan Ahead { get; set; }

    public override DateTimeOffset GetUtcNow() => (right ?? Utils.ComputerClock).GetUtcNow() + Ahead;
}
