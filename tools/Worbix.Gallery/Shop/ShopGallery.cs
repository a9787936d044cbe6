using Worbix.Account;
using Worbix.Shop;
using Worbix.Spare;

namespace Worbix.Gallery;

/// <summary>All offers of the game, and the screens that show them.</summary>
internal static class ShopGallery
{
    [Gallery("Shop")]
    public static Component Shop() => SampleShop.Stage(static _ =>
    {
        Locator.Get<InstantiatedViews>().OpenViewOnClick(typeof(ShopView));
    });

    [Gallery("Shop, offer")]
    public static Component Offer() => SampleShop.Stage(static _ =>
    {
        HeaderGallery.GiveProgress();
        Backend.Player.SegmentationData.Set(["sleeper"]);
        new StoreOfferPopUp().Display();
    });

    [Gallery("Shop, coins")]
    public static Component Coins() => Offers(CurrencyId.Coin);

    [Gallery("Shop, coins for real money")]
    public static Component CoinsForRealMoney()
    {
        Outside.Store = new HouseStore();
        return Offers(CurrencyId.Coin);
    }

    [Gallery("Shop, chips")]
    public static Component Chips() => Offers(CurrencyId.Chips);

    [Gallery("Shop, payment")]
    public static Component Payment() => Pay("worbix_welcome_pack");

    [Gallery("Shop, not enough play money")]
    public static Component Refusal() => Pay("worbix_coin_stack_4");

    /// <summary>Packs of chips and coins, as they look in lists and on other screens.</summary>
    [Gallery("Shop, packs")]
    public static Component Packs() => SampleShop.Stage(static stage =>
    {
        var shop = Backend.Commerce;
        var (chips, manyChips, coins) = (new ChipPackController(), new ChipPackController(), new CoinPackController());
        stage.With(Screen(Column(0, chips, manyChips).Fill(Metrics.Margin, 200, Metrics.Margin), coins.Centred(288, 446)));
        manyChips.SetAsBottom();
        chips.SetProductInfo(shop.GetProductWithName(CommerceMethodsExtended.CHIP_PACK_1)!, "20 chips", "For four events", MoneyPile.Chips(1));
        manyChips.SetProductInfo(shop.GetProductWithName(CommerceMethodsExtended.CHIP_PACK_3)!, "100 chips", "For a long evening", MoneyPile.Chips(5));
        coins.CreateCoinPackMobile("Purse", "For a start", "0.99 USD", MoneyPile.Coins(3), shop.GetProductWithName("WorbixCoinStack1_V2")!);
    });

    [Gallery("Wallpapers")]
    public static Component Wallpapers() => new WallpaperViewController().Fill();

    private static Component Pay(string product) => SampleShop.Stage(_ =>
    {
        var store = new PlayStore();
        store.Purchase(store.Find(product)!).LogFailure();
    });

    private static Component Offers(CurrencyId currency) => SampleShop.Stage(_ =>
    {
        Locator.Get<ModalNavigationController>().CreateCellView(FetchCellConfigHelper.FetchListProduct(currency)!);
    });
}
