namespace Worbix.Client;

/// <summary>Raises <see cref="WallClock.DateChanged"/> at midnight, and when the clock has jumped.</summary>
public sealed class WallClockWatch : Singleton<WallClockWatch>
{
    /// <summary>Seconds by which the clock may move between two frames of a busy computer. If it moves further, the computer has slept.</summary>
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
