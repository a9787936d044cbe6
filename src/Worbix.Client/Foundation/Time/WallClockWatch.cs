namespace Worbix.Client;

/// <summary>Notices when the date has moved on, with the game or without it.</summary>
public sealed class WallClockWatch : Singleton<WallClockWatch>
{
    /// <summary>Seconds by which the two clocks may differ from one frame to the next: a busy computer is no sleeping one.</summary>
    private const double Tolerance = 30;

    private DateTime _last = WallClock.UtcNow;
    private double _lastFrame = Host.Current.Clock.Now;

    protected override void OnUpdate()
    {
        var (now, frame) = (WallClock.UtcNow, Host.Current.Clock.Now);
        var hasJumped = Math.Abs((now - _last).TotalSeconds - (frame - _lastFrame)) > Tolerance;
        var isNewDay = now.Date != _last.Date || now.ToLocalTime().Date != _last.ToLocalTime().Date;
        (_last, _lastFrame) = (now, frame);
        if (hasJumped || isNewDay)
        {
            WallClock.RaiseDateChanged();
        }
    }
}
