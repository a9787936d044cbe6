/*
 * Checks the cache that holds happenings and the rules for a single happening. The cache test
 * swaps the pending answer between calls and counts fetches, and the frame clock decides when data
 * is too old. The other test works out a status from the wall clock and sends the data through
 * JSON first.
 */
using Worbix.Client.Rooms;

namespace Worbix.Tests.Client;

public sealed class HappeningTests : GameTest
{
    [Fact]
    public async Task A_question_during_a_refresh_shares_its_answer_and_young_data_is_not_fetched_again()
    {
        var (cache, stored, fetched) = (new PersistenceCacheManager<List<HappeningData>>(20, "Test"), new HappeningsPersistedData(), 0);
        var answer = new TaskCompletionSource<List<HappeningData>>();
        var first = Get();
        // Even a forced call joins the request on its way and gets the same task, so both callers
        // would see the same failure.
        Assert.Same(first, Get(force: true));
        answer.SetException(new IOException());
        await Assert.ThrowsAsync<IOException>(() => first);

        // After the failure, the next call of Get sends a new request. This is its answer.
        answer = new TaskCompletionSource<List<HappeningData>>();
        answer.SetResult([new HappeningData { Name = "Sale" }]);
        await Get();
        // Data stays young for 20 seconds. At 19 the stored list is returned and the count stays
        // at 2, the failed fetch and the good one; at 20.1 a third fetch goes out.
        Host.Advance(19);
        Assert.Equal("Sale", Assert.Single(await Get()).Name);
        Assert.Equal(2, fetched);
        Host.Advance(1.1f);
        await Get();
        Assert.Equal(3, fetched);
        // A new HappeningsPersistedData reads the same list, so the cache has written it to the
        // storage and not just kept it in memory.
        Assert.Equal("Sale", Assert.Single(new HappeningsPersistedData().Get()!).Name);

        Task<List<HappeningData>> Get(bool force = false) => cache.Get(
            () =>
            {
                fetched++;
                return answer.Task;
            },
            stored,
            force);
    }

    /// <summary>
    /// The happening lasts 7,200,000 ms, or 2 hours. Starting in 1 hour it is scheduled, started 1
    /// hour ago it has an hour left, and started 3 hours ago it ended an hour ago.
    /// </summary>
    [Theory]
    [InlineData(1, HappeningStatus.Scheduled)]
    [InlineData(-1, HappeningStatus.Running)]
    [InlineData(-3, HappeningStatus.Finished)]
    public void Happenings_follow_the_clock(double startsInHours, HappeningStatus status)
    {
        var instance = new ScheduledHappeningInstance
        {
            baseType = "message",
            startTimeUtcEpochMs = WallClock.Source.GetUtcNow().AddHours(startsInHours).ToUnixTimeMilliseconds(),
            msDuration = 7_200_000,
            resources = [new KeyValue("icon", "http://server/icon")],
        };
        var happening = Json.Read<HappeningData>(Json.Write(new HappeningData(instance)))!;
        // Resource keys are case-sensitive: "icon" is found and "Icon" gives null.
        Assert.Equal((status, "http://server/icon", null), (happening.GetStatus(), happening.TryGetResourceAssetUrl("icon"), happening.TryGetResourceAssetUrl("Icon")));

        // The base type is case-sensitive too, and the exception names the refused value.
        instance.baseType = "Message";
        Assert.Contains("'Message'", Assert.Throws<InvalidHappeningBaseTypeException>(() => new HappeningData(instance)).Message);
    }
}
