/*
 * Checks when a bundle is on offer, to whom, and what saving is shown for it. Many tests build a
 * bundle with Read, put the player into some state through Backend or States, and ask
 * BundleAvailabilityManager, mostly through IsAvailable. Others call the schedule and price
 * calculations directly, click a bundle's cell, or go through the configured bundles. xUnit
 * creates a new instance for each case, so the constructor opens the sample shop afresh every
 * time.
 */
using Worbix.Gallery;
using Worbix.Shop;

namespace Worbix.Tests.Shop;

public sealed class BundleTests : GameTest
{
    public BundleTests()
    {
        Open(SampleShop.Stage(static _ => { }));
        Host.Advance(0.2f);
    }

    private static PrivateUserStatePersistedData States => PrivateUserStatePersistedData.Instance;

    /// <param name="weeks">
    /// One number for each week, beginning with the week of 1 January 2025, a Wednesday. It adds up the days with the offer, see
    /// <see cref="WeekDay"/>. For example, 62 means Monday to Friday.
    /// </param>
    /// <param name="day">The day in January.</param>
    /// <param name="days">How many days the offer still lasts.</param>
    [Theory]
    [InlineData(new[] { 62 }, 1, 3)]
    [InlineData(new[] { 62 }, 3, 1)]
    [InlineData(new[] { 62 }, 4, 0)]
    [InlineData(new[] { 65 }, 4, 2)]
    [InlineData(new[] { 64, 62 }, 4, 1)]
    [InlineData(new[] { 64, 63 }, 4, 7)]
    [InlineData(new[] { 127 }, 1, null)]
    [InlineData(new int[0], 1, 0)]
    public void An_offer_stays_until_the_first_day_without_it(int[] weeks, int day, int? days)
    {
        // The weeks in the list begin on Sunday, which is 1, and end on Saturday, which is 64.
        // With { 64, 63 }, 4 January is the Saturday of the first week. The second week adds
        // Sunday to Friday, 63, and lacks the Saturday, which makes 1 + 6 = 7 days.
        var schedule = new BundleScheduling
        {
            IsRecurring = true, Start = new DateTimeOffset(2025, 1, 1, 0, 0, 0, default), WeeksScheduling = [.. weeks.Select(mask => (WeekDay)mask)],
        };
        // The current day counts in full even at 15:00, so Friday still gives 1 with 62. Null
        // stands for an offer without an end, 0 for one that isn't on today.
        Assert.Equal(days, schedule.GetActiveConsecutiveDays(new DateTimeOffset(2025, 1, day, 15, 0, 0, default)));
    }

    /// <summary>
    /// An offer that doesn't recur goes by its start and end in Unix seconds: 1000000000 lies in
    /// 2001, so that offer is over although 255 includes all seven days. Days can be written as
    /// numbers or as names, and a bundle without scheduling isn't available.
    /// </summary>
    [Theory]
    [InlineData("""{ "m_IsRecurring": true, "m_WeeksScheduling": [127] }""", true)]
    [InlineData("""{ "m_IsRecurring": true, "m_WeeksScheduling": [0] }""", false)]
    [InlineData("""{ "m_IsRecurring": false, "m_Start": 0, "m_End": 1000000000, "m_WeeksScheduling": [255] }""", false)]
    [InlineData("""{ "m_IsRecurring": false, "m_Start": 0, "m_End": 99999999999, "m_WeeksScheduling": ["All"] }""", true)]
    [InlineData("null", false)]
    public void An_offer_has_its_days(string scheduling, bool isAvailable) => Assert.Equal(isAvailable, IsAvailable(Read(scheduling: scheduling)));

    /// <summary>The player has the tags "a" and "b".</summary>
    [Theory]
    [InlineData(0, "", true)]
    [InlineData(1, "b c", true)]
    [InlineData(1, "c", false)]
    [InlineData(2, "a b", true)]
    [InlineData(2, "b c", false)]
    public void Some_offers_are_for_a_group_of_players(int mode, string tags, bool isAvailable)
    {
        // Mode 0 lets everyone in, mode 1 asks for one common tag, and mode 2 for all tags of the
        // bundle. So "b c" passes in mode 1 because of b, but fails in mode 2 because the player
        // lacks c.
        Backend.Player.SegmentationData.Set(["a", "b"]);
        Assert.Equal(isAvailable, IsAvailable(Read(mode: mode, tags: tags)));
    }

    [Fact]
    public void A_player_who_has_all_avatars_of_a_bundle_is_not_offered_it()
    {
        // Only the avatars decide. The five coins would still be of use to the player, yet they
        // don't keep the offer alive once both avatars are owned.
        var bundle = Read(products: """[{ "m_Id": "AvatarPrize1", "m_Amount": 1 }, { "m_Id": "AvatarPrize2", "m_Amount": 1 }, { "m_Id": "AddOneCoin", "m_Amount": 5 }]""");
        Own("AvatarPrize1");
        Assert.True(IsAvailable(bundle));
        Own("AvatarPrize1", "AvatarPrize2");
        Assert.False(IsAvailable(bundle));

        // Replaces the whole inventory, so the second call has to name the first avatar again.
        static void Own(params string[] avatars) =>
            Backend.Player.InventoryData.Set([.. avatars.Select(static name => new Item { name = name, count = 1 })]);
    }

    [Fact]
    public void A_popup_offers_a_bundle_once_a_day_and_only_its_own()
    {
        // The default place, -1, admits popup and store alike, while place 1 excludes the popup.
        var everywhere = Read();
        Assert.True(BundleAvailabilityManager.IsAvailable(BundleBehaviour.PopUp, everywhere));
        Assert.False(BundleAvailabilityManager.IsAvailable(BundleBehaviour.PopUp, Read(place: 1)));

        // Records that the popup has shown the bundle. This closes the popup to it, but the store
        // must go on offering it.
        States.RegistryDisplayBundleInPopup(everywhere.Id);
        Assert.False(BundleAvailabilityManager.IsAvailable(BundleBehaviour.PopUp, everywhere));
        Assert.True(IsAvailable(everywhere));
    }

    /// <param name="firstSeen">
    /// How many minutes ago the player first saw the offer. From then on, the offer lasts for an hour. A day later, it returns.
    /// </param>
    [Theory]
    [InlineData(null, BundleState.FIRST_TIME_DISPLAY, 4320)]
    [InlineData(20, BundleState.AVAILABLE, 4300)]
    [InlineData(4321, BundleState.COOLING_DOWN, null)]
    [InlineData(43201, BundleState.RESTART_AVAILABLE, 43200)]
    public void Offers_for_those_who_never_paid_come_and_go(int? firstSeen, BundleState expected, int? minutesLeft)
    {
        // Player and bundle share the tag, so the tag filter can't be what hides the offer during
        // the pause.
        Backend.Player.SegmentationData.Set(["sleeper"]);
        var bundle = Read(mode: 1, tags: "sleeper");
        // Null leaves the player without a record. The cases set the lengths: an offer runs for
        // 4320 minutes, or three days, so 20 minutes after the first sight 4300 are left, and 4321
        // falls into the pause. At 43201, a minute past 30 days, the offer starts again.
        if (firstSeen is { } minutes)
        {
            var time = WallClock.Source.GetUtcNow().AddMinutes(-minutes).ToUnixTimeSeconds();
            States.Set(Json.Read<PrivateUserState>($$"""{ "m_BundleUserStates": [{ "m_BundleId": "Test", "m_FirstDisplayTime": {{time}} }] }""")!);
        }
        Assert.Equal(expected, NonPayerBundleHelper.TryGetTimeRemaining(bundle.Id, out var remaining));
        if (minutesLeft is { } left)
        {
            // The stored time has whole seconds only and the clock may move on, so up to 0.1
            // minutes may be missing, but none may be added.
            Assert.InRange(remaining.TotalMinutes, left - 0.1, left);
        }
        Assert.Equal(expected != BundleState.COOLING_DOWN, IsAvailable(bundle));

        // Showing the bundle must neither cut a running offer short nor end the pause.
        NonPayerBundleHelper.RegisterDisplay(bundle);
        Assert.Equal(expected != BundleState.COOLING_DOWN, IsAvailable(bundle));
    }

    /// <summary>
    /// playMoney is both the balance and the number of packs expected: 1 pays for one pack, 0 for
    /// none. A pack beyond the player's means would break the count.
    /// </summary>
    [Theory]
    [InlineData(1, "Get more coins")]
    [InlineData(0, "Not enough coins")]
    public void A_player_who_lacks_coins_is_offered_only_what_they_can_pay_for(int playMoney, string title)
    {
        LocalizationManager.SetUpLocalizer("en");
        Backend.Commerce.GetPersistedWalletData(CurrencyId.IAP)!.SetAmount(playMoney);
        var cell = new BundleCellView();
        Open(cell.Centred(984, BundleCellView.Height));
        var coins = (int)Backend.Commerce.AvailableCoins;
        // The price is one coin above the balance, the smallest shortage there is, so the click
        // has to lead to the coin offer and not to a purchase.
        cell.Initialize(
            new ProductBundle { PaymentType = PaymentType.Virtual, CurrencyPrice = coins + 1, VisualConfig = "ChipsBundle", Scheduling = new() }, (_, _) => { }, "");

        Host.Click(cell.GetInChildren<Button>()!);
        Assert.True(Shows(title));
        Assert.Equal(playMoney, Host.Scenes.FindAll<ProductCellScript>().Count());
        Assert.False(Host.Scenes.Find<PurchaseAssistant>()!.IsPurchasing);
    }

    /// <summary>
    /// The saving is the surplus over the price: 12 for 10 gives 2 / 10, or 20 percent. A value
    /// below the price gives 0 and not a negative number, half a percent gives 0, and so does a
    /// price of 0, by which nothing can be divided.
    /// </summary>
    [Theory]
    [InlineData(12, 10, 20)]
    [InlineData(9.99f, 10, 0)]
    [InlineData(10.05f, 10, 0)]
    [InlineData(10, 0, 0)]
    public void Players_are_told_what_they_save(float value, int price, int percent) =>
        Assert.Equal(percent, BundleExtraValue.GetExtraBundleValue(value, price));

    [Fact]
    public void What_the_server_offers_can_be_drawn_and_sold()
    {
        var bundles = Backend.Settings.GetSetting<List<ProductBundle>>("BundleConfiguration")!;
        // Ids must be unique because the player's records, such as the first display, are kept by
        // bundle id.
        Assert.Equal(bundles.Count, bundles.DistinctBy(static bundle => bundle.Id).Count());
        Assert.All(bundles, static bundle =>
        {
            // The result isn't used. This line fails the test only by throwing.
            StoreUtils.GetProductVisualConfig(bundle.VisualConfig);
            // The product that stands for the payment is checked along with the rewards, because a
            // sale needs both.
            Assert.All(
                bundle.Products.Select(static reward => reward.Id).Append(bundle.PaymentType == PaymentType.Real ? bundle.InAppProductId : PurchaseAssistant.SPEND_ONE_COIN),
                static product => Assert.True(Backend.Commerce.HasProduct(product), product));
        });
    }

    [Fact]
    public void What_is_sold_by_itself_is_no_bargain()
    {
        var store = Locator.Get<WorbixIAPManager>();
        // The coin must have a value first. A price worth nothing also gives a saving of 0, so the
        // check below could pass for the wrong reason.
        Assert.True(CurrencyConverter.GetCoinValueInRealMoney(store, Backend.Commerce) > 0);
        var avatars = Backend.Settings.GetSetting<List<ProductBundle>>("BundleConfiguration")!
            .FindAll(static bundle => bundle.PaymentType == PaymentType.Virtual && bundle.IsAvatarBundle());
        // Assert.All accepts an empty list, so without this line the test could pass without
        // checking a bundle.
        Assert.NotEmpty(avatars);
        Assert.All(avatars, bundle => Assert.Equal(
            0, BundleExtraValue.Calculate(bundle.CurrencyPrice, bundle.PaymentType, bundle.Products, store, Backend.Commerce)));
    }

    private static bool IsAvailable(ProductBundle bundle) => BundleAvailabilityManager.IsAvailable(BundleBehaviour.Store, bundle);

    /// <summary>
    /// Builds the bundle from JSON, so the tests also cover the names and formats that the game
    /// reads. The scheduling and the products are inserted as raw JSON, which permits null, while
    /// the tags are split at spaces. By default the bundle is on every day, in popup and store, for
    /// everyone, so a test changes only what it is about.
    /// </summary>
    private static ProductBundle Read(
        string scheduling = """{ "m_IsRecurring": true, "m_WeeksScheduling": [127] }""", int place = -1, int mode = 0, string tags = "", string products = "[]") =>
        Json.Read<ProductBundle>(
            $$"""
            {
              "m_Id": "Test", "m_Enabled": true, "m_Scheduling": {{scheduling}}, "m_Products": {{products}},
              "m_Filter": {
                "m_MinimumPlayerLevel": 0, "m_BundleBehaviour": {{place}}, "m_BundleAvailability": 2, "m_TagsFilterMode": {{mode}},
                "m_TessaryTags": {{Json.Write(tags.Split(' '))}}
              }
            }
            """)!;
}
