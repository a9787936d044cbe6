namespace Worbix.Client;

/// <summary>Notices when the date has moved on, with the game or without it.</summary>
public sealed class WallClockWatch : Singleton<WallClockWatch>
{
    /// <summary>Seconds by which the clock may move from one frame to the next: a busy computer is no sleeping one.</summary>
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
            WallClock.RaiseDateChanged();
        }
    }
}
