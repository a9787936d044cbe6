/*
 * Checks the static event helpers: when a daily event ends, whether a round still fits in, how the
 * time left is written, which reward a place gets and whether rewards still wait in a player's
 * rooms. The tests hand plain values to one helper and compare its answer. The last two build
 * rooms from JSON player states, so they also cover how such a state is read.
 */
using Worbix.Client.Rooms;
using Worbix.Gallery;

namespace Worbix.Tests.Events;

public sealed class EventUtilsTests : GameTest
{
    /// <summary>
    /// Read once, so that the start and the expected end below are measured from the same instant
    /// and can be compared exactly.
    /// </summary>
    private static readonly DateTime Now = WallClock.UtcNow;
    private static readonly RangedReward FirstPlace = new(new IntRange(1), [new Reward("few", 1)]);

    /// <summary>
    /// The end is the first moment from now on that lies whole days after the start: -34 + 48 = 14
    /// and -1 + 24 = 23. A start in the future, as 5, is returned unchanged.
    /// </summary>
    [Theory]
    [InlineData(-34, 14)]
    [InlineData(-1, 23)]
    [InlineData(5, 5)]
    public void A_daily_event_ends_a_whole_number_of_days_after_its_start(int start, int end) =>
        Assert.Equal(Now.AddHours(end), EventUtils.GetEndDate(Now.AddHours(start), EventPeriod.Daily));

    /// <summary>
    /// The round takes 120 seconds, so the limit lies between 18 and 22 seconds more than that. The
    /// gap between the two cases absorbs the time that passes before the check reads the clock.
    /// </summary>
    [Theory]
    [InlineData(138, false)]
    [InlineData(142, true)]
    public void A_round_must_fit_in(int secondsLeft, bool isOnTime) =>
        Assert.Equal(isOnTime, EventUtils.IsOnTime(new EventData { EndDate = WallClock.UtcNow.AddSeconds(secondsLeft), RoundDuration = 120 }));

    /// <summary>
    /// Smaller units are cut off, not rounded, and a leading unit of zero is left out.
    /// </summary>
    [Theory]
    [InlineData("1.02:03:00", "1d 2h")]
    [InlineData("02:03:04", "2h 3m")]
    [InlineData("00:03:04", "3m 4s")]
    public void The_time_left_is_told_in_its_two_largest_units(string time, string text)
    {
        LocalizationManager.Init();
        Assert.Equal(text, EventUtils.GetFormattedTimeLeft(TimeSpan.Parse(time)));
    }

    /// <summary>
    /// The second number of a range is its length: the ranges cover the places 2–3 and 4–6. Place 1
    /// lies before both and gets nothing, while place 25 lies behind both and gets the last one.
    /// </summary>
    [Theory]
    [InlineData(1, "")]
    [InlineData(2, "few")]
    [InlineData(5, "many")]
    [InlineData(25, "many")]
    public void A_place_is_paid_by_its_range_and_the_last_range_pays_all_others(int place, string paid)
    {
        RangedReward[] ranges = [new(new IntRange(2, 2), [new Reward("few", 1)]), new(new IntRange(4, 3), [new Reward("many", 1)])];
        Assert.Equal(paid, EventUtils.TryGetPlayerRangeReward(place, ranges, out var range) ? range.Rewards![0].Id : "");
    }

    /// <summary>The player has the id 7. The settings only contain the event 1, so rooms of the event 2 are left from an older event.</summary>
    [Theory]
    [InlineData("1", true, """{ "m_Score": 5 }""", true)]
    [InlineData("1", false, """{ "m_Score": 5 }""", false)]
    [InlineData("1", true, """{ "m_Score": 5, "m_HasClaimedReward": true }""", false)]
    [InlineData("2", true, """{ "m_Score": 5 }""", false)]
    [InlineData("2", true, """{ "m_SoloProgresses": [{ "m_StageRounds": 1, "m_BotProgresses": [{ "m_IsBeat": true }] }] }""", true)]
    [InlineData("2", true, """{ "m_SoloProgresses": [{ "m_StageRounds": 1, "m_Claimed": true, "m_BotProgresses": [{ "m_IsBeat": true }] }] }""", false)]
    [InlineData("2", true, """{ "m_SoloProgresses": [{ "m_StageRounds": 2, "m_BotProgresses": [{ "m_IsBeat": true }, {}] }] }""", false)]
    public void Rewards_wait_in_rooms_of_ended_events_until_they_are_claimed(string eventId, bool hasEnded, string state, bool isWaiting)
    {
        // A score pays through the reward ranges, so it needs the event's data. Solo stages are
        // judged by the room alone: one beaten bot is enough for one stage round, but not for two.
        var data = new EventData { Id = 1, Mode = Mode.HighScore, RewardRanges = [FirstPlace] };
        Assert.Equal(isWaiting, EventUtils.HasAnyReward(7, [SampleRoom.Create(eventId, hasEnded, (7, state))], [data]));
    }

    [Fact]
    public void An_event_that_brought_nothing_hides_no_reward_of_another()
    {
        // The place in event 1 has an empty reward list. The search must go on to the second room
        // instead of ending at the first one.
        EventData[] events =
        [
            new() { Id = 1, Mode = Mode.HighScore, RewardRanges = [new RangedReward(new IntRange(1), [])] },
            new() { Id = 2, Mode = Mode.HighScore, RewardRanges = [FirstPlace] },
        ];
        EventRoom[] rooms = [SampleRoom.Create("1", true, (7, """{ "m_Score": 5 }""")), SampleRoom.Create("2", true, (7, """{ "m_Score": 5 }"""))];
        Assert.False(EventUtils.HasAnyReward(7, rooms[..1], events));
        Assert.True(EventUtils.HasAnyReward(7, rooms, events));
    }
}
