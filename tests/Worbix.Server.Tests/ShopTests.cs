/*
 * Exercises purchases, balances and the catalogue through requests of a registered client. Most
 * tests first give the player coins with the free product AddOneCoin, then buy by name through Buy
 * and compare the wallets in the answer. Where time or storage matters, they move the server's
 * clock or restart the server between requests. The later tests read the shop's settings together
 * with the catalogue and check that both agree, so a change of a price or a bundle can break them
 * without any change of code.
 */
using Newtonsoft.Json.Linq;

namespace Worbix.Server.Tests;

public class ShopTests
{
    /// <summary>
    /// Requests and wallets identify currencies by these numbers. The wallets that answer a
    /// purchase by Buy come in the order Coins, Chips, so wallets![0] holds the coins.
    /// </summary>
    private const int Coins = 1;
    private const int PlayMoney = 3;
    private const int Chips = 8;

    [Fact]
    public async Task Purchase_is_paid_and_survives_restart()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        await client.SendAsync(Buy("AddOneCoin", 100));

        var bought = await client.SendAsync(Buy("WidgetWordCount"));
        Assert.Equal("WidgetWordCount", bought.user!.inventory!.Single().name);
        // The widget costs 50 of the 100 coins.
        Assert.Equal([(Coins, 50L), (Chips, 0L)], bought.wallets!.Select(wallet => (wallet.currency, wallet.amount)));

        await server.RestartAsync();
        // A currency may also be given by its name. Two packs cost 20 coins and bring 40 chips, so
        // after the restart the balances go from 50 and 0 to 30 and 40.
        var after = await client.SendAsync(Buy("ChipsPack1", 2, "Coin"));
        Assert.Equal("WidgetWordCount", after.user!.inventory!.Single().name);
        Assert.Equal([30L, 40L], after.wallets!.Select(wallet => wallet.amount));
    }

    [Fact]
    public async Task Purchase_that_comes_twice_is_paid_once()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        var gain = Buy("AddOneCoin", 100);
        // The same request with the same id is sent again after a restart, so the server has to
        // keep the ids of handled purchases in its storage. Otherwise the balance would be 200.
        gain.requestId = "gain";
        await client.SendAsync(gain);
        await server.RestartAsync();
        Assert.Equal(100, (await client.SendAsync(gain)).wallets![0].amount);

        // Some products are sold only once. A player who already owns one pays nothing, even with a new request.
        await client.SendAsync(Buy("WidgetWordCount"));
        Assert.Equal(50, (await client.SendAsync(Buy("WidgetWordCount"))).wallets![0].amount);
    }

    [Fact]
    public async Task Forged_purchases_change_nothing()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        await client.SendAsync(Buy("AddOneCoin", 10));

        var cheap = Buy("WidgetWordCount");
        // The client claims a price of 1, which the player's 10 coins would cover. The server has
        // to go by its own price of 50.
        cheap.product!.prices = [new CommercePrice { currency = Coins, amount = 1 }];
        var generous = Buy("Invented");
        // The catalogue doesn't contain this product, and what the client says it is worth must
        // not count.
        generous.product!.walletAmount = new CommercePrice { currency = Coins, amount = 1000 };
        // Besides the two forged products, these are a negative count, a count of zero, a count
        // whose total price doesn't fit into 32 bits, and a product for coins that is to be paid
        // in chips. A total that wrapped around could look affordable.
        foreach (var request in new[]
        {
            cheap, generous, Buy("SpendOneCoin", -5), Buy("AddOneCoin", 0), Buy("ChipsPack5", int.MaxValue), Buy("WidgetWordCount", 1, "8"),
        })
        {
            await client.SendRefusedAsync(request);
        }
        // The player could pay for this pack, but it isn't a bundle that can be opened.
        await client.SendRefusedAsync(new RequestPurchaseAndConsumeBundleProduct { product = new CommerceProduct { name = "ChipsPack1" }, currency = "1" });

        var wallets = (await client.SendAsync(new RequestGetMultipleBalances { currencies = [Coins, Chips] })).wallet!;
        // The 10 coins bought at the start are still there, and no chips have come in.
        Assert.Equal([10L, 0L], wallets.Select(wallet => wallet.amount));
        // The answer to a registration includes the inventory, which shows that no refused request
        // has left an item behind.
        Assert.Empty((await client.SendAsync(new RequestRegister { user = new SessionUser { password = "5ec2e7" } })).inventory!);
    }

    [Fact]
    public async Task Play_money_is_paid_at_the_start_and_for_each_week_even_if_the_server_was_off()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        // A new player starts with 2 units of play money. The welcome pack uses up both, which is
        // why even the smallest coin stack is refused after it.
        Assert.Equal(2, await CountAsync());
        await client.SendRefusedAsync(Buy("WorbixCoinStack2_V2", 1, "3"));
        Assert.Equal([100L, 50L], (await client.SendAsync(new RequestPurchaseAndConsumeBundleProduct
        {
            product = new CommerceProduct { name = "WelcomePackBundle" }, currency = "3", currencies = [Coins, Chips],
        })).newBalances!.Select(wallet => wallet.amount));
        await client.SendRefusedAsync(Buy("WorbixCoinStack1_V2", 1, "3"));

        // Each pair is the number of days to wait and the balance after them. Counted from the
        // start, payments fall on days 7, 14, 21 and so on: day 6 brings nothing, day 7 one, day
        // 27 makes three and day 28 four. Zero days check that a restart alone pays nothing. On
        // day 158, 22 weeks have been paid for, but the balance stops at 20, and another week
        // doesn't raise it.
        foreach (var (days, expected) in new[] { (6, 0), (1, 1), (0, 1), (20, 3), (1, 4), (130, 20), (7, 20) })
        {
            server.Clock.Ahead += TimeSpan.FromDays(days);
            await server.RestartAsync();
            Assert.Equal(expected, await CountAsync());
        }
        // This stack costs 10, so the full balance of 20 falls to 10.
        await client.SendAsync(Buy("WorbixCoinStack4_V2", 1, "3"));
        Assert.Equal(10, await CountAsync());

        async Task<long> CountAsync()
        {
            var wallet = await client.SendAsync(new RequestGetBalance { currency = $"{PlayMoney}" });
            // The next payment is never overdue and at most a week away, also when the balance is
            // full.
            var wait = DateTimeOffset.FromUnixTimeMilliseconds(wallet.autoRefillTimestamp) - server.Clock.GetUtcNow();
            Assert.InRange(wait, TimeSpan.Zero, TimeSpan.FromDays(7));
            return wallet.amount;
        }
    }

    [Fact]
    public async Task What_costs_nothing_is_given_out_by_the_day()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);

        // Free coins are limited to 1000 a day. A second 600 would make 1200 and is refused as a
        // whole, so 400 still fit afterwards. The next day allows 1000 again, on top of what the
        // player has.
        await client.SendAsync(Buy("AddOneCoin", 600));
        await client.SendRefusedAsync(Buy("AddOneCoin", 600));
        Assert.Equal(1000, (await client.SendAsync(Buy("AddOneCoin", 400))).wallets![0].amount);
        server.Clock.Ahead += TimeSpan.FromDays(1);
        await client.SendAsync(Buy("AddOneCoin", 600));
        Assert.Equal(2000, (await client.SendAsync(Buy("AddOneCoin", 400))).wallets![0].amount);

        // Players can't buy these prizes. The server gives them to a player who beats a rival.
        await client.SendRefusedAsync(Buy("AvatarPrize38"));
        await client.SendRefusedAsync(Buy("CampaignCoins4"));
    }

    [Fact]
    public async Task Rewards_of_the_settings_can_be_had_on_the_same_day()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        // ToDictionary throws if a key comes twice.
        var settings = (await client.SendAsync(new RequestSettings())).properties!.ToDictionary(property => property.key!, property => property.value!);
        var won = JObject.Parse(settings["ScheduledSoloEvents"])["m_Events"]!.Select(solo => (Name: (string)solo["m_AvatarName"]!, Amount: 1));

        var prices = (await client.SendAsync(new RequestCommerceDetails())).products!.ToDictionary(product => product.name!, product => product.prices![0]);
        // If a bundle has no price on the server, the game buys each of its products separately. This test does the same.
        var bundled = JArray.Parse(settings["BundleConfiguration"]).Where(bundle => !prices.ContainsKey((string)bundle["m_Id"]!))
            .SelectMany(bundle => bundle["m_Products"]!, (_, product) => (Name: (string)product["m_Id"]!, Amount: (int)product["m_Amount"]!));
        // The clock stands still during these purchases, so everything the settings can award has
        // to fit into the limits of a single day. Each product is bought in the currency of its
        // own first price.
        foreach (var (name, amount) in bundled.Concat(won))
        {
            await client.SendAsync(Buy(name, amount, $"{prices[name].currency}"));
        }
    }

    [Fact]
    public async Task Bundle_gives_what_it_awards()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        // Exactly the price of the surprise, so that no coins are left after it.
        await client.SendAsync(Buy("AddOneCoin", 15));

        var opened = await client.SendAsync(new RequestPurchaseAndConsumeBundleProduct
        {
            product = new CommerceProduct { name = "ChipsSurprise" }, currency = "1", currencies = [Coins, Chips],
        });
        var award = opened.awardedProducts!.Single();
        // The amount of chips isn't fixed here. It's enough that the wallet grows by what the
        // answer says was awarded.
        Assert.Equal([0L, award.count], opened.newBalances!.Select(wallet => wallet.amount));
        Assert.Equal("ChipsSurprise", award.parent!.name);
    }

    [Fact]
    public async Task Every_product_of_the_catalogue_has_a_price()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        var products = (await client.SendAsync(new RequestCommerceDetails())).products!;
        // The purchases above find their price by name, so each product needs a price and a name
        // of its own. The ids must differ as well.
        Assert.All(products, product => Assert.NotEmpty(product.prices!));
        Assert.Equal(products.Count, products.DistinctBy(product => product.name).Count());
        Assert.Equal(products.Count, products.DistinctBy(product => product.productId).Count());
    }

    [Fact]
    public async Task Bundles_for_coins_bring_at_once_what_the_shop_says_however_many_a_day()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        // The expected balances are kept here and updated before each purchase, then compared with
        // the server's answer.
        var (coins, chips) = (1000L, 0L);
        await client.SendAsync(Buy("AddOneCoin", (int)coins));
        var bundles = (await client.SendAsync(new RemoteSettingsRequest())).GetProperty("BundleConfiguration")!.GetValue<JArray>()!;
        // Splits the bundles with a price in coins into those with chips (true) and the others
        // (false). Single throws if a bundle holds more than one product.
        var forCoins = bundles.Where(bundle => bundle["m_CurrencyPrice"] != null).ToLookup(bundle => (string)bundle["m_Products"]!.Single()["m_Id"]! == "AddOneChip");
        // Buying each bundle six times on one day shows that the daily limit for free products
        // doesn't apply to what is paid for.
        foreach (var bundle in forCoins[true].SelectMany(bundle => Enumerable.Repeat(bundle, 6)))
        {
            (coins, chips) = (coins - (long)bundle["m_CurrencyPrice"]!, chips + (long)bundle["m_Products"]!.Single()["m_Amount"]!);
            Assert.Equal([coins, chips], (await client.SendAsync(Buy((string)bundle["m_Id"]!))).wallets!.Select(wallet => wallet.amount));
        }
        // The player had 1000 coins, so more than 2000 chips means a better rate than 2 chips for
        // a coin. It also proves that the loop has bought something.
        Assert.True(chips > 2000);

        // Each of the other bundles contains one avatar, which has the bundle's name and price. Players who already have the avatar don't pay again.
        var prices = (await client.SendAsync(new RequestCommerceDetails())).products!.ToDictionary(product => product.name!, product => product.prices![0]);
        // The avatar must carry the bundle's name and cost the same amount in currency 1. The
        // count of 1 has no counterpart in the catalogue, so the currency number takes its place:
        // both have to be as expected.
        Assert.All(forCoins[false], bundle => Assert.Equal(
            ((string)bundle["m_Products"]!.Single()["m_Id"]!, 1L, (long)bundle["m_CurrencyPrice"]!),
            ((string)bundle["m_Id"]!, prices[(string)bundle["m_Id"]!].currency, prices[(string)bundle["m_Id"]!].amount)));
        var first = forCoins[false].First();
        // AddOneCoin has reached its limit for the day, so the coins come from another product.
        // They are exactly the avatar's price: after both purchases the balance must be back at
        // its earlier value.
        await client.SendAsync(Buy("NewTournamentCoinReward", (int)first["m_CurrencyPrice"]!));
        await client.SendAsync(Buy((string)first["m_Id"]!));
        var bought = await client.SendAsync(Buy((string)first["m_Id"]!));
        Assert.Equal(coins, bought.wallets![0].amount);
        Assert.Contains(bought.user!.inventory!, item => item.name == (string)first["m_Id"]!);
    }

    [Fact]
    public async Task Larger_packs_are_the_better_deal_and_no_offer_is_worse_than_a_cheaper_one()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        var settings = await client.SendAsync(new RemoteSettingsRequest());
        var products = (await client.SendAsync(new RequestCommerceDetails())).products!;
        var offers = new List<(string Name, CommercePrice Price, Dictionary<string, long> Contents)>();
        foreach (var shop in new[] { "ChipsPopupStoreSetting", "CoinPopupStoreSetting" })
        {
            var packs = settings.GetProperty(shop)!.GetValue<JObject>()!["CellConfigName"]!.Select(name => products.Single(product => product.name == (string)name!)).ToList();
            // The rate is what one unit of the price buys. Packs without an amount, such as mixed
            // bundles, have no rate and are left out.
            var rates = packs.FindAll(pack => pack.HasAmount).ConvertAll(pack => (double)pack.Amount / pack.prices![0].amount);
            // The rates must rise strictly in the order of the shop. Two equal ones also fail,
            // because Distinct shortens the expected list: 2, 2, 2.5 becomes 2, 2.5.
            Assert.Equal(rates.Distinct().Order(), rates);
            // A pack without a bundle configuration is written as a single entry under the name of
            // the matching product, so that plain packs and bundles can be compared item by item.
            offers.AddRange(packs.Select(pack => (pack.name!, pack.prices![0], pack.bundleConfig?.bundleEntries!.ToDictionary(entry => entry.productName!, entry => (long)entry.amount)
                ?? new() { [pack.walletAmount!.currency == 1 ? "AddOneCoin" : "AddOneChip"] = pack.Amount })));
        }
        // A bundle's price is found by its in-app product id or else by its name. HasForeignId
        // keeps a bundle without such an id from matching a product that has none either.
        offers.AddRange(settings.GetProperty("BundleConfiguration")!.GetValue<JArray>()!.Select(bundle => (
            (string)bundle["m_Id"]!,
            products.First(product => product.foreignId == (string?)bundle["m_InAppProductId"] && product.HasForeignId || product.name == (string?)bundle["m_Id"]).prices![0],
            bundle["m_Products"]!.ToDictionary(reward => (string)reward["m_Id"]!, reward => (long)reward["m_Amount"]!))));

        // The game counts a chip as half a coin when it says how much a bundle saves. This is only true if the smallest pack costs as much.
        var smallest = offers.Find(offer => offer.Name == "ChipsPack1");
        // The smallest pack costs 10 coins and holds 20 chips.
        Assert.Equal(2 * smallest.Price.amount, smallest.Contents["AddOneChip"]);
        // An offer is worse if another one in the same currency costs no more and contains at
        // least as much of each item. An item that the other lacks counts as 0. If the list isn't
        // empty, the failure shows the names of the offers.
        Assert.Empty(
            from offer in offers
            from cheaper in offers
            where offer.Name != cheaper.Name && offer.Price.currency == cheaper.Price.currency && cheaper.Price.amount <= offer.Price.amount
                && offer.Contents.All(item => item.Value <= cheaper.Contents.GetValueOrDefault(item.Key))
            select $"{offer.Name} is worse than {cheaper.Name}");
    }

    /// <summary>
    /// Builds a purchase by product name. Price and request id stay unset, so tests that need them
    /// add them. The currency is a text, which may be a number or a name.
    /// </summary>
    private static RequestPurchase2 Buy(string product, int count = 1, string currency = "1") => new()
    {
        product = new CommerceProduct { name = product }, numberOfProducts = count, currency = currency, currencies = [Coins, Chips],
    };
}
