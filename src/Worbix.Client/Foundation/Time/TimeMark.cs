namespace Worbix.Client;

/// <summary>A moment from which time is counted. A change of the computer's date makes no difference.</summary>
public readonly record struct TimeMark(double Second)
{
    public static TimeMark Now => new(Host.Current.Clock.Now);

    public TimeSpan Passed => TimeSpan.FromSeconds(Host.Current.Clock.Now - Second);
}
