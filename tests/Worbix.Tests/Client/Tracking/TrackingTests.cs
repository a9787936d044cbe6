/*
 * Checks the path of an event from a Track call to its delivery: which variables are kept, how
 * they are validated and hashed, and when settings or faults stop it. Most tests call a Track
 * method or Submit and read Sent, or Messages for what was logged. Publish and Settings imitate
 * remote settings, on which the switches for single events and the ping interval depend.
 */
using Worbix.Gallery;

namespace Worbix.Tests.Client;

public sealed class TrackingTests : TrackingTest
{
    [Fact]
    public void An_absent_text_is_left_out_and_the_others_keep_their_order()
    {
        // The empty text is dropped together with its key, but the number 0 is a value and stays.
        Tracking.TrackCrossPromotionClicked(0, "", "store");

        Assert.Equal(["applicationId", "androidURL"], Assert.Single(Sent).Keys);
        Assert.Equal("0", Sent[0]["applicationId"]);
    }

    [Fact]
    public void The_hash_tells_the_order_and_the_bounds_of_keys_and_values()
    {
        Submit(("a", "1"), ("b", "2"));
        Submit(("a", "1"), ("b", "2"));
        Submit(("b", "2"), ("a", "1"));
        // Joined without bounds, this gives a1b2 just like the first submission. Its hash must
        // differ all the same, so three of the four hashes are distinct.
        Submit(("a1", "b"), ("2", ""));

        var hashes = Sent.Select(sent => sent["core_hash"]).ToArray();
        Assert.Equal(hashes[0], hashes[1]);
        Assert.Equal(3, hashes.Distinct().Count());
    }

    [Fact]
    public void A_repeated_key_keeps_its_first_value()
    {
        // The second context is ignored, and a message names the repeated key.
        Tracking.TrackCurrencySpentWithBuilder("Coins", 5, 10, "Shop").WithContext("first").WithContext("second").EvaluateAndSubmitEvent();

        Assert.Equal("first", Assert.Single(Sent)["context"]);
        Assert.Contains(Messages, message => message.Contains("context"));
    }

    [Fact]
    public void Invalid_values_are_sent_and_named()
    {
        // All bounds have to hold: 4 is within 5 but not within 3 and fails, while 3 passes. The
        // rule is given twice for a, which must still be named and logged only once. The text
        // coins fails because case counts.
        var fails = new LongAssertions(LongAssertions.AvailableAssertions.LessThanOrEqual, [5, 3]);

        TrackingMethods.EvaluateAndSubmitEvent("Test",
        [
            TrackingMethods.AssertVariable("a", [fails, fails], 4L),
            TrackingMethods.AssertVariable("b", [fails], 3L),
            TrackingMethods.AssertVariable("c", [new StringAssertions(StringAssertions.AvailableAssertions.PossibleValues, ["Coins"])], "coins"),
        ]);

        var sent = Assert.Single(Sent);
        Assert.Equal(("4", "False", "a,c"), (sent["a"], sent["dataValid"], sent["invalidVariables"]));
        Assert.Single(Messages, message => message == "Tracked variable a contains invalid data: 4");
    }

    /// <summary>
    /// A difference of 0.0000005 from the bound is accepted, one of 0.001 is not. This holds for
    /// ranges as well as for listed values.
    /// </summary>
    [Theory]
    [InlineData(FloatAssertions.AvailableAssertions.LessThanOrEqual, 1.0000005f, true)]
    [InlineData(FloatAssertions.AvailableAssertions.LessThanOrEqual, 1.001f, false)]
    [InlineData(FloatAssertions.AvailableAssertions.GreaterThanOrEqual, 0.9999995f, true)]
    [InlineData(FloatAssertions.AvailableAssertions.PossibleValues, 0.999f, false)]
    public void Fractions_may_differ_by_rounding(FloatAssertions.AvailableAssertions rule, float value, bool passes) =>
        Assert.Equal(passes, new FloatAssertions(rule, [1]).Assert(value));

    [Fact]
    public void The_first_settings_of_a_run_switch_an_event_off_for_good()
    {
        OfflineServices.Start();
        Listen();
        // The null and the empty entry must not spoil the rest of the list.
        Publish("""{"TrackingEventStatus": [{"TrackingEvent": "ClickChat", "Enabled": false}, null, {}], "PingIntervalInSeconds": 45}""");
        Tracking.TrackClickChat();
        // Enabling ClickChat now comes too late. AudioEnabled has no Enabled value and is not sent
        // either. The interval is missing here and remains 45.
        Publish("""{"TrackingEventStatus": [{"TrackingEvent": "ClickChat", "Enabled": true}, {"TrackingEvent": "AudioEnabled"}]}""");
        Tracking.TrackClickChat();
        Tracking.TrackAudioEnabled();
        // Unreadable settings change nothing: the next event is still sent.
        Publish("nonsense");
        Tracking.TrackFollowUsPressed();

        Assert.Equal("FollowUsPressed", Assert.Single(Sent).Name);
        Assert.Equal(45, TrackingSettingsMethods.Instance.GetPingIntervalInSeconds());
    }

    [Fact]
    public void A_fault_on_the_way_never_reaches_the_game()
    {
        // The exception from delivery must end as a message, not in the caller of TrackClickChat.
        TrackingMethods.Delivery = (_, _) => throw new InvalidOperationException("no connection");

        Tracking.TrackClickChat();

        Assert.Contains(Messages, message => message.Contains("no connection"));
    }

    [Fact]
    public void What_a_caller_knows_counts_for_one_event()
    {
        ScriptableTrackingParameters.Shared.SetGameMode("NormalGame");
        var game = new FinishedGamesPersistenceTracker.TrackableGameData(7, "NormalGame", null, isFriend: false, language: 2, "None", 0, playerScore: 90);

        // The complex variant supplies facts such as language and score for its own event only.
        // The plain call after it must not inherit them, whereas the game mode set on Shared
        // appears in both.
        Tracking.Trackgame_finished_complex(game);
        Tracking.Trackgame_finished(null, null, 0, null, null, null, null, null, 0, null, null, null, 0, 0);

        Assert.Equal(("0", "2", "False", "90"), (Read(0, "game_opponent_userid"), Read(0, "game_language"), Read(0, "game_is_friend"), Read(0, "game_final_score")));
        Assert.Equal((null, null, null, null), (Read(1, "game_opponent_userid"), Read(1, "game_language"), Read(1, "game_is_friend"), Read(1, "game_final_score")));
        Assert.Equal(("NormalGame", "NormalGame"), (Read(0, "game_mode_tier1"), Read(1, "game_mode_tier1")));
    }

    [Fact]
    public void An_economy_event_lists_what_was_received_in_order()
    {
        // Nothing was received, so no event is sent. Single below relies on this.
        Tracking.Trackeconomy_engagement_complex("Coins", null, "reason", null, null, new Dictionary<string, long>());
        Tracking.Trackeconomy_engagement_complex("Coins", null, "reason", null, null, new Dictionary<string, long> { ["Chips"] = 50, ["Badge"] = 1 });

        var sent = Assert.Single(Sent);
        Assert.Equal(("Chips,Badge", "50,1"), (sent["econ_received_units"], sent["econ_received_amounts"]));
        Assert.DoesNotContain("econ_spent_amount", sent.Keys);
    }

    /// <summary>
    /// A negative or unreadable setting falls back to 60 seconds.
    /// </summary>
    [Theory]
    [InlineData("300", 300)]
    [InlineData("-5", 60)]
    [InlineData("often", 60)]
    public void Pings_come_one_interval_after_another_until_the_ticker_is_gone(string setting, int interval)
    {
        Backend.Settings.Receive(Settings("TrackingPingInterval", setting));
        var ticker = Host.Scenes.Active.Add(new PingTrackingTicker());

        Host.Advance(interval - 1);
        Assert.Empty(Sent);
        // Together with the first step this makes twice the interval plus one second, enough for
        // exactly two pings: with 300, 299 and then 601 seconds.
        Host.Advance(interval + 2);
        Assert.Equal([$"{interval}", $"{interval}"], Sent.Select(sent => sent["ping_interval"]));

        ticker.Object.Destroy();
        Host.Advance(interval);
        Assert.Equal(2, Sent.Count);
    }

    private static void Submit(params (string Key, string Value)[] variables) =>
        TrackingMethods.EvaluateAndSubmitEvent("Test", variables.Select(variable => new TrackedVariable(variable.Key, variable.Value)));

    private static void Publish(string trackingSettings) =>
        Backend.Settings.SettingsData.Set(Settings("TrackingSettings", trackingSettings));

    private static RemoteSettings Settings(string key, string value) =>
        new() { properties = [new SettingProperty { key = key, value = value }] };

    private string? Read(int index, string key) => Sent[index][key];
}
