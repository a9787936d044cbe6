/*
 * Buys through the PurchaseAssistant from a real server as a new guest, who starts with 100 coins.
 * Order puts a product in the queue, Purchase sets the queue going, and each finished order adds a
 * line with product, result and coins to _finished. Tests call StartShopping first and, where the
 * server has to answer, wait for that list or the assistant. The last tests go further, to the
 * store for real money and to bundles that must survive a restart.
 */
using Worbix.Client;
using Worbix.Scenes;
using Worbix.Shop;
using CurrencyId = Worbix.Client.SkylanceConfig.CurrencyId;

namespace Worbix.Tests.Shop;

public sealed class PurchaseTests : RealServer
{
    private readonly List<string> _finished = [];
    /// <summary>
    /// Set by StartShopping, so it must not be used before that.
    /// </summary>
    private PurchaseAssistant _assistant = null!;

    private static long Coins => CommerceMethodsExtended.Instance.AvailableCoins;

    [Fact]
    public void Orders_run_one_after_the_other()
    {
        StartShopping();
        Order("ChipsPack1");
        Order("AddOneCoin", 5);
        Order("WidgetWordCount");
        _assistant.Purchase();
        // A second call while the first order is under way must neither start an order twice nor
        // let one overtake another.
        _assistant.Purchase();

        Wait(() => _finished.Count == 3);
        // 100 - 10 = 90, then 90 + 5 = 95, then 95 - 50 = 45. The numbers fit only this order.
        Assert.Equal(["ChipsPack1 Success 90", "AddOneCoin Success 95", "WidgetWordCount Success 45"], _finished);
        Assert.False(_assistant.IsPurchasing);
    }

    [Fact]
    public void A_failure_drops_whatever_waits()
    {
        StartShopping();
        Order("Invented");
        Order("AddOneCoin");
        _assistant.Purchase();
        Order("AvatarPack1");
        Order("AddOneCoin");
        _assistant.Purchase();
        _assistant.Purchase();

        // Nothing is waited for, so both failures are reported within Purchase itself. Each takes
        // the AddOneCoin behind it along, and the last Purchase finds an empty queue.
        Assert.Equal(["Invented ServerException 100", "AvatarPack1 NotEnoughCurrency 100"], _finished);
    }

    [Fact]
    public void A_listener_that_fails_does_not_block_the_queue()
    {
        StartShopping();
        _assistant.AddPurchaseOrder("SpendOneCoin", PurchaseReason.None, static _ => throw new InvalidOperationException(), false);
        Order("SpendOneCoin");
        _assistant.Purchase();

        Wait(() => _finished.Count == 1);
        // 98 shows that the first order was paid for as well, although its listener threw.
        Assert.Equal(["SpendOneCoin Success 98"], _finished);
    }

    [Fact]
    public void Whoever_closes_a_popup_takes_back_only_what_waits()
    {
        StartShopping();
        Order("SpendOneCoin");
        _assistant.Purchase();
        Order("SpendOneCoin", 50);
        _assistant.RemoveLastPurchaseOrderMade();
        // Only the order already under way is left by now, and this second call must not touch it.
        _assistant.RemoveLastPurchaseOrderMade();

        Wait(() => !_assistant.IsPurchasing);
        Assert.Equal(["SpendOneCoin Success 99"], _finished);
    }

    [Fact]
    public void A_wager_changes_only_this_device()
    {
        StartShopping();
        CommerceMethodsExtended.Instance.AddToLocalWallet(CurrencyId.Chips, 60);
        Order("TeamPlayWagerFee", 50, isLocalOnly: true);
        _assistant.Purchase();

        // The fee of 50 leaves 10 of the 60 chips here, while the server has heard of neither the
        // gift nor the fee.
        Assert.Equal(10, CommerceMethodsExtended.Instance.AvailableChips);
        Assert.Equal(0, Wait(Backend.CommerceMethods.RequestGetBalance(CurrencyId.Chips))!.Amount);
    }

    [Theory]
    [InlineData(null, "WorbixCoinStack1_V2 Success 200")]
    [InlineData(PurchaseFailureReason.UserCancelled, "WorbixCoinStack1_V2 IAPFailed 100")]
    public void What_is_paid_for_in_the_store_is_credited(PurchaseFailureReason? answer, string expected)
    {
        StartShopping();
        var store = new ScriptedStore { Answer = answer };
        // The store has to be in place before the manager is added, since OnInitialize connects to
        // it.
        Outside.Store = store;
        var manager = Host.Scenes.Active.Add(new WorbixIAPManager());
        Wait(manager.OnInitialize);
        Order("WorbixCoinStack1_V2");
        _assistant.Purchase();

        Wait(() => _finished.Count == 1);
        Assert.Equal([expected], _finished);
        // A purchase is confirmed to the store only when it was paid; a cancelled one must stay
        // unconfirmed.
        Assert.Equal(answer is null, store.IsConfirmed);
        // The stack brings 100 coins for 0.99, which makes 0.0099 for a coin.
        Assert.Equal(0.0099f, CurrencyConverter.GetCoinValueInRealMoney(manager, CommerceMethodsExtended.Instance), 6);
    }

    [Fact]
    public void Everything_that_costs_real_money_can_be_bought_in_the_store()
    {
        StartShopping();
        var manager = Host.Scenes.Active.Add(new WorbixIAPManager());
        Wait(manager.OnInitialize);

        Assert.All(manager.GetIAPCommerceProducts(), product => Assert.True(manager.IsCommerceProductAvailableInStore(product), product.name));
    }

    /// <param name="rewards">What the player has got when the program dies; -1 when it hasn't even heard that he has paid.</param>
    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Who_pays_for_a_bundle_gets_all_of_it_once_even_when_the_program_dies(int rewards)
    {
        StartShopping();
        var delivery = Host.Scenes.Active.Add(new RewardDelivery());
        Host.Frame();
        // Not awaited, because the program is to die before the purchase is through.
        _ = delivery.Buy(
            new ProductBundle
            {
                Id = "Big", PaymentType = PaymentType.Virtual, CurrencyPrice = 90,
                Products = [new("AddOneChip", 60, ""), new("AvatarPrize1", 1, ""), new("AddOneChip", 7, "")],
            },
            static () => { });
        if (rewards < 0)
        {
            // One frame sends the payment. The server then has time to book it, but without
            // another frame the game never takes in the reply.
            Host.Frame();
            Thread.Sleep(300);
        }
        else
        {
            // The claim is paid once Payment is null, and Rewards holds what is still owed: with 1
            // reward received, 2 are left.
            Wait(() => Claims is [{ Payment: null, Rewards.Count: var left }] && left == 3 - rewards);
        }

        // The game starts anew while the server runs on. Nobody registers, as the player and the
        // open claim must be found again.
        StartGame();
        Host.Scenes.Active.Add(MainScene.CreatePurchaseAssistant());
        Host.Scenes.Active.Add(new RewardDelivery());
        Wait(() => Claims.Count == 0);
        // The balances are fetched from the server, so that the check doesn't rest on what the
        // device has added up: 100 - 90 = 10 coins and 60 + 7 = 67 chips.
        Wait(Backend.CommerceMethods.RequestGetAllBalancesBatch());
        Assert.Equal((10, 67), (Coins, CommerceMethodsExtended.Instance.AvailableChips));
        Assert.Equal(1, CommerceMethodsExtended.Instance.InventoryData.GetItems().Single(item => item.Name == "AvatarPrize1").Quantity);
        Assert.Equal(1, PrivateUserStatePersistedData.Instance.FetchOrCreateBundle("Big").PurchaseCount);
    }

    private static List<RewardClaim> Claims => CommerceMethodsExtended.Instance.RewardClaims.GetOrCreateNew();

    private void StartShopping()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        _assistant = Host.Scenes.Active.Add(MainScene.CreatePurchaseAssistant());
    }

    /// <summary>
    /// The coins are read when the order finishes, not when it is placed.
    /// </summary>
    private void Order(string product, int count = 1, bool isLocalOnly = false) => _assistant.AddPurchaseOrder(
        product, count, PurchaseReason.None, result => _finished.Add($"{product} {result} {Coins}"), isLocalOnly);

    /// <summary>
    /// A store that is its own controller and gives each purchase the same answer; null means paid.
    /// </summary>
    private sealed class ScriptedStore : IStore, IStoreController
    {
        public PurchaseFailureReason? Answer { get; init; }

        public bool IsConfirmed { get; private set; }

        public Task<IStoreController> Initialize(string environment, IReadOnlyList<StoreListing> products) => Task.FromResult<IStoreController>(this);

        public StoreProduct Find(string id) => new(id, StoreProductType.Consumable, 0.99m, "$0.99", "USD");

        public Task<PurchaseFailureReason?> Purchase(StoreProduct product) => Task.FromResult(Answer);

        public void ConfirmPendingPurchase(StoreProduct product) => IsConfirmed = true;
    }
}
