using Worbix.Engine;

namespace Worbix.Trial;

/// <summary>
/// A clock that advances only with the frames of the game. So a simulated day always has the same length, however busy the processor is.
/// </summary>
public sealed class PlayedTime(DateTimeOffset start) : TimeProvider
{
    private Host? _host;
    private double _before;

    public override DateTimeOffset GetUtcNow() => start + TimeSpan.FromSeconds(_before + (_host?.Clock.Now ?? 0));

    /// <summary>Lets the time continue after a restart of the program. The program's own clock begins at 0 again.</summary>
    public void Follow(Host host) => (_before, _host) = (_before + (_host?.Clock.Now ?? 0), host);
}
