/*
 * Reads the remote settings as a registered client gets them and checks that the values hold
 * together. Each test starts its own server, registers a client on it and sends
 * RemoteSettingsRequest, so no state passes from one test to another. The checks range from the
 * form of the properties to dated content, such as solo events and campaigns, which has to fit the
 * current day.
 */
using Newtonsoft.Json.Linq;

namespace Worbix.Server.Tests;

public class SettingsTests
{
    [Fact]
    public async Task Settings_arrive_as_JSON_texts()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        var settings = await client.SendAsync(new RemoteSettingsRequest());

        Assert.Equal(10, settings.mainRefreshTime);
        Assert.NotEmpty(settings.notifications!);
        // Keys have to be unique: a repeated one makes the distinct count smaller than the full
        // count.
        Assert.Equal(settings.properties!.Count, settings.properties.DistinctBy(property => property.key).Count());
        // JToken.Parse throws on a value that isn't JSON, for example on a word without quotes.
        Assert.All(settings.properties, property => JToken.Parse(property.value!));

        // One property names another: the inner lookup yields the key under which the outer one
        // finds the ladder.
        var ladder = settings.GetProperty(settings.GetProperty("activeGameConfigurationName")!.GetValue<string>()!)!.GetValue<JObject>()!;
        var levels = ladder["levels"]!.Select(level => ((int)level["level"]!, (int)level["deltaXP"]!));
        // Level 1 needs 100 XP, level 2 needs 150, and level 60 needs 100 + 50 * 59 = 3050. The
        // order counts, too.
        Assert.Equal(Enumerable.Range(0, 60).Select(i => (i + 1, 100 + (50 * i))), levels);
    }

    [Fact]
    public async Task Terms_accepted_once_stay_accepted()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        Assert.False(await ReadAsync());
        await client.SendAsync(new AcceptTermsRequest());
        Assert.True(await ReadAsync());

        async Task<bool> ReadAsync() => (await client.SendAsync(new RemoteSettingsRequest())).GetProperty("HasAcceptedTerms")!.ToBool();
    }

    [Fact]
    public async Task A_solo_event_runs_every_week()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        var settings = await client.SendAsync(new RemoteSettingsRequest());

        var events = settings.GetProperty("ScheduledSoloEvents")!.GetValue<JObject>()!["m_Events"]!;
        Assert.Equal(3, events.Select(solo => (string?)solo["m_Name"]).Distinct().Count());
        // The start day belongs to an event and the end day doesn't, so events that meet on one
        // day don't overlap.
        Assert.Single(events, solo => Day(solo["m_StartDate"]!) <= Utils.Clock.GetUtcNow() && Utils.Clock.GetUtcNow() < Day(solo["m_EndDate"]!));
        // Players collect rewards for four weeks after an event's end. Without the event, the game couldn't show them.
        Assert.Contains(events, solo => Day(solo["m_EndDate"]!) <= Utils.Clock.GetUtcNow().AddDays(-21));

        static DateTime Day(JToken date) => new((int)date[0]!, (int)date[1]!, (int)date[2]!);
    }

    [Theory]
    [InlineData("2026-12-24")]
    [InlineData("2024-12-24")]
    public async Task A_campaign_runs_or_is_announced_on_any_day_also_when_the_clock_is_far_behind(string first)
    {
        await using var server = await TestServer.StartAsync();
        // For a date in the past, the difference is negative, which sets the server's clock back.
        server.Clock.Ahead = DateTimeOffset.Parse(first) - Utils.Clock.GetUtcNow();
        var client = await TestClient.RegisterAsync(server);
        // Thirty days from 24 December reach 22 January, so the turn of the year is included.
        for (var day = 0; day < 30; day++, server.Clock.Ahead += TimeSpan.FromDays(1))
        {
            var settings = await client.SendAsync(new RemoteSettingsRequest());
            var campaigns = settings.GetProperty("BotCampaignSettings_V3")!.GetValue<JObject>()!["campaigns"]!;
            var today = server.Clock.GetUtcNow().ToString("yyyy-MM-dd");
            // Ordinal order equals the order in time for texts like 2026-01-05. Neither a gap nor
            // an overlap is allowed between campaigns.
            var shown = Assert.Single(campaigns, campaign => string.CompareOrdinal((string?)campaign["announceDate"], today) <= 0
                && string.CompareOrdinal(today, (string?)campaign["endDate"]) < 0);
            Assert.Equal(shown["startDate"], shown["weeks"]![0]!["startDate"]);
        }
    }
}
