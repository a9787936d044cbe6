namespace Worbix.Shop;

/// <summary>Asks before the player pays with coins, because they may have saved them for weeks. For play money, the <see cref="PlayStore"/> asks.</summary>
internal static class CoinQuestion
{
    /// <summary>Buys a product. If it costs coins, and the player has enough of them, this asks first.</summary>
    public static void AskFor(ProductData? product, Action buy)
    {
        if (product?.GetPaymentPrice() is { CurrencyId: CurrencyId.Coin } price && PlayStore.CanPay(product))
        {
            Ask(price.Amount, buy);
        }
        else
        {
            buy();
        }
    }

    public static void Ask(long price, Action pay) => RectViewController.ShowPopup(new MessageChoiceAlertData
    {
        titleText = Localize("SHOP_PAY_COINS"),
        bodyText = Localize("PLAY_STORE_PRICE", Numbers.Text(price), Numbers.Text(Backend.Commerce.AvailableCoins)),
        confirmButtonText = Localize("PLAY_STORE_CONFIRM"),
        ConfirmIcon = InlineSprites.Coin,
        OnConfirm = pay,
    });
}
