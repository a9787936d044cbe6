/*
 * Checks events whose variables are worked out from rooms, rewards, prices and products. The tests
 * build small data objects, call one Track method and read the result from Sent, in the order of
 * sending. The two Room helpers wrap a game state, given as an end time or as raw JSON, in the
 * EventRoom that the methods expect.
 */
using Worbix.Client.Rooms;
using EventReward = Worbix.Client.Rooms.Reward;

namespace Worbix.Tests.Client;

/// <summary>Tests of tracking events that are computed from the game's data, such as rooms and rewards.</summary>
public sealed class RecordEventTests : TrackingTest
{
    /// <summary>
    /// Test rooms open 15 minutes and hourly ones an hour before their end. Daily rooms open at
    /// midnight of the day they end, weekly ones on the Monday of that week: Sunday 12 May leads
    /// back to 6 May, but Monday 13 May to itself.
    /// </summary>
    [Theory]
    [InlineData(EventPeriod.Test, "2024-05-12 12:00", "2024-05-12 11:45")]
    [InlineData(EventPeriod.Hourly, "2024-05-12 12:00", "2024-05-12 11:00")]
    [InlineData(EventPeriod.Daily, "2024-05-12 21:00", "2024-05-12 00:00")]
    [InlineData(EventPeriod.Weekly, "2024-05-12 21:00", "2024-05-06 00:00")]
    [InlineData(EventPeriod.Weekly, "2024-05-13 21:00", "2024-05-13 00:00")]
    public void The_end_of_a_room_tells_when_it_was_opened(EventPeriod period, string end, string expected) =>
        Assert.Equal(DateTime.Parse(expected), Tracking.RoomCreationDate(new EventData { EventPeriod = period }, Room(end)));

    [Fact]
    public void An_event_tells_its_rewards_and_its_price_in_chips()
    {
        // The Id is larger than a long can hold and must still come out unchanged. Of the three
        // costs only the two in Chips are reported, as 50,20, without adding them up.
        var data = new EventData
        {
            Id = ulong.MaxValue,
            Mode = Mode.HighScore,
            TicketCost = [new Wallet(Currency.Chips, 50), new Wallet(Currency.Coins, 100), new Wallet(Currency.Chips, 20)],
        };

        Tracking.TrackEventRewardClaimed(2, 340, [new EventReward("AddOneCoin", 30), new EventReward("Fox", 1)], data, Room("2024-05-12 12:00"));

        var sent = Assert.Single(Sent);
        Assert.Equal(("18446744073709551615", "HighScore", "room"), (sent["wbxEventId"], sent["wbxEventMode"], sent["roomId"]));
        Assert.Equal(("Chips,Chips", "50,20"), (sent["eventCostCurrencyIds"], sent["eventCostCurrencyAmounts"]));
        Assert.Equal(("AddOneCoin,Fox", "30,1"), (sent["wbxEventRewardIds"], sent["wbxEventRewardAmounts"]));
        // The end date travels as the number from DateTime.ToBinary, not as readable text.
        Assert.Equal(new DateTime(2024, 5, 12, 12, 0, 0, DateTimeKind.Utc), DateTime.FromBinary(long.Parse(sent["roomEndDate"]!)));
    }

    [Fact]
    public void An_unreadable_room_does_not_disturb_the_game()
    {
        // The JSON breaks off after its first brace. Reading it fails, and the call must neither
        // throw nor send a half-filled event.
        Tracking.TrackEventGameStarted(new EventData(), Room(new MultiplayerGameState { json = "{" }));

        Assert.Empty(Sent);
    }

    [Fact]
    public void A_tournament_reward_reports_its_currencies_before_itself()
    {
        Backend.Commerce.AddToLocalWallet(SkylanceConfig.CurrencyId.Chips, 12);
        // Currency 8 occurs twice and 99 has no name. Each entry gets its own event, with 99 named
        // by its number, but the closing event has one key per currency and keeps the first
        // amount, 5. Likewise only the first product is named.
        var reward = new TournamentReward
        {
            currencyRewards = [new() { currency = 1, amount = 100 }, new() { currency = 8, amount = 5 }, new() { currency = 8, amount = 6 }, new() { currency = 99, amount = 1 }],
            productRewards = [new() { productName = "Badge" }, new() { productName = "Other" }],
        };

        Tracking.TrackClaimTournamentReward(-1, reward);

        Assert.Equal(["Coins", "Chips", "Chips", "99", null], Sent.Select(sent => sent["currency"]));
        // The balance is the wallet's 12 as it stands; the reward of 5 is not added to it.
        Assert.Equal("12", Sent[1]["currentBalance"]);
        Assert.Equal(["division", "Currency 1", "Currency 8", "Currency 99", "productName"], Sent[4].Keys);
        Assert.Equal(("100", "5", "Badge"), (Sent[4]["division"], Sent[4]["Currency 8"], Sent[4]["productName"]));
    }

    [Fact]
    public void A_product_reports_what_it_cost_and_what_it_brought()
    {
        // The price of 0 in currency 3 must not produce an event. Spending is reported before
        // earning.
        Tracking.TrackCurrencySpent(new CommerceProduct
        {
            name = "Chips10",
            prices = [new() { currency = 1, amount = 50 }, new() { currency = 3, amount = 0 }],
            walletAmount = new() { currency = 8, amount = 10 },
        });

        Assert.Equal(["CurrencySpent Coins 50", "CurrencyEarned Chips 10"], Sent.Select(sent => $"{sent.Name} {sent["currency"]} {sent["amount"]}"));
        Assert.All(Sent, sent => Assert.Equal("Product Chips10", sent["context"]));
    }

    [Fact]
    public void A_bundle_lists_its_products()
    {
        Tracking.TrackPurchaseProductBundle(new ProductBundle { Products = [new("AddOneCoin", 30), new("Fox", 1)], PaymentType = PaymentType.Virtual }, "Store");

        var sent = Assert.Single(Sent);
        Assert.Equal(("AddOneCoin;Fox", "30;1", "Virtual"), (sent["bundleProductsId"], sent["bundleProductsAmount"], sent["bundlePaymentType"]));
    }

    /// <summary>
    /// The text is taken as UTC whatever the machine's time zone, and becomes the milliseconds that
    /// the game state stores. With three dollar signs only triple braces insert a value, so single
    /// JSON braces can stand as they are.
    /// </summary>
    private static EventRoom Room(string endInUtc)
    {
        var end = new DateTimeOffset(DateTime.Parse(endInUtc), TimeSpan.Zero).ToUnixTimeMilliseconds();
        return Room(new MultiplayerGameState { json = $$$"""{"dictionaryState": {"willEndEventAtUtc": {{{end}}}}}""" });
    }

    private static EventRoom Room(MultiplayerGameState gameState) =>
        new(null!, new RoomFromTessaryConnector(new MultiplayerRoom { id = "room", gameState = gameState }));
}
