/*
 * Buys products through PurchaseAssistant against the real server and, for play money, a scripted
 * store. A test calls StartShopping first, then queues orders with Order and starts them with
 * Purchase. Each finished order adds a line with product, result and coin balance to _finished, so
 * one comparison covers the order of events, the outcomes and the money. The guest begins with 100
 * coins.
 */
using Worbix.Shop;

namespace Worbix.Tests.Shop;

public sealed class PurchaseTests : RealServer
{
    private readonly List<string> _finished = [];
    /// <summary>
    /// Null until StartShopping has run, so a test must call that before it orders anything.
    /// </summary>
    private PurchaseAssistant _assistant = null!;

    private static long Coins => Backend.Commerce.AvailableCoins;

    [Fact]
    public void Orders_run_one_after_the_other()
    {
        StartShopping();
        Order("ChipsPack1");
        Order("AddOneCoin", 5);
        Order("WidgetWordCount");
        _assistant.Purchase();
        // A second call while the queue is running must not start the orders twice.
        _assistant.Purchase();

        Wait(() => _finished.Count == 3);
        // From 100 coins, 10 go for the chips, 5 come in and 50 go for the widget: 90, 95, 45.
        Assert.Equal(["ChipsPack1 Success 90", "AddOneCoin Success 95", "WidgetWordCount Success 45"], _finished);
        Assert.False(_assistant.IsPurchasing);
    }

    [Fact]
    public void A_failure_drops_nothing_else()
    {
        StartShopping();
        Order("Invented");
        Order("WidgetSpeedometer1");
        Order("AddOneCoin", 7);
        _assistant.Purchase();

        Wait(() => _finished.Count == 3);
        // Both failures leave the 100 coins alone, and the last order still brings 7.
        Assert.Equal(["Invented ServerException 100", "WidgetSpeedometer1 NotEnoughCurrency 100", "AddOneCoin Success 107"], _finished);
        Assert.False(_assistant.IsPurchasing);
    }

    [Fact]
    public void A_listener_that_fails_does_not_block_the_queue()
    {
        StartShopping();
        _assistant.AddPurchaseOrder("SpendOneCoin", PurchaseReason.None, static _ => throw new InvalidOperationException(), false);
        Order("SpendOneCoin");
        _assistant.Purchase();

        Wait(() => _finished.Count == 1);
        // Both orders were charged, 100 - 1 - 1 = 98, although the listener of the first one threw
        // and so left no line.
        Assert.Equal(["SpendOneCoin Success 98"], _finished);
    }

    [Fact]
    public void A_wager_changes_only_this_device()
    {
        StartShopping();
        Backend.Commerce.AddToLocalWallet(CurrencyId.Chips, 60);
        Order("TeamPlayWagerFee", 50, isLocalOnly: true);
        _assistant.Purchase();

        // There is no wait before this check: a local order is done when Purchase returns. 60 - 50
        // leaves 10 chips here, while the server still knows of 0.
        Assert.Equal(10, Backend.Commerce.AvailableChips);
        Assert.Equal(0, Wait(Backend.Commerce.RequestGetBalance(CurrencyId.Chips))!.Amount);
    }

    [Theory]
    [InlineData(null, "WorbixCoinStack1_V2 Success 150")]
    [InlineData(PurchaseFailureReason.UserCancelled, "WorbixCoinStack1_V2 IAPFailed 100")]
    public void What_is_paid_for_in_the_store_is_credited(PurchaseFailureReason? answer, string expected)
    {
        StartShopping();
        var store = new ScriptedStore { Answer = answer };
        // The store must be in place before the manager is added and initialises itself with it.
        Outside.Store = store;
        var manager = Host.Scenes.Active.Add(new WorbixIAPManager());
        Wait(manager.OnInitialize);
        Order("WorbixCoinStack1_V2");
        _assistant.Purchase();

        Wait(() => _finished.Count == 1);
        Assert.Equal([expected], _finished);
        // Only a paid purchase may be confirmed to the store, not a cancelled one.
        Assert.Equal(answer is null, store.IsConfirmed);
        // 0.0198 is the store's price of 0.99 divided by 50 coins.
        Assert.Equal(0.0198f, CurrencyConverter.GetCoinValueInRealMoney(manager, Backend.Commerce), 6);
    }

    /// <summary>The server may still process the first purchase when the player makes the second one.</summary>
    [Fact]
    public void Each_purchase_in_the_store_has_its_own_outcome()
    {
        StartShopping();
        // The first stack succeeds after a delay, while the second is cancelled at once. The
        // cancelled one therefore finishes first, at 100 coins, and its failure must not be taken
        // for the outcome of the first.
        Outside.Store = new ScriptedStore { Answer = PurchaseFailureReason.UserCancelled, SlowProduct = "worbix_coin_stack_1" };
        Wait(Host.Scenes.Active.Add(new WorbixIAPManager()).OnInitialize);
        Order("WorbixCoinStack1_V2");
        Order("WorbixCoinStack2_V2");
        _assistant.Purchase();

        Wait(() => _finished.Count == 2);
        Assert.Equal(["WorbixCoinStack2_V2 IAPFailed 100", "WorbixCoinStack1_V2 Success 150"], _finished);
    }

    [Theory]
    [InlineData("en", "0.99 USD")]
    [InlineData("de", "0,99 USD")]
    public void Prices_have_the_decimal_sign_of_the_players_language(string language, string price)
    {
        StartShopping();
        Outside.Store = new ScriptedStore();
        LocalizationManager.SetUpLocalizer(language);
        var manager = Host.Scenes.Active.Add(new WorbixIAPManager());
        Wait(manager.OnInitialize);

        // The text is built from the amount and the currency code. The store's own text, "$0.99",
        // would be the same in both languages.
        Assert.Equal(price, manager.GetLocalPriceString(Backend.Commerce.GetProductWithName("WorbixCoinStack2_V2")!));
    }

    [Fact]
    public void Everything_that_costs_play_money_can_be_bought_in_the_store()
    {
        StartShopping();
        var manager = Host.Scenes.Active.Add(new WorbixIAPManager());
        Wait(manager.OnInitialize);

        // The name is the message of the assertion, so a failure tells which product the store
        // lacks.
        Assert.All(manager.GetIAPCommerceProducts(), product => Assert.True(manager.IsCommerceProductAvailableInStore(product), product.name));
    }

    private void StartShopping()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        _assistant = Serve().Get<PurchaseAssistant>()!;
    }

    /// <summary>
    /// The balance is read when the result arrives, not when the order is placed.
    /// </summary>
    private void Order(string product, int count = 1, bool isLocalOnly = false) => _assistant.AddPurchaseOrder(
        product, count, PurchaseReason.None, result => _finished.Add($"{product} {result} {Coins}"), isLocalOnly);

    /// <summary>
    /// Knows any product id and sells it for 0.99 USD. A null answer means that the purchase
    /// succeeded, as in the interface. SlowProduct ignores Answer: it succeeds after 50
    /// milliseconds.
    /// </summary>
    internal sealed class ScriptedStore : IStore
    {
        public PurchaseFailureReason? Answer { get; init; }

        public string? SlowProduct { get; init; }

        public bool IsConfirmed { get; private set; }

        public StoreProduct Find(string id) => new(id, StoreProductType.Consumable, 0.99m, "$0.99", "USD");

        public async Task<PurchaseFailureReason?> Purchase(StoreProduct product)
        {
            if (product.Id != SlowProduct)
            {
                return Answer;
            }
            await Task.Delay(50);
            return null;
        }

        public void ConfirmPendingPurchase(StoreProduct product) => IsConfirmed = true;
    }
}
