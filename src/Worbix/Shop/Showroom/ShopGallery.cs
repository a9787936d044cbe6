/*
 * Registers gallery entries for the shop, its pop-up offer and its coin and chip lists. Each entry
 * hands SampleShop.Stage a callback that opens one view, and the two currency entries share
 * Offers.
 */
using Worbix.Account;
using Worbix.Look;
using Worbix.Services;
using Worbix.Ui;
using CurrencyId = SkylanceApi.SkylanceConfig.CurrencyId;

namespace Worbix.Shop;

/// <summary>Everything that is for sale, and where.</summary>
internal static class ShopGallery
{
    [Gallery("Shop")]
    public static Component Shop() => SampleShop.Stage(static _ =>
    {
        Locator.LocateFirst(out InstantiatedViews views);
        views.OpenViewOnClick(typeof(ShopView));
    });

    [Gallery("Shop, offer")]
    public static Component Offer() => SampleShop.Stage(static _ =>
    {
        HeaderGallery.GiveProgress();
        UserMethodsExtended.Instance.SegmentationData.Set(["sleeper"]);
        var offer = new StoreOfferPopUp();
        // If the offer isn't available after the set-up above, the stage stays without a pop-up.
        if (offer.IsAvailable())
        {
            offer.Display();
        }
    });

    [Gallery("Shop, coins")]
    public static Component Coins() => Offers(CurrencyId.Coin);

    [Gallery("Shop, chips")]
    public static Component Chips() => Offers(CurrencyId.Chips);

    private static Component Offers(CurrencyId currency) => SampleShop.Stage(_ =>
    {
        Locator.LocateFirst(out ModalNavigationController popups);
        // The lookup's result is taken as not null, so a new currency entry needs a list product
        // for its currency.
        popups.CreateCellView(FetchCellConfigHelper.FetchListProduct(currency)!);
    });
}
