namespace Worbix.Tests.Client;

public sealed class WallClockTests
{
    [Fact]
    public void Whoever_goes_by_the_day_hears_of_sleep_of_midnight_and_of_a_clock_put_right()
    {
        using var host = new HeadlessHost();
        var clock = new MovedClock();
        clock.Ahead = clock.GetUtcNow().Date.AddDays(1).AddHours(12) - clock.GetUtcNow();
        WallClock.Source = clock;
        host.Scenes.Active.Add(new WallClockWatch());
        var changes = 0;
        WallClock.DateChanged += () => changes++;

        Assert.Equal(0, After(TimeSpan.FromSeconds(20)));
        Assert.Equal(1, After(TimeSpan.FromHours(8)));
        Assert.Equal(1, After(-TimeSpan.FromHours(8)));
        Assert.Equal(1, After(WallClock.UtcNow.Date.AddDays(1) - WallClock.UtcNow));

        int After(TimeSpan leap)
        {
            changes = 0;
            clock.Ahead += leap;
            host.Frame();
            host.Frame();
            return changes;
        }
    }

    [Fact]
    public void A_time_of_a_clock_that_was_fast_counts_as_now()
    {
        using var host = new HeadlessHost();
        var now = WallClock.Source.GetUtcNow();
        Assert.Equal(now.AddDays(-1), WallClock.NotAfterNow(now.AddDays(-1)));
        Assert.True(WallClock.NotAfterNow(now.AddDays(30)) < now.AddDays(1));
    }
}
