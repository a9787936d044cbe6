namespace Worbix.Client;

/// <summary>The time by a web server, which the player can't turn forward. Until the server answers it is the device's.</summary>
public sealed class NowProviderInternet : BehaviourBase, INowProvider
{
    private DateTimeOffset? _startOfEngine;

    /// <summary>Any server whose answers tell the date.</summary>
    public required string Address { get; init; }

    public DateTimeOffset Now() =>
        _startOfEngine is { } start ? start.AddSeconds(Host.Current.Clock.Now).ToLocalTime() : WallClock.Now;

    protected override void OnCreated() => _ = RequestNow();

    /// <summary>The engine's clock may have stood still while the device slept, so the time is asked for again.</summary>
    protected override void OnFocusChanged(bool hasFocus)
    {
        _startOfEngine = null;
        if (hasFocus)
        {
            _ = RequestNow();
        }
    }

    protected override void OnPauseChanged(bool isPaused) => OnFocusChanged(!isPaused);

    /// <summary>Asks the server, and keeps its answer. Without one it is the device's time.</summary>
    public async Task<DateTimeOffset> RequestNow()
    {
        if (await Web.Get(Address) is { Date: { } date })
        {
            _startOfEngine = date.AddSeconds(-Host.Current.Clock.Now);
        }
        return Now();
    }
}
