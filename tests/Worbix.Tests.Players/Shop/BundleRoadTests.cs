/*
 * Drives the running game through its shop, largely by pressing buttons, while a real server books
 * the purchases. OpenShop, or OpenShopOnWednesday with a shifted clock, takes the game to the shop
 * view, and Offer looks up a bundle's cell there. Weather.Plan delays single server requests, so
 * that payments complete after the player has moved on. Host.Advance, Wait and Arrive let the game
 * run, so each check has to follow the step that gives its result time to arrive.
 */
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;
using Worbix.Shop;

namespace Worbix.Tests.Shop;

/// <summary>The player buys bundles from the real server. The test only uses the game's buttons.</summary>
public sealed class BundleRoadTests : RealServer
{
    [Fact]
    public void What_is_paid_for_is_given_and_outlives_the_game_and_the_server()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenShop();
        var (coins, chips) = (Backend.Commerce.AvailableCoins, Backend.Commerce.AvailableChips);

        // The first attempt is cancelled. The button has to become interactable again before it
        // can be clicked a second time, and the balance must not have moved.
        Host.Click(Offer("Starter")!.GetInChildren<Button>()!);
        Press("Cancel");
        Wait(() => Offer("Starter")!.GetInChildren<Button>()!.IsInteractable);
        Assert.Equal(coins, Backend.Commerce.AvailableCoins);

        Host.Click(Offer("Starter")!.GetInChildren<Button>()!);
        Press("Get it");
        Wait(() => Host.Scenes.Find<RewardView>() is { IsActiveAndEnabled: true });
        // Starter holds 25 coins, 25 chips and an avatar. Each has its own screen, so three have
        // to be dismissed before the shop returns without the offer.
        for (var reward = 0; reward < 3; reward++)
        {
            Host.Advance(1.5f);
            Press("Continue");
        }
        Wait(() => Host.Scenes.Find<ShopView>() is { IsActiveAndEnabled: true } && Offer("Starter") is null);
        CheckPurse();

        // The new server and the new game hold nothing in memory, so the second check passes only
        // with what has been stored.
        StopServer();
        StartServer();
        StartGame();
        OpenShop();
        CheckPurse();
        Assert.Null(Offer("Starter"));

        void CheckPurse()
        {
            Assert.True(CoreSessionPlayerPersistedData.Instance.GetPayer());
            // The balance has to be loaded after a restart, so this waits instead of asserting at
            // once. The amounts are exact: a bundle given twice would end at coins + 50 and never
            // match.
            Wait(() => Backend.Commerce.AvailableCoins == coins + 25 && Backend.Commerce.AvailableChips == chips + 25);
            Wait(() => Backend.Player.HasInventory("AvatarPrize1"));
        }
    }

    [Fact]
    public void Bundles_whose_payment_takes_long_disturb_no_round_and_are_shown_one_after_the_other()
    {
        OpenShopOnWednesday();
        // Planned twice because two purchases follow, and both answers are to come late.
        Weather.Plan("commerce/purchase2", Fate.Answered, 12);
        Weather.Plan("commerce/purchase2", Fate.Answered, 12);
        Host.Click(Offer("Starter")!.GetInChildren<Button>()!);
        Press("Get it");
        Host.Click(Offer("Weekday")!.GetInChildren<Button>()!);
        Press("Get it");
        Press("OK", "OK");
        Back();
        Host.Scenes.Find<NewGameController>()!.Open();
        Press("Practice");
        Arrive<GameController>();
        // The rewards are credited while the round is running. The three seconds after that give a
        // reward screen the chance to intrude, and the round must still be in front.
        Wait(() => Backend.Commerce.AvailableCoins > 50 && Backend.Commerce.AvailableChips > 25);
        Host.Advance(3);
        Assert.True(IsOn<GameController>());

        Press("Done");
        Arrive<StatsController>();
        Back();
        Back();
        var seen = new List<string>();
        // Three screens belong to Starter and one to Weekday, in the order of purchase. Cutting
        // after the last '>' drops the markup, so "<b>25" would give "25".
        while (seen.Count < 4)
        {
            Arrive<RewardView>();
            seen.Add(Host.Scenes.Find<RewardView>()!.GetInChildren<RichLabel>()!.Text.Split('>')[^1].Trim());
            Press("Continue");
        }
        Assert.Equal(["25", "25", "You've got a new avatar", "150"], seen);
        Arrive<MainViewController>();
    }

    [Fact]
    public void A_double_click_buys_a_bundle_once_and_nothing_that_appears_under_the_pointer()
    {
        OpenShopOnWednesday();
        // Weekday costs 50 coins. With 300 more, a second charge would go through and show in the
        // balance instead of failing for lack of coins.
        Wait(Buy("AddOneCoin", 300, CurrencyId.Coin));
        var coins = Backend.Commerce.AvailableCoins;
        DoubleClick(Offer("Weekday")!.GetInChildren<Button>()!);
        Press("Get it");
        Arrive<RewardView>();
        Assert.Equal(coins - 50, Backend.Commerce.AvailableCoins);

        DoubleClick(Host.Scenes.FindAll<ButtonFace>().Single(static button => button.Text == "Continue"));
        // Proves that the second click had something to hit: a button that takes clicks carefully
        // lies near the pointer. Without it, the unchanged balance would say nothing.
        Assert.Contains(Host.Scenes.FindAll<Button>(), button =>
            button.Takes == TakenClicks.Careful && System.Numerics.Vector2.Distance(button.Box.WorldCentre, Host.Pointer.Position) < 100);
        Assert.Equal(coins - 50, Backend.Commerce.AvailableCoins);

        void DoubleClick(Component button)
        {
            // Worked out once, before the first click, so that the second one lands on the same
            // spot even when another button has appeared there.
            var place = Host.Screen.WorldToPixel(button.Box.WorldCentre);
            for (var click = 0; click < 2; click++)
            {
                Host.Pointer.Press(place);
                Host.Pointer.Release(place);
                Host.Advance(20 / 60f);
            }
        }
    }

    [Fact]
    public void A_player_who_waits_for_a_purchase_in_a_popup_is_told_there_what_becomes_of_it()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenShop();
        // Stopped only now, because the shop needs the server to load. The purchase then gets no
        // answer, and closing the notice about it must leave the popup open.
        StopServer();
        var popups = Host.Scenes.Find<ModalNavigationController>()!;
        popups.CreateChipStore();
        Host.Advance(1);
        Host.Click(Host.Scenes.FindAll<ProductCellScript>().First().GetInChildren<Button>()!);
        Press("Get it");
        Host.Advance(6);
        Press("OK");
        Assert.True(popups.IsShowingPopup());
    }

    [Fact]
    public void What_is_paid_late_is_no_longer_for_sale_on_open_screens_and_a_widget_is_on()
    {
        OpenShopOnWednesday();
        Wait(Buy("AddOneChip", 150, CurrencyId.Chips));
        // The payment ends late, so "Yours" can only appear if the screen that is already open
        // gets updated.
        Weather.Plan("commerce/purchase2", Fate.Answered, 8);
        Host.Scenes.FindAll<ShopCellController>().Single(static cell => cell.m_Feature == GameFeature.WidgetEqualizerSpeedometer).buyButton.BuyProduct();
        Press("OK");
        Wait(() => Shows("Yours"));
        Assert.Equal("WidgetEqualizerSpeedometer", FilePersistantManager.GetWidgetSlot1());

        Weather.Plan("commerce/purchaseAndConsumeBundleProduct", Fate.Answered, 8);
        Host.Scenes.Find<ModalNavigationController>()!.CreateCoinStore();
        Host.Advance(1);
        // Enter pays nothing. Players only pay by pressing a button with a price.
        PressEnter();
        Assert.False(Shows("Get it"));
        Host.Click(Packs().First().GetInChildren<Button>()!);
        PressEnter();
        Press("Get it", "OK");
        // Single throws when several packs are left, so the sold one has to be gone by the time
        // the inventory holds it.
        Wait(() => Backend.Player.HasInventory("WelcomePack") && Packs().Single().product!.Name == "WorbixCoinStack1_V2");

        void PressEnter()
        {
            Host.Advance(1);
            Host.Keyboard.Press(Key.Enter);
            Host.Advance(1);
        }

        IEnumerable<ProductCellScript> Packs() => Host.Scenes.FindAll<ProductCellScript>().Where(static pack => pack.IsActiveAndEnabled);
    }

    [Fact]
    public void An_offer_that_has_ended_and_begun_again_meanwhile_is_there_when_the_shop_opens()
    {
        OpenShopOnWednesday();
        Back();
        // Seven days lead to the next Wednesday, so the same offer is on again after a break that
        // passed while the shop was closed.
        Clock.Ahead += TimeSpan.FromDays(7);
        Host.Advance(1);

        Host.Scenes.Find<InstantiatedViews>()!.OpenViewOnClick(typeof(ShopView));
        Host.Advance(1);
        Assert.NotNull(Offer("Weekday"));
    }

    /// <summary>
    /// Searches the present cells on each call. Null means that the offer isn't on show, which the
    /// tests use as proof of a sale.
    /// </summary>
    private BundleCellView? Offer(string id) => Host.Scenes.FindAll<BundleCellView>().FirstOrDefault(cell => cell.ProductBundle.Id == id);

    private void OpenShopOnWednesday()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        // Days until the next Wednesday, 0 to 6. On a Friday this is (3 - 5 + 7) % 7 = 5. Without
        // the 7, the remainder would be negative late in the week.
        Clock.Ahead = TimeSpan.FromDays(((int)DayOfWeek.Wednesday - (int)WallClock.UtcNow.DayOfWeek + 7) % 7);
        WallClock.Source = Clock;
        OpenShop();
    }

    private void OpenShop()
    {
        LocalizationManager.SetUpLocalizer("en");
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(MainScene.Name);
        Host.Advance(1);
        Host.Scenes.Find<InstantiatedViews>()!.OpenViewOnClick(typeof(ShopView));
        Wait(() => Host.Scenes.FindAll<BundleCellView>().Any());
        Host.Advance(1);
    }
}
