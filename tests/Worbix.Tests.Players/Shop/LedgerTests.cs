/*
 * Tests that the ledger completes each purchase and gift exactly once when the server stops,
 * answers get lost or the game restarts. A typical test calls StartShopping, lets the ledger buy
 * or give something, interrupts it, and then calls Restart and Settle before it compares balances.
 * An open obligation is a LedgerEntry that outlives the restart: its Payment becomes null once
 * paid, its Rewards shrink as they arrive, and it disappears when nothing is left. A guest begins
 * with 100 coins and no chips, from which the expected numbers follow. Consequences such as
 * OpenDoor are recorded in Done, notices to the player in _news.
 */
using Worbix.Shop;

namespace Worbix.Tests.Shop;

/// <summary>The player pays once and gets everything once, however bad the connection is.</summary>
public sealed class LedgerTests : RealServer
{
    /// <summary>
    /// Belongs to the test and not to the game, as does Done, so both keep what was reported before
    /// a restart. This is how a repeated consequence is noticed.
    /// </summary>
    private readonly List<PurchaseNews> _news = [];
    /// <summary>
    /// Set by Open and replaced with each restart, so a test must not use it before StartShopping
    /// or Serve.
    /// </summary>
    private Ledger _ledger = null!;

    private static long Coins => Backend.Commerce.AvailableCoins;

    private static long Chips => Backend.Commerce.AvailableChips;

    private static List<LedgerEntry> Entries => Backend.Commerce.LedgerEntries.GetOrCreateNew();

    /// <summary>The results that the ledger has reported.</summary>
    private List<string> Done { get; } = [];

    /// <param name="rewards">
    /// How many parts of the bundle have arrived when the program dies. -1 when the program hasn't received the answer to the payment yet.
    /// </param>
    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void A_player_who_pays_for_a_bundle_gets_all_of_it_once_even_when_the_program_dies(int rewards)
    {
        // The bundle costs 90 of the 100 coins and gives 60 + 7 chips and an avatar, hence 10 and
        // 67 at the end. Two rewards share a product, so parts can't be told apart by product id
        // alone.
        StartShopping();
        _ = _ledger.Buy(
            new ProductBundle
            {
                Id = "Big", PaymentType = PaymentType.Virtual, CurrencyPrice = 90,
                Products = [new("AddOneChip", 60, ""), new("AvatarPrize1", 1, ""), new("AddOneChip", 7, "")],
            },
            static () => { });
        if (rewards < 0)
        {
            DieUnheard();
        }
        else
        {
            // A null payment means that the bundle is paid. With rewards = 1, the wait ends when 3
            // - 1 = 2 parts are left. There is no case for 3, because the entry is gone by then.
            Wait(() => Entries is [{ Payment: null, Rewards.Count: var left }] && left == 3 - rewards);
        }

        Restart();
        Settle();
        Assert.Equal((10, 67), (Coins, Chips));
        Assert.Equal(1, Backend.Commerce.InventoryData.GetItems().Single(item => item.Name == "AvatarPrize1").Quantity);
        // The purchase is counted once as well, even though the work was spread over two runs of
        // the game.
        Assert.Equal(1, PrivateUserStatePersistedData.Instance.FetchOrCreateBundle("Big").PurchaseCount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_follows_a_purchase_is_done_once_with_the_next_start(bool hasServerAnswered)
    {
        StartShopping();
        // With the server stopped, the payment never arrives and has to be made after the restart.
        // Otherwise the server has booked it, but the game doesn't know, and repeating it must not
        // cost another 40 coins.
        if (!hasServerAnswered)
        {
            StopServer();
        }
        _ = _ledger.Buy("SpendOneCoin", PurchaseReason.None, new OpenDoor("red", 3), 40);
        DieUnheard();
        if (!hasServerAnswered)
        {
            StartServer();
        }

        Restart();
        Settle();
        Assert.Equal((60, "red 3"), (Coins, Assert.Single(Done)));
        // The second restart finds nothing left to do: the coins stay at 60 and the door isn't
        // opened again.
        Restart();
        Settle();
        Assert.Equal((60, "red 3"), (Coins, Assert.Single(Done)));
    }

    /// <summary>The connection delays, loses and changes answers, and the program is often killed.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void All_is_paid_and_done_once_in_any_weather(int seed)
    {
        var chance = new Random(seed);
        // The weather stays fair until the player is registered and the ledger is open. The seed
        // makes the random choices repeatable.
        Weather = new Weather(seed) { IsFair = true };
        StartShopping();
        var (coins, chips, doors) = (100, 0, new List<string>());
        for (var turn = 0; turn < 12; turn++)
        {
            (Weather.IsFair, Weather.Mishaps, Weather.LongestDelay) = (false, 0.4, 20);
            // At most 5 coins in each of 12 turns make 60, so the 100 coins always suffice and no
            // purchase is refused for lack of money. The expected sums can therefore be kept
            // without looking at results.
            var amount = chance.Next(1, 6);
            switch (chance.Next(3))
            {
                case 0:
                    coins -= amount;
                    // The turn number makes each door unique, so a door opened twice can't be
                    // mistaken for another purchase.
                    doors.Add($"red {turn}");
                    _ = _ledger.Buy("SpendOneCoin", PurchaseReason.None, new OpenDoor("red", turn), amount);
                    break;
                case 1:
                    coins -= amount;
                    _ledger.Charge("SpendOneCoin", amount, PurchaseReason.BuyEventTicket);
                    break;
                default:
                    chips += amount;
                    _ = _ledger.Give("AddOneChip", amount, PurchaseReason.ChipsGainedFromRound);
                    break;
            }
            Host.Advance(chance.Next(10));
            if (chance.Next(4) == 0)
            {
                // The restart has to log in and load the products, so it gets fair weather. The
                // next turn makes the weather bad again.
                Weather.IsFair = true;
                Restart();
            }
        }

        Weather.IsFair = true;
        Restart();
        Settle();
        Assert.Equal((coins, chips), (Coins, Chips));
        // Doors may open in another order than they were bought. Sorting by the order of purchase
        // removes that difference, while a missing or repeated door still makes the lists unequal.
        Assert.Equal(doors, Done.Order(Comparer<string>.Create((one, other) => doors.IndexOf(one) - doors.IndexOf(other))));
    }

    [Fact]
    public void Real_money_is_never_taken_for_nothing()
    {
        StartShopping();
        Outside.Store = new PurchaseTests.ScriptedStore();
        Wait(Host.Scenes.Active.Add(new WorbixIAPManager()).OnInitialize);
        // The server stops after the store is ready, so the money is taken but the coins can't be
        // credited yet.
        StopServer();
        _ = _ledger.Buy("WorbixCoinStack1_V2", PurchaseReason.SpecialOfferCampaign, new OpenDoor("red", 3));
        // Assert.Single fails at once if there is no entry, so the entry has to exist before the
        // store confirms the payment. After the restart it is enough to deliver the 50 coins and
        // the door.
        Wait(() => Assert.Single(Entries).IsPaidInStore);

        StartServer();
        Restart();
        Settle();
        Assert.Equal((150, "red 3"), (Coins, Assert.Single(Done)));
    }

    /// <summary>Another device has spent the play money, but the store on this device still shows it.</summary>
    [Fact]
    public void A_player_who_can_no_longer_pay_is_told_so_and_owes_nothing()
    {
        StartShopping();
        Outside.Store = new PurchaseTests.ScriptedStore();
        Wait(Host.Scenes.Active.Add(new WorbixIAPManager()).OnInitialize);
        Assert.Equal(PurchaseResult.Success, Wait(_ledger.Buy("WorbixCoinStack1_V2", PurchaseReason.Shop)));
        // The tuple is evaluated from left to right, so the news is read after the second purchase
        // has ended. Its only item is the refusal, which also shows that the successful purchase
        // caused no notice.
        Assert.Equal(
            (PurchaseResult.IAPFailed, PurchaseNews.IsRefused),
            (Wait(_ledger.Buy("WorbixCoinStack2_V2", PurchaseReason.Shop, new OpenDoor("red", 3))), Assert.Single(_news)));
        Settle();
        Assert.Equal((150, 0), (Coins, Done.Count));
    }

    [Fact]
    public void A_player_who_waits_in_vain_is_told_and_pays_once_however_often_they_ask()
    {
        StartShopping();
        // The game keeps running while the server is away, so the new server has to use the same
        // scheme, host and port.
        var address = new Uri(Server.Address).GetLeftPart(UriPartial.Authority);
        StopServer();
        var (first, won) = (BuyDoor(), _ledger.Give("AddOneChip", 5, PurchaseReason.ChipsGainedFromRound));
        Host.Advance(3);
        var second = BuyDoor();
        var other = _ledger.Give("AddOneChip", 7, PurchaseReason.TeamChipsVideoReward);
        Host.Advance(6);
        // Four requests lead to three notices: one for each attempt to buy the door, but only one
        // for the two gifts. They are sorted because their order doesn't matter.
        Assert.Equal([PurchaseNews.IsSaved, PurchaseNews.IsSaved, PurchaseNews.RewardIsSaved], _news.Order());
        // Result would block on an unfinished task, so all four must have ended as Pending by now,
        // although the work itself goes on.
        Assert.All([first, second, won, other], static result => Assert.Equal(PurchaseResult.Pending, result.Result));

        StartServer(address);
        Host.Advance(120);
        Settle();
        // The two equal purchases count as one, 100 - 40 = 60, while both gifts arrive, 5 + 7 =
        // 12.
        Assert.Equal((60, 12, "red 3"), (Coins, Chips, Assert.Single(Done)));

        Task<PurchaseResult> BuyDoor() => _ledger.Buy("SpendOneCoin", PurchaseReason.None, new OpenDoor("red", 3), 40);
    }

    [Fact]
    public void A_balance_that_is_read_before_the_payment_has_arrived_does_not_undo_it()
    {
        StartShopping();
        // The frame after this sends the balance request ahead of the payment, so its answer still
        // says 100 coins.
        var earlier = Backend.Commerce.RequestGetAllBalancesBatch();
        Host.Frame();
        var payment = _ledger.Buy("SpendOneCoin", PurchaseReason.None, new OpenDoor("red", 3), 40);
        var balances = new HashSet<long>();
        // Collects each balance the game shows from here on. The set merges repeated values, so
        // Single fails if 100 shows up even once beside 60.
        Backend.Commerce.OnWalletDataUpdated += _ => balances.Add(Coins);
        Wait(earlier);
        Assert.Equal((PurchaseResult.Success, 60), (Wait(payment), Assert.Single(balances)));
    }

    [Fact]
    public void A_ticket_is_paid_once_and_stays_valid_until_it_is_used()
    {
        StartShopping();
        Assert.Equal(PurchaseResult.Success, Wait(BuyTicket()));
        Restart();
        // The ticket bought before the restart is still unused, so this purchase succeeds without
        // a charge. Only 30 coins are gone, which the 70 below confirms.
        Assert.Equal((PurchaseResult.Success, true), (Wait(BuyTicket()), _ledger.HasTicket("Cup")));
        _ledger.UseTicket("Cup");
        Assert.False(_ledger.HasTicket("Cup"));
        Assert.Equal(70, Coins);

        // The ticket is used before its payment has arrived.
        var paid = BuyTicket();
        // Using the ticket early must not cancel its payment, nor may the next purchase take it
        // for a valid ticket. Both are paid: 70 - 30 - 30 = 10.
        _ledger.UseTicket("Cup");
        var next = BuyTicket();
        Wait(Task.WhenAll(paid, next));
        Assert.Equal((10, true), (Coins, _ledger.HasTicket("Cup")));

        Task<PurchaseResult> BuyTicket() => _ledger.BuyTicket("Cup", "SpendOneCoin", PurchaseReason.TournamentAccess, 30);
    }

    [Fact]
    public void What_has_a_name_is_given_once_on_all_devices()
    {
        StartShopping();
        for (var time = 0; time < 2; time++)
        {
            // The second gift with the same key reports success too, but adds nothing, so the
            // chips stay at 20.
            Assert.Equal(PurchaseResult.Success, Wait(_ledger.Give("AddOneChip", 20, PurchaseReason.EventReward, key: "Event 7")));
        }
        Assert.Equal(20, Chips);
    }

    [Fact]
    public void A_refused_purchase_has_no_consequences()
    {
        StartShopping();
        Assert.Equal(PurchaseResult.NotEnoughCurrency, Wait(_ledger.Buy("SpendOneCoin", PurchaseReason.None, new OpenDoor("red", 3), 101)));
        // The device now shows 150 coins while the server still has 100. The purchase for 101
        // passes the look at the wallet, and the server has to refuse it. Afterwards the shown
        // balance must return to 100.
        Backend.Commerce.AddToLocalWallet(SkylanceConfig.CurrencyId.Coin, 50);
        Assert.Equal(PurchaseResult.NotEnoughCurrency, Wait(_ledger.Buy("SpendOneCoin", PurchaseReason.None, new OpenDoor("red", 3), 101)));
        Wait(() => Coins == 100);
        Assert.Empty(Entries);
        Assert.Empty(Done);
    }

    [Fact]
    public void What_is_paid_and_waits_to_be_done_is_not_paid_again()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        // Open isn't used here because it registers the handler for OpenDoor at once. Without a
        // handler, the paid purchase stays in the ledger.
        _ledger = Serve().Get<Ledger>()!;
        Host.Frame();
        _ = _ledger.Buy("SpendOneCoin", PurchaseReason.None, new OpenDoor("red", 3), 40);
        Wait(() => Entries is [{ Payment: null }]);
        // Equal to the purchase that still waits for its handler, so it joins that one.
        // Registering the handler below completes both with one payment and one door.
        var second = _ledger.Buy("SpendOneCoin", PurchaseReason.None, new OpenDoor("red", 3), 40);
        _ledger.Register<OpenDoor>(door => Done.Add($"{door.Colour} {door.Floor}"));
        Assert.Equal(PurchaseResult.Success, Wait(second));
        Settle();
        Assert.Equal((60, "red 3"), (Coins, Assert.Single(Done)));
    }

    [Fact]
    public void A_player_who_was_promised_a_purchase_hears_that_it_is_refused()
    {
        StartShopping();
        StopServer();
        _ = _ledger.Buy("SpendOneCoin", PurchaseReason.None, count: 60);
        // The device shows 60 coins too many, as if it didn't know of a purchase on another device. So the server must refuse the next purchase.
        Backend.Commerce.AddToLocalWallet(SkylanceConfig.CurrencyId.Coin, 60);
        _ = _ledger.Buy("SpendOneCoin", PurchaseReason.None, count: 61);
        Host.Advance(6);
        Assert.Equal([PurchaseNews.IsSaved, PurchaseNews.IsSaved], _news);

        // The server books the 60 coins first, which leaves 40, too few for 61. The refusal is the
        // third notice, and the 40 remain.
        StartServerAgain();
        Settle();
        Assert.Equal((3, PurchaseNews.IsRefused, 40), (_news.Count, _news[^1], Coins));
    }

    [Fact]
    public void A_player_who_has_something_from_another_device_pays_nothing_for_it()
    {
        StartShopping();
        _ledger.Register<OpenDoor>(door => Done.Add($"{door.Colour} {door.Floor}"));
        foreach (var floor in new[] { 3, 3, 4 })
        {
            Assert.Equal(PurchaseResult.Success, Wait(_ledger.BuyOnce("SpendOneCoin", PurchaseReason.None, new OpenDoor("red", floor))));
            Settle();
        }
        // Floor 3 is paid once and floor 4 once, one coin each, so 98 are left. The consequence
        // still follows each of the three calls.
        Assert.Equal((98, 3), (Coins, Done.Count));
    }

    [Fact]
    public void What_is_owed_waits_for_its_player()
    {
        StartShopping();
        // Read before LogOut, which clears the stored player. The name is needed to log in again
        // later.
        var name = CoreSessionPlayerPersistedData.Instance.GetUsername();
        var address = new Uri(Server.Address).GetLeftPart(UriPartial.Authority);
        StopServer();
        _ = _ledger.Give([new("AddOneChip", 20), new("AddOneCoin", 5)], PurchaseReason.EventReward);
        LogOut();
        StartServer(address);

        Wait(Backend.Player.RegisterUser(null, "another", null, "Brother"));
        Host.Advance(1);
        Wait(Backend.Commerce.RequestGetAllBalancesBatch());
        // The other player must not get the gift. With it, they would have 105 coins.
        Assert.Equal((100, 30), (Coins, Chips));
        Restart();
        Host.Advance(1);
        // The entry has outlived the logout and the restart under another player, with both
        // rewards still in it.
        Assert.Equal(2, Assert.Single(Entries).Rewards.Count);
        LogOut();

        StartGame();
        Wait(Backend.Player.LoginWithUsername(name!, "secret"));
        Restart();
        Settle();
        Assert.Equal((105, 20), (Coins, Chips));

        void LogOut() =>
            Wait(Skylance.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: true));
    }

    [Fact]
    public void A_player_who_has_left_one_purchase_unpaid_in_the_store_gets_only_the_one_they_pay_for_later()
    {
        StartShopping();
        var store = new PurchaseTests.ScriptedStore();
        Outside.Store = store;
        Wait(Host.Scenes.Active.Add(new WorbixIAPManager()).OnInitialize);
        // Entered by hand: a bundle whose store payment was never confirmed. It has the same store
        // product as the bundle bought below, so the ledger must credit that payment to the new
        // bundle alone: 7 chips, not 50 or 57.
        Entries.Add(new LedgerEntry { Player = CoreSessionPlayerPersistedData.Instance.GetUserId(), Payment = OrderedProduct.New("WorbixCoinStack1_V2", 1), BundleId = "Old", Rewards = [OrderedProduct.New("AddOneChip", 50)] });
        Backend.Commerce.LedgerEntries.Set(Entries);

        Wait(_ledger.Buy(
            new ProductBundle { Id = "New", PaymentType = PaymentType.Real, InAppProductId = "WorbixCoinStack1_V2", Products = [new("AddOneChip", 7, "")] },
            static () => { }));

        Settle();
        Assert.Equal(7, Chips);
    }

    private void StartShopping()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        Open();
    }

    /// <summary>
    /// Stands for the death of the program and its next start. The player is logged in again from
    /// stored data, and the ledger opens only when the products are known.
    /// </summary>
    private void Restart()
    {
        StartGame();
        Wait(() => Skylance.IsLoggedIn && Backend.Commerce.CommerceData.HasProducts);
        Open();
    }

    /// <summary>
    /// Gets the ledger of the present game and registers the handler again, since a new game starts
    /// without one. The frame lets the ledger begin with what is left over.
    /// </summary>
    private void Open()
    {
        _ledger = Serve(_news.Add).Get<Ledger>()!;
        _ledger.Register<OpenDoor>(door => Done.Add($"{door.Colour} {door.Floor}"));
        Host.Frame();
    }

    /// <summary>Sends the request to the server, but ends the program before the answer arrives.</summary>
    private void DieUnheard()
    {
        // One frame sends the request, and LetArrive brings it to the server. The game itself is
        // ended by the Restart that has to follow.
        Host.Frame();
        Weather.LetArrive();
    }

    /// <summary>
    /// Waits until the ledger owes nothing, then loads the balances, so the tests compare what the
    /// server has booked and not just what the device has reckoned.
    /// </summary>
    private void Settle()
    {
        Wait(() => Entries.Count == 0);
        Wait(Backend.Commerce.RequestGetAllBalancesBatch());
    }

    /// <summary>
    /// A sample consequence with two values, so that "red 3" in Done shows that both have survived
    /// the restart.
    /// </summary>
    private sealed record OpenDoor(string Colour, int Floor);
}
