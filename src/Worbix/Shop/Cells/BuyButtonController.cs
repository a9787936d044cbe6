/*
 * Switches one shop button between for sale, purchased, full and free. SetToProduct stores the
 * product and picks between the first two. A press runs BuyProduct, which lets CoinQuestion ask
 * first where needed, buys through the Ledger and raises OnProductPurchased after a success. While
 * no product is stored, a press does nothing.
 */
using Worbix.Account;

namespace Worbix.Shop;

/// <summary>Sells a product, or says why not: the player already has it, can't have more of it, or gets it for free.</summary>
public sealed class BuyButtonController : BehaviourBase
{
    private readonly Button _button;
    private ProductData? _product;

    public BuyButtonController() => this.With(_button = PriceButton(0, BuyProduct).Fill());

    public event Action<ProductData>? OnProductPurchased;

    public void SetToProduct(ProductData prod, bool available, bool canBuyMultiple)
    {
        _product = prod;
        if (!canBuyMultiple && Backend.Player.HasInventory(prod.Name!))
        {
            SetPurchased();
        }
        else
        {
            SetButtonActive(available);
        }
    }

    public void SetButtonActive(bool available)
    {
        // With an Ink price, or no price, the face keeps what it showed before; only the
        // availability changes.
        if (_product?.GetPaymentPrice() is { CurrencyId: not CurrencyId.Ink } affordable)
        {
            SetToCommercePrice(affordable);
        }
        SetAvailable(available);
    }

    public void SetToCommercePrice(PriceData newPrice) => _button.Face.ShowPrice(_product!, newPrice);

    public void SetPurchased() => Refuse(Localize("STORE_BUTTON_PURCHASED"));

    public void SetFree()
    {
        // The free button stays pressable, so the product is cleared; otherwise a press would buy
        // the one from an earlier SetToProduct.
        _product = null;
        _button.Face.ShowNote(Localize("WALLPAPER_BUTTON_FREE"));
        SetAvailable(true);
    }

    public void SetFull() => Refuse(Localize("STORE_BUTTON_FULL"));

    public void SetAvailable(bool available) => _button.IsInteractable = available;

    public Button GetButton() => _button;

    public void BuyProduct()
    {
        if (_product is { } product)
        {
            CoinQuestion.AskFor(product, () =>
                _button.WaitFor(Locator.Get<Ledger>().Buy(product.Name!, PurchaseReason.Shop, new SwitchOn(product.Name!))).Then(OnProductPurchase));
        }
    }

    public void OnProductPurchase(PurchaseResult result)
    {
        // While the purchase runs, the button can be destroyed or set to free. Listeners then hear
        // nothing, even if the purchase succeeded.
        if (this.IsAlive() && result == PurchaseResult.Success && _product is not null)
        {
            OnProductPurchased?.Invoke(_product);
        }
    }

    private void Refuse(string why)
    {
        _button.Face.ShowNote(why);
        SetAvailable(false);
    }
}
