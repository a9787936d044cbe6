using Worbix.Engine;

namespace Worbix.Trial;

/// <summary>Goes on with the frames of the game alone, so that a day is a day however busy the processor is.</summary>
public sealed class PlayedTime(DateTimeOffset start) : TimeProvider
{
    private Host? _host;
    private double _before;

    public override DateTimeOffset GetUtcNow() => start + TimeSpan.FromSeconds(_before + (_host?.Clock.Now ?? 0));

    /// <summary>A new program has begun, whose own clock begins anew.</summary>
    public void Follow(Host host) => (_before, _host) = (_before + (_host?.Clock.Now ?? 0), host);
}
