namespace Worbix.Client;

/// <summary>
/// A moment from which time is counted. The engine's clock stands still while the computer sleeps, and the computer's own can be put
/// back: whichever has gone further is right.
/// </summary>
public readonly record struct TimeMark(DateTime Date, double Frame)
{
    public static TimeMark Now => new(WallClock.UtcNow, Host.Current.Clock.Now);

    public TimeSpan Passed => TimeSpan.FromSeconds(Math.Max((WallClock.UtcNow - Date).TotalSeconds, Host.Current.Clock.Now - Frame));
}
