namespace Worbix.Client;

/// <summary>A moment from which time is counted, whatever becomes of the computer's date meanwhile.</summary>
public readonly record struct TimeMark(double Second)
{
    public static TimeMark Now => new(Host.Current.Clock.Now);

    public TimeSpan Passed => TimeSpan.FromSeconds(Host.Current.Clock.Now - Second);
}
