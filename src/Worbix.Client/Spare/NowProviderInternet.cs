namespace Worbix.Client;

/// <summary>Tells the time of a web server, which the player can't change. Until the server has answered, this is the device's time.</summary>
public sealed class NowProviderInternet : BehaviourBase, INowProvider
{
    private DateTimeOffset? _startOfEngine;

    /// <summary>Any server whose answers contain the date.</summary>
    public required string Address { get; init; }

    public DateTimeOffset Now() =>
        _startOfEngine is { } start ? start.AddSeconds(Host.Current.Clock.Now).ToLocalTime() : WallClock.Now;

    protected override void OnCreated() => _ = RequestNow();

    /// <summary>Asks for the time again whenever the player comes back to the game.</summary>
    protected override void OnFocusChanged(bool hasFocus)
    {
        _startOfEngine = null;
        if (hasFocus)
        {
            _ = RequestNow();
        }
    }

    protected override void OnPauseChanged(bool isPaused) => OnFocusChanged(!isPaused);

    /// <summary>Asks the server, and remembers its answer. Without an answer, returns the device's time.</summary>
    public async Task<DateTimeOffset> RequestNow()
    {
        if (await Web.Get(Address) is { Date: { } date })
        {
            _startOfEngine = date.AddSeconds(-Host.Current.Clock.Now);
        }
        return Now();
    }
}
