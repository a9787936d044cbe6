namespace Worbix.Client;

/// <summary>Raises <see cref="WallClock.DateChanged"/> at midnight, and when the clock has jumped.</summary>
public sealed class WallClockWatch : Singleton<WallClockWatch>
{
    /// <summary>In seconds. If more time has passed between two frames, the computer has slept, or its clock was changed.</summary>
    private const double Tolerance = 30;

    private DateTime _last = WallClock.UtcNow;

    protected override void OnUpdate()
    {
        var now = WallClock.UtcNow;
        var hasJumped = Math.Abs((now - _last).TotalSeconds) > Tolerance;
        var isNewDay = now.Date != _last.Date || now.ToLocalTime().Date != _last.ToLocalTime().Date;
        _last = now;
        if (hasJumped || isNewDay)
        {
            // .NET remembers the time zone from the program's start, but the player may have travelled since.
            TimeZoneInfo.ClearCachedData();
            WallClock.RaiseDateChanged();
        }
    }
}
