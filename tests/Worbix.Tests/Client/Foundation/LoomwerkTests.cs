/*
 * Tests four separate helpers: a state machine, a switch with conditions read from JSON, a
 * schedule for retries, and tuples. The state machine calls methods of its owner, here Walker,
 * which writes down each step so that the test can compare their order. As entries and exits can
 * last several frames, that test runs frames by hand and asks for changes in between.
 */
using System.Collections;
using Newtonsoft.Json;

namespace Worbix.Tests.Client;

public sealed class LoomwerkTests : GameTest
{
    [Fact]
    public void A_change_during_an_exit_redirects_it_and_one_during_an_entry_waits()
    {
        var owner = Host.Scenes.Active.Add(new Walker());
        var machine = StateMachine<Walk>.Initialize(owner, Walk.Idle);
        machine.Changed += state => owner.Steps.Add($"changed {state}");

        machine.ChangeState(Walk.Slow);
        // Idle_Exit is still waiting for its frame, so Fast replaces Slow as the target and Slow
        // is never entered.
        machine.ChangeState(Walk.Fast);
        Host.Frame();
        Assert.Equal(["enter Idle", "exit Idle", "finally Idle"], owner.Steps);
        Assert.True(machine.IsInTransition);

        // Fast_Enter is still running, so this change has to wait. Idle then takes its place, and
        // again Slow is never entered.
        machine.ChangeState(Walk.Slow);
        machine.ChangeState(Walk.Idle);
        // Six frames are enough to finish the entry of Fast and to enter Idle, with some left over
        // in which Idle ticks.
        for (var frame = 0; frame < 6; frame++)
        {
            Host.Frame();
        }
        Assert.Equal(["changed Fast", "enter Idle", "changed Idle"], owner.Steps.Skip(3).Where(static step => step != "tick"));
        Assert.Equal((Walk.Idle, Walk.Fast), (machine.State, machine.LastState));
        Assert.Contains("tick", owner.Steps);
    }

    [Theory]
    [InlineData("""{ }""", false)]
    [InlineData("""{ "Enabled": true }""", true)]
    [InlineData("""{ "Enabled": true, "Conditions": [] }""", true)]
    [InlineData("""{ "Enabled": true, "ConditionGroup": [] }""", false)]
    [InlineData("""{ "Enabled": true, "Conditions": [{ "Identifier": "IsOnline", "Value": ONLINE }], "ConditionGroup": [] }""", true)]
    [InlineData("""{ "Enabled": true, "Conditions": [{ "Identifier": "IsOnline", "Value": "OFFLINE" }] }""", false)]
    [InlineData("""{ "Enabled": true, "Conditions": [{ "Identifier": "isonline", "Value": ONLINE }] }""", false)]
    [InlineData("""{ "Enabled": false, "Conditions": [{ "Identifier": "IsOnline", "Value": ONLINE }] }""", false)]
    public void A_switch_is_on_when_its_conditions_hold(string json, bool isOn)
    {
        // The tests also run on computers without a network.
        var isOnline = ConnectivityHelper.HasInternetConnection;
        // With a network, ONLINE becomes true and OFFLINE becomes false, the latter within
        // quotation marks, which also tests a value given as text. Replace distinguishes capitals,
        // so the identifier "IsOnline" stays as it is.
        json = json.Replace("ONLINE", JsonConvert.ToString(isOnline)).Replace("OFFLINE", JsonConvert.ToString(!isOnline));
        // An empty list of Conditions holds, but an empty ConditionGroup alone doesn't.
        // Identifiers must match in their capitals, too.
        Assert.Equal(isOn, JsonConvert.DeserializeObject<EnableConfig>(json)!.IsEnabledAndHasMetConditions);
    }

    [Theory]
    [InlineData("""{ "Key": "K", "Intervals": [{ "Seconds": 0 }, { "Days": 1 }] }""", 2)]
    [InlineData("""{ "Key": "K", "Intervals": [] }""", 1)]
    [InlineData("""{ "Key": "K", "Type": "RECURRING", "MaxRetries": 3, "Intervals": [{ "Seconds": 0 }] }""", 4)]
    [InlineData("""{ "Key": "K", "Type": "Recurring", "MaxRetries": 3, "Intervals": [{ "Minutes": 90 }] }""", 1)]
    public void A_retry_is_due_after_its_interval_and_ends_after_the_last(string json, int attempts)
    {
        var retry = JsonConvert.DeserializeObject<RetryConfig>(json)!;
        var made = 0;
        // The first attempt is due at once. Intervals of 0 seconds and 1 day allow a second one
        // and then make the third wait, which gives 2. Three recurring retries without a delay
        // come on top of the first attempt, which gives 4. The limit of 10 stops a schedule that
        // never ends.
        for (; made < 10 && retry.IsTimeToRetry(); made++)
        {
            retry.ScheduleNextRetryTime();
        }
        Assert.Equal(attempts, made);
    }

    [Fact]
    public void Equal_tuples_have_the_hash_that_their_items_give()
    {
        // The hash of the first item counts 23 times and null adds nothing, so the result is 8993
        // + 23 = 9016.
        Assert.Equal(8993 + (23 * 1.GetHashCode()), Worbix.Client.Tuple.Create<int, string?>(1, null).GetHashCode());
        Assert.Equal(Worbix.Client.Tuple.Create(1, 2, 3), Worbix.Client.Tuple.Create(1, 2, 3));
    }

    private enum Walk
    {
        Idle,
        Slow,
        Fast,
    }

    /// <summary>
    /// Nothing here calls these private methods. The machine finds them by name, a state and an
    /// event joined by an underscore, so renaming one or a value of Walk breaks the link. Those
    /// that return IEnumerator go on over several frames.
    /// </summary>
    private sealed class Walker : Component
    {
        public List<string> Steps { get; } = [];

        private void Idle_Enter() => Steps.Add("enter Idle");

        private void Idle_Tick() => Steps.Add("tick");

        private IEnumerator Idle_Exit()
        {
            Steps.Add("exit Idle");
            yield return null;
        }

        private void Idle_Finally() => Steps.Add("finally Idle");

        private void Slow_Enter() => Steps.Add("enter Slow");

        private IEnumerator Fast_Enter()
        {
            yield return null;
            yield return null;
        }
    }
}
