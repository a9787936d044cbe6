/*
 * Feeds event schedules into the remote settings as JSON and checks the events that EventScheduler
 * builds from them: which are left out, their ids, stages, bots, ranges and rewards. Publish hands
 * the settings straight to the backend, so no server takes part. Two more tests pin the hash
 * behind the ids and the stored form of an event, which must both stay the same for existing data
 * to be found again.
 */
using Worbix.Client.Rooms;
using Worbix.Events;

namespace Worbix.Tests.Events;

public sealed class ScheduleTests : GameTest
{
    [Fact]
    public void A_solo_event_has_stages_of_bots_and_an_avatar_at_its_end()
    {
        // Three of the four events must vanish: "Moon" asks for a higher version, the version of
        // "Broken" can't be read, and "Unknown" has no minimum version at all.
        Publish("ScheduledSoloEvents", """
            {
              "m_SharedData": {
                "m_RoundDuration": 90, "m_EventPeriod": 3, "m_Languages": 1, "m_BotWinRateDecrementor": 10, "m_BotsPerTier": [3, 9],
                "m_MinimumVersions": { "Garden": "0.9", "Moon": "99.0", "Broken": "soon" },
                "m_CoinPrizes": [10, 20], "m_ChipPrizes": [0, 5], "m_ChipCost": 4,
                "m_WinRates": [1, 2, 3, 4, 5], "m_Cooldowns": [0, 0, 0, 0, 30], "m_Levels": [0, 1, 2, 3, 4]
              },
              "m_Events": [
                { "m_Name": "Moon" }, { "m_Name": "Broken" }, { "m_Name": "Unknown" },
                {
                  "m_Name": "Garden", "m_Number": 3, "m_StartDate": [2024, 3, 1], "m_EndDate": [2024, 3, 15], "m_AvatarName": "AvatarPrize33",
                  "m_WinRateOverrides": [9], "m_LevelOverrides": [5, 5, 5, 5, 5]
                }
              ]
            }
            """);

        var garden = Assert.Single(EventScheduler.GetAllEvents());
        Assert.Equal(("SOLO_EVENT_GARDEN_3", "SoloEventGarden-3VisualConfig"), (garden.Name, garden.VisualConfigName));
        // The id is the hash of the mode, the name and both dates, joined without separators. So a
        // repetition with other dates is another event with another id.
        Assert.Equal(EventScheduler.UInt64HashCode("SoloModeSOLO_EVENT_GARDEN_303/01/2024 00:00:0003/15/2024 00:00:00"), garden.Id);
        // The first tier takes three of the five bots. Their numbers go on in the next stage,
        // which therefore begins with bot 4.
        Assert.Equal(["SOLO_BOT_1_GARDEN", "SOLO_BOT_2_GARDEN", "SOLO_BOT_3_GARDEN"], garden.SoloStages![0].Bots.Select(bot => bot.Name));
        // "m_Levels" has only two more bots.
        Assert.Equal(2, garden.SoloStages[1].Bots.Count);
        // The win rate isn't 9, because "m_WinRateOverrides" has too few numbers. The cooldown is from "m_LevelOverrides", despite this name.
        Assert.Equal(new Bot(BotLevel.VeryHard, "SOLO_BOT_5_GARDEN", Cooldown: 5, WinRate: 5), garden.SoloStages[1].Bots[1]);
        // The second stage takes the second number of each prize list. The avatar comes last.
        Assert.Equal(
            [new Reward("AddOneChip", 5, "Chips"), new Reward("AddOneCoin", 20, "Coins"), new Reward("AvatarPrize33", 1, "Avatar")],
            garden.SoloStages[1].Rewards);

        // When the event is repeated, the player doesn't win an avatar that they already have.
        Backend.Player.InventoryData.AddOne(new Item { name = "AvatarPrize33", count = 1 });
        Assert.Equal(2, Assert.Single(EventScheduler.GetAllEvents()).SoloStages![1].Rewards.Count);
    }

    [Fact]
    public void A_daily_event_pays_chips_before_coins()
    {
        // The id is the largest one that 64 bits can hold, so it is lost if it is read as a signed
        // or floating-point number. The 30th of February doesn't exist, and the start falls back
        // to 1970 instead of failing.
        Publish("ScheduledRepeatingEvents", """
            { "m_Totaliser": { "m_Id": 18446744073709551615, "m_StartDate": [2024, 2, 30], "m_Rewards": [{ "Start": 4, "Coins": 50, "Chips": 2 }, { "Start": 5, "Length": 3 }] } }
            """);

        var totaliser = Assert.Single(EventScheduler.GetAllEvents());
        Assert.Equal((Mode.Accumulator, ulong.MaxValue, new DateTime(1970, 1, 1)), (totaliser.Mode, totaliser.Id, totaliser.StartDate));
        Assert.Equal([new Reward("AddOneChip", 2, "Chips"), new Reward("AddOneCoin", 50, "Coins")], totaliser.RewardRanges![0].Rewards!);
        // A range without a length covers one place, so it ends at 4. The other ends at 5 + 3 - 1
        // = 7.
        Assert.Equal((4, 7), (totaliser.RewardRanges[0].Range.End, totaliser.RewardRanges[1].Range.End));
        Assert.Empty(totaliser.RewardRanges[1].Rewards!);
    }

    /// <summary>
    /// The number is fixed here because string.GetHashCode gives other values in each process and
    /// can't serve as a shared id.
    /// </summary>
    [Fact]
    public void All_devices_make_the_same_ids() => Assert.Equal(18273293643242678350, EventScheduler.UInt64HashCode("abc"));

    [Fact]
    public void An_event_comes_back_from_its_stored_form()
    {
        var data = new EventData
        {
            Id = ulong.MaxValue, Name = "Race", StartDate = new DateTime(2024, 3, 1), TicketCost = [new Wallet(Currency.Chips, 5)],
            RewardRanges = [new RangedReward(new IntRange(2, 3), [new Reward("AddOneCoin", 5, "Coins")])],
        };
        // The id is written as text, since many JSON readers round numbers of this size. Reading
        // also accepts names without "m_" and fills in defaults for what is missing.
        var text = Json.Write(data);
        Assert.Contains("\"m_Id\":\"18446744073709551615\"", text);
        Assert.Contains("{\"m_Id\":\"AddOneCoin\",\"m_Amount\":5,\"m_Description\":\"Coins\"}", text);
        Assert.Equivalent(data, Json.Read<EventData>(text));
        Assert.Equal("NOT SET", Json.Read<EventData>("{}")!.BotConfigName);
        Assert.Equal(new Reward("AddOneCoin", 5), Json.Read<Reward>("""{ "Id": "AddOneCoin", "Amount": 5 }"""));
    }

    /// <summary>
    /// Wraps one key and its JSON text as if the server had sent them.
    /// </summary>
    private static void Publish(string key, string value) =>
        Backend.Settings.Receive(new RemoteSettings { properties = [new SettingProperty { key = key, value = value }] });
}
