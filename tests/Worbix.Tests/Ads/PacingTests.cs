/*
 * Checks the daily limit and the minimum distance between advertisements of one placement. Each
 * test builds a manager with interstitial placements and a clock that stands still until Set moves
 * it. IncreaseCount records a showing in the preferences, and IsAdPlacementCapped compares that
 * record with the current time.
 */
using Worbix.Ads;

namespace Worbix.Tests.Ads;

/// <summary>How often a placement may show an advertisement.</summary>
public sealed class PacingTests : GameTest
{
    private const string Id = "gamesummary";

    private readonly Clock _clock = new();

    [Theory]
    [InlineData("12:00", "12:29", false)]
    [InlineData("12:00", "12:30", true)]
    [InlineData("23:50", "24:05", true)]
    [InlineData("12:00", "11:00", false)]
    public void Two_of_one_day_keep_their_distance(string first, string second, bool isAllowed)
    {
        var placements = Placements(new AdPlacementInfo(DailyCap: 5, PacingMinutes: 30, Enabled: true, Id));
        _clock.Set(first);
        // Without an earlier showing there is nothing to keep a distance from.
        Assert.False(placements.IsAdPlacementCapped(Id, PlacementType.Interstitials));
        placements.IncreaseCount(Id, PlacementType.Interstitials);

        // 29 minutes are too few and exactly 30 are enough. From 23:50 to 24:05 are just 15, but a
        // new day has begun. A clock that went back an hour doesn't allow a showing.
        _clock.Set(second);
        Assert.Equal(isAllowed, !placements.IsAdPlacementCapped(Id, PlacementType.Interstitials));
    }

    [Fact]
    public void A_day_has_its_limit_and_the_next_begins_anew()
    {
        var placements = Placements(new AdPlacementInfo(DailyCap: 2, PacingMinutes: 0, Enabled: true, Id));
        _clock.Set("10:00");
        placements.IncreaseCount(Id, PlacementType.Interstitials);
        Assert.False(placements.IsAdPlacementCapped(Id, PlacementType.Interstitials));
        placements.IncreaseCount(Id, PlacementType.Interstitials);
        Assert.True(placements.IsAdPlacementCapped(Id, PlacementType.Interstitials));
        // The pause lasts until midnight: 14 hours from 10:00.
        Assert.Equal(TimeSpan.FromHours(14), placements.GetPause(Id, PlacementType.Interstitials));
        // A placement that isn't enabled has no limits, so neither the cap of 0 nor the 600
        // minutes apply.
        Assert.False(Placements(new AdPlacementInfo(0, 600, Enabled: false, Id)).IsAdPlacementCapped(Id, PlacementType.Interstitials));

        _clock.Set("24:00");
        Assert.False(placements.IsAdPlacementCapped(Id, PlacementType.Interstitials));
        placements.IncreaseCount(Id, PlacementType.Interstitials);
        // The count restarts at 1 instead of reaching 3, and the time is midnight of 2 January
        // 2026 in UTC.
        Assert.Equal("""{"DisplayCount":1,"DisplayTimeUnixSeconds":1767312000}""", Preferences.GetText("AdPlacement_Interstitials_gamesummary"));
    }

    [Fact]
    public void Placements_must_be_known_by_their_exact_names()
    {
        var placements = Placements(new AdPlacementInfo(1, 1, true, "GameSummary"));
        Assert.Throws<KeyNotFoundException>(() => placements.IsAdPlacementCapped(Id, PlacementType.Interstitials));
        // The name exists, but among the interstitials. Each type has its own placements.
        Assert.Throws<KeyNotFoundException>(() => placements.IsAdPlacementCapped("GameSummary", PlacementType.RewardedVideo));
        Assert.Throws<ArgumentException>(() => placements.IsAdPlacementCapped("", PlacementType.Interstitials));
    }

    private AdPlacementManager Placements(params AdPlacementInfo[] interstitials) => new(new AdsPlacements(Interstitials: interstitials), _clock);

    private sealed class Clock : TimeProvider
    {
        private DateTimeOffset _now;

        /// <summary>Sets the clock to a time on 1 January 2026. 24:00 and later times are on 2 January.</summary>
        public void Set(string time)
        {
            // Needs two digits for the hours. Adding them to midnight is what lets 24:05 run into
            // the next day.
            var (hours, minutes) = (int.Parse(time[..2]), int.Parse(time[3..]));
            _now = new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero).AddHours(hours).AddMinutes(minutes);
        }

        public override DateTimeOffset GetUtcNow() => _now;
    }
}
