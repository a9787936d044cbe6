/*
 * Tests the timers of special offers, the reminder of the welcome pack and the popups of the shop.
 * The constructor opens a sample shop stage and keeps its Timers. Tests write end and restart
 * times under string keys, call SetupProductTimers where the stored times must take effect, and
 * watch notifications, popups or counted cells for the outcome. Time passes only through Host, so
 * a test moves the clock itself.
 */
using Worbix.Gallery;
using Worbix.Shop;

namespace Worbix.Tests.Shop;

public sealed class OfferTests : GameTest
{
    /// <summary>
    /// On for 60 minutes, then away for 1440. The id is the prefix of the keys under which its two
    /// times are stored.
    /// </summary>
    private static readonly TessaryProductJSONINfo Offer = new() { id = "Offer", offerLastsMinutes = 60, offerStayOfflineMinutes = 1440 };

    private readonly Timers _timers;

    public OfferTests()
    {
        Open(SampleShop.Stage(static _ => { }));
        _timers = Host.Scenes.Find<Timers>()!;
        Host.Advance(0.2f);
    }

    /// <param name="ends">The stored end of the offer, in minutes from now. Null if nothing is stored.</param>
    /// <param name="restarts">The stored time at which the offer comes back, in minutes from now.</param>
    /// <param name="isOn">Whether the offer must be shown now.</param>
    /// <param name="left">If the offer is shown, the minutes until it must end. Otherwise, the minutes until it must come back.</param>
    [Theory]
    [InlineData(null, null, true, 60)]
    [InlineData(20, 1460, true, 20)]
    [InlineData(-1, 1439, false, 1439)]
    [InlineData(60, -1, true, 60)]
    [InlineData(-5000, -3000, true, 60)]
    public void A_special_offer_comes_and_goes(int? ends, int? restarts, bool isOn, int left)
    {
        // With nothing stored, the first question starts the offer with its full 60 minutes. A
        // pair of -5000 and -3000 is over on both counts, so a new offer of 60 minutes begins.
        if (ends is not null)
        {
            _timers.SetTimeSpanForTimerKey("Offer_ends_timer", TimeSpan.FromMinutes(ends.Value));
            _timers.SetTimeSpanForTimerKey("Offer_restarts_timer", TimeSpan.FromMinutes(restarts!.Value));
        }
        Assert.Equal(isOn, _timers.IsOnOffer(Offer, out var end, out var restart));
        // The clock runs on between storing and asking, so up to 0.1 minutes, or 6 seconds, may be
        // missing, but there may not be more time than stored.
        Assert.InRange((isOn ? end : restart).TotalMinutes, left - 0.1, left);
    }

    [Fact]
    public void The_welcome_pack_is_offered_until_the_player_has_it_whatever_else_they_buy()
    {
        // Being a payer must not take the pack away, so the first count of 5 still includes it.
        // Only the item in the inventory brings the count down to 4.
        CoreSessionPlayerPersistedData.Instance.SetPayer();
        Assert.Equal(5, ShownOffers());

        Backend.Player.InventoryData.Set([new Item { name = "WelcomePack", count = 1 }]);

        Assert.Equal(4, ShownOffers());
    }

    [Theory]
    [InlineData(60)]
    [InlineData(-1)]
    public void A_player_who_has_the_welcome_pack_is_not_reminded_of_it(int ends)
    {
        var isReminded = false;
        NotificationCenterManager.Instance.AddObserver(_ => isReminded = true, Timers.WelcomePackOn);
        NotificationCenterManager.Instance.AddObserver(_ => isReminded = false, Timers.WelcomePackOff);
        _timers.SetTimeSpanForTimerKey("WelcomePackBundle_ends_timer", TimeSpan.FromMinutes(ends));
        _timers.SetupProductTimers();
        Assert.Equal(ends > 0, isReminded);

        // SetupProductTimers isn't called again here: the change of the inventory alone must end
        // the reminder, and the long frame after it must not bring it back.
        Backend.Player.InventoryData.Set([new Item { name = "WelcomePack", count = 1 }]);
        Assert.False(isReminded);
        Host.Frame(1000);
        Host.Advance(1);
        Assert.False(isReminded);
    }

    [Fact]
    public void The_reminder_ends_when_the_player_has_seen_the_welcome_pack_and_comes_with_its_next_offer()
    {
        var isReminded = false;
        NotificationCenterManager.Instance.AddObserver(_ => isReminded = true, Timers.WelcomePackOn);
        NotificationCenterManager.Instance.AddObserver(_ => isReminded = false, Timers.WelcomePackOff);
        _timers.SetupProductTimers();
        Assert.True(isReminded);
        _timers.EndReminder();
        Assert.False(isReminded);
        // The stored end is still the one whose reminder was ended, so setting up again stays
        // silent. A different end, as stored below, counts as the next offer.
        _timers.SetupProductTimers();
        Assert.False(isReminded);

        _timers.SetTimeSpanForTimerKey("WelcomePackBundle_ends_timer", TimeSpan.FromMinutes(60));
        _timers.SetupProductTimers();
        Assert.True(isReminded);
    }

    [Fact]
    public void Nobody_is_reminded_of_the_welcome_pack_before_it_is_back()
    {
        // Nothing sets this back to false, so a reminder that came too early would still show
        // after the 59 minutes.
        var isReminded = false;
        NotificationCenterManager.Instance.AddObserver(_ => isReminded = true, Timers.WelcomePackOn);
        _timers.SetTimeSpanForTimerKey("WelcomePackBundle_ends_timer", TimeSpan.FromMinutes(-1));
        _timers.SetTimeSpanForTimerKey("WelcomePackBundle_restarts_timer", TimeSpan.FromMinutes(60));
        _timers.SetupProductTimers();
        PassMinutes(59);
        Assert.False(isReminded);
        // 59 and 2 make 61 minutes, one more than the stored restart.
        PassMinutes(2);
        Assert.True(isReminded);

        void PassMinutes(int minutes)
        {
            // One long frame covers the minutes, and a second one lets the game react to the new
            // time.
            Host.Frame(minutes * 60);
            Host.Frame();
        }
    }

    [Fact]
    public void A_press_beside_a_popup_closes_it_as_soon_as_its_button_would()
    {
        var popups = Host.Scenes.Find<ModalNavigationController>()!;
        // The popup can be closed after 1 second. The first press comes at 0.5 seconds and does
        // nothing, the second at about 1.5 seconds and closes it.
        popups.CreateCellView(new ModalNavigationController.PopupSetting("COINS", [], CloseAvailableAfter: 1), popups.modalViewCells);
        Host.Advance(0.5f);
        PressBeside();
        Assert.True(popups.IsShowingPopup());

        Host.Advance(1);
        PressBeside();
        Assert.False(popups.IsShowingPopup());

        void PressBeside()
        {
            Host.Pointer.Press(new(4, 4));
            Host.Pointer.Release(new(4, 4));
            Host.Frame();
        }
    }

    [Fact]
    public void A_purchase_closes_the_popup_that_it_was_made_in_and_no_other()
    {
        var popups = Host.Scenes.Find<ModalNavigationController>()!;
        popups.CreateCellView(FetchCellConfigHelper.FetchListProduct(CurrencyId.Coin)!);
        Host.Frame();
        var bought = Host.Scenes.FindAll<ProductCellScript>().First();
        // This popup lies on top of the one with the bought cell, so simply closing the topmost
        // popup would close the wrong one.
        popups.CreateCellView(new ModalNavigationController.PopupSetting("CHIPS", [], CloseAvailableAfter: 0), popups.modalViewCells);
        bought.PurchaseDone(PurchaseResult.Success);
        Host.Advance(0.5f);
        Assert.False(bought.IsAlive());
        Assert.True(popups.IsShowingPopup());

        // One Pop leaves nothing open, which shows that the purchase had really removed the lower
        // popup.
        popups.Pop();
        Assert.False(popups.IsShowingPopup());
    }

    /// <summary>
    /// Opens the coin popup anew for each count, so the cells follow the current inventory. Cells
    /// that exist but are switched off aren't counted. The popup is closed again, with 0.2 seconds
    /// to go away, so that its cells don't get into the next count.
    /// </summary>
    private int ShownOffers()
    {
        var popups = Host.Scenes.Find<ModalNavigationController>()!;
        popups.CreateCellView(FetchCellConfigHelper.FetchListProduct(CurrencyId.Coin)!);
        Host.Frame();
        var shown = Host.Scenes.FindAll<ProductCellScript>().Count(cell => cell.IsActiveAndEnabled);
        popups.Pop();
        Host.Advance(0.2f);
        return shown;
    }
}
