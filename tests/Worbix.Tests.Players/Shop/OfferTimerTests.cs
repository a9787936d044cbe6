/*
 * Checks that the label of an offer reports the end of its time once, even if it was hidden when
 * the time ran out. The handler added in the constructor counts the ends in _ends, while
 * Host.Advance moves the time.
 */
using Worbix.Account;

namespace Worbix.Tests.Shop;

public sealed class OfferTimerTests : GameTest
{
    private readonly OfferTimerLabel _timer = new();
    private int _ends;

    public OfferTimerTests()
    {
        LocalizationManager.SetUpLocalizer("en");
        _timer.OnTimerEnd += () => _ends++;
        Open(_timer.Hidden());
    }

    private string Text => _timer.GetInChildren<Tag>(includeInactive: true)!.Text;

    [Fact]
    public void An_offer_ends_once_when_its_time_is_up()
    {
        _timer.Show(TimeSpan.FromSeconds(2));
        Host.Advance(1.5f);
        Assert.Equal(0, _ends);
        // Now 3.5 seconds have passed for an offer of 2, which leaves time for a wrong second
        // report.
        Host.Advance(2);
        Assert.Equal((1, "Only once"), (_ends, Text));
    }

    [Fact]
    public void An_end_out_of_sight_is_told_afterwards()
    {
        _timer.Show(TimeSpan.FromSeconds(2));
        Host.Advance(0.1f);
        _timer.SetActive(false);
        Host.Advance(10);
        Assert.Equal(0, _ends);

        _timer.SetActive(true);
        Host.Advance(0.1f);
        Assert.Equal(1, _ends);
    }
}
