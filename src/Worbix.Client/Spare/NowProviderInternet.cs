namespace Worbix.Client;

/// <summary>Returns a web server's time, because the player can't change that clock. Until the server answers, returns the device's time.</summary>
public sealed class NowProviderInternet : BehaviourBase, INowProvider
{
    private DateTimeOffset? _startOfEngine;

    /// <summary>The address of a web server whose answers contain the date.</summary>
    public required string Address { get; init; }

    public DateTimeOffset Now() =>
        _startOfEngine is { } start ? start.AddSeconds(Host.Current.Clock.Now).ToLocalTime() : WallClock.Now;

    protected override void OnCreated() => _ = RequestNow();

    /// <summary>Requests the time again when the player returns to the game.</summary>
    protected override void OnFocusChanged(bool hasFocus)
    {
        _startOfEngine = null;
        if (hasFocus)
        {
            _ = RequestNow();
        }
    }

    protected override void OnPauseChanged(bool isPaused) => OnFocusChanged(!isPaused);

    /// <summary>Requests the time from the server, and stores the answer. If the request fails, returns the device's time.</summary>
    public async Task<DateTimeOffset> RequestNow()
    {
        if (await Web.Get(Address) is { Date: { } date })
        {
            _startOfEngine = date.AddSeconds(-Host.Current.Clock.Now);
        }
        return Now();
    }
}
