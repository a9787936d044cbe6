namespace Worbix.Client;

/// <summary>A moment from which passed time is measured. Changing the computer's clock has no effect on it.</summary>
public readonly record struct TimeMark(double Second)
{
    public static TimeMark Now => new(Host.Current.Clock.Now);

    public TimeSpan Passed => TimeSpan.FromSeconds(Host.Current.Clock.Now - Second);
}
