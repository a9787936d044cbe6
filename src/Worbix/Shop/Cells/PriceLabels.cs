/*
 * Spreads a price over the Price, Icon and Text of a button's face. Both methods set all three, so
 * nothing of an earlier price or note remains when a button is reused.
 */
namespace Worbix.Shop;

/// <summary>Writes prices on buttons.</summary>
internal static class PriceLabels
{
    extension(ButtonFace face)
    {
        public void ShowPrice(ProductData product, PriceData price)
        {
            // For 500 coins, Price is 500 and Text is empty. For 500 chips, Price is null, and the
            // chip icon and the number as text take over.
            face.Price = price.CurrencyId == CurrencyId.Coin ? (int)price.Amount : null;
            face.Icon = price.CurrencyId switch
            {
                CurrencyId.Chips => InlineSprites.Chip,
                CurrencyId.IAP when PlayStore.IsOpen => InlineSprites.PlayMoney,
                _ => null,
            };
            // Real money shows the plain amount while PlayStore is open, else the platform store's
            // own price text.
            face.Text = price.CurrencyId switch
            {
                CurrencyId.Coin => "",
                CurrencyId.IAP when !PlayStore.IsOpen => GetStorePrice(product),
                _ => Numbers.Text(price.Amount),
            };
        }

        public void ShowNote(string text) => (face.Price, face.Icon, face.Text) = (null, null, text);
    }

    /// <summary>The price in the platform's store, or another text until the store is open.</summary>
    private static string GetStorePrice(ProductData product) =>
        Locator.FindReference<WorbixIAPManager>() is { } store && store.IsInitialized()
            ? store.GetLocalPriceString(product)
            : Localize("BOOSTER_REWARDED_RECHARGING");
}
