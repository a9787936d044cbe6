using Worbix.Client.Rooms;

namespace Worbix;

/// <summary>
/// Sells products for play money, which every player gets from the server for free. This store only asks whether the player wants to pay. The server
/// takes the price when it gives them the product.
/// </summary>
public sealed class PlayStore : IStore
{
    /// <summary>Whether products cost play money. A publisher's store would take real money instead.</summary>
    public static bool IsOpen => Outside.Store is PlayStore;

    private static WalletPersistedData Wallet => Backend.Commerce.GetPersistedWalletData(CurrencyId.IAP)!;

    /// <summary>Whether the player can pay the price. For real money this is always true, because the platform's store checks the payment.</summary>
    public static bool CanPay(ProductData product) => product.Prices is [var price, ..]
        && (price.CurrencyId == CurrencyId.IAP ? !IsOpen || Wallet.GetAmount() >= price.Amount : Backend.Commerce.CanAffordProduct(product, price.CurrencyId, 1));

    public static void Explain() => RectViewController.ShowMessage(Localize("PLAY_MONEY"), Localize("PLAY_MONEY_NOTE"));

    public StoreProduct? Find(string id) => Backend.Commerce.GetProductWithName(id)?.Prices.Find(static price => price.CurrencyId == CurrencyId.IAP) is { } price
        ? new StoreProduct(id, StoreProductType.Consumable, price.Amount, Numbers.Text(price.Amount), "")
        : null;

    public Task<PurchaseFailureReason?> Purchase(StoreProduct product)
    {
        var answer = new TaskCompletionSource<PurchaseFailureReason?>();
        var balance = Localize("PLAY_STORE_PRICE", product.LocalizedPriceString, Numbers.Text(Wallet.GetAmount()));
        if (Wallet.GetAmount() >= product.LocalizedPrice)
        {
            RectViewController.ShowPopup(new MessageChoiceAlertData
            {
                titleText = Localize("PLAY_STORE_TITLE"),
                bodyText = $"{balance}\n{Localize("PLAY_MONEY_NOTE")}",
                confirmButtonText = Localize("PLAY_STORE_CONFIRM"),
                ConfirmIcon = InlineSprites.PlayMoney,
                OnConfirm = () => answer.TrySetResult(null),
                OnHidden = () => answer.TrySetResult(PurchaseFailureReason.UserCancelled),
            });
        }
        else
        {
            var wait = DateTimeOffset.FromUnixTimeMilliseconds(Wallet.GetOrCreateNew().AutoRefillTimestamp).UtcDateTime - CommonHelper.GetCurrentServerTime();
            RectViewController.ShowPopup(new SingleButtonAlertData
            {
                m_titleText = Localize("PLAY_STORE_LACKING"),
                m_bodyText = $"{balance}\n{Localize("PLAY_MONEY_NEXT", EventUtils.GetFormattedTimeLeft(wait))}",
                m_confirmButtonText = Localize("OK"),
                OnHidden = () => answer.TrySetResult(PurchaseFailureReason.PaymentDeclined),
            });
        }
        return answer.Task;
    }

    public void ConfirmPendingPurchase(StoreProduct product)
    {
    }
}
