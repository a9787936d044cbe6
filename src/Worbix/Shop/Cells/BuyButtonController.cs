using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;
using CurrencyId = Worbix.Client.SkylanceConfig.CurrencyId;

namespace Worbix.Shop;

/// <summary>Sells a product, or says why it doesn't: the player has it, can have no more of it, or pays nothing.</summary>
public sealed class BuyButtonController : BehaviourBase
{
    private readonly Button button;
    private PurchaseAssistant m_PurchaseAssistant = null!;
    private ProductData? product;
    private PriceData? price;

    public BuyButtonController() => this.With(button = Button("", BuyProduct).Fill());

    public event Action<ProductData>? OnProductPurchased;

    public void SetToProduct(ProductData prod, bool available, bool canBuyMultiple)
    {
        product = prod;
        if (!canBuyMultiple && UserMethodsExtended.Instance.HasInventory(prod.Name!))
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
        if (product?.Prices.Find(static price => price.CurrencyId != CurrencyId.Ink) is { } affordable)
        {
            SetToCommercePrice(affordable);
        }
        SetAvailable(available);
    }

    public void SetToCommercePrice(PriceData newPrice)
    {
        price = newPrice;
        button.Face.ShowPrice(product!, price);
    }

    public void SetPurchased() => Refuse(Localize("STORE_BUTTON_PURCHASED"));

    public void SetFree()
    {
        (product, price) = (null, null);
        button.Face.ShowNote(Localize("WALLPAPER_BUTTON_FREE"));
        SetAvailable(true);
    }

    public void SetFull() => Refuse(Localize("STORE_BUTTON_FULL"));

    public void SetAvailable(bool available) => button.IsInteractable = available;

    public Button GetButton() => button;

    /// <summary>One press buys one product, however long the answer takes.</summary>
    public void BuyProduct()
    {
        if (product is null)
        {
            return;
        }
        SetAvailable(false);
        m_PurchaseAssistant.AddPurchaseOrder(product.Name!, PurchaseReason.Shop, OnProductPurchase, isLocalOnly: false).Purchase();
    }

    public void OnProductPurchase(PurchaseResult result)
    {
        if (!this.IsAlive())
        {
            return;
        }
        SetAvailable(true);
        if (result == PurchaseResult.Success && product is not null)
        {
            OnProductPurchased?.Invoke(product);
        }
    }

    protected override void OnCreated() => Locator.LocateFirst(out m_PurchaseAssistant);

    private void Refuse(string why)
    {
        button.Face.ShowNote(why);
        SetAvailable(false);
    }
}
