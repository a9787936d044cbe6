using static Worbix.Look.Kit;
using CurrencyId = Worbix.Client.SkylanceConfig.CurrencyId;

namespace Worbix.Shop;

public readonly record struct PurchaseBundleResult(bool IsSuccessful, ProductBundle? ProductBundle);

/// <summary>Sells a bundle.</summary>
public sealed class BuyBundleViewPart : ViewPartBase, IInitializeViewPart<ProductBundle, Action, Action<PurchaseBundleResult>, string>
{
    private readonly Button m_Button;
    private ModalNavigationController m_ModalNavigationController = null!;
    private RewardDelivery m_Delivery = null!;
    private ProductBundle m_ProductBundle = null!;
    private Action m_OnPurchaseStarted = null!;
    private Action<PurchaseBundleResult> m_OnPurchaseCompleted = null!;
    private string m_Context = "";

    public BuyBundleViewPart()
    {
        this.With(m_Button = Button("", PurchaseBundle).Fill());
        m_Button.Face.Tone = Tone.Ivory;
    }

    /// <summary>Nothing else on the screen is as important.</summary>
    public bool IsPrimary
    {
        set => m_Button.Face.Tone = value ? Tone.Accent : Tone.Ivory;
    }

    /// <param name="onClaimStarted">The player has paid.</param>
    /// <param name="onPurchaseFinished">He has everything, or something went wrong.</param>
    /// <param name="context">Names the place, for tracking.</param>
    public void Initialize(ProductBundle productBundle, Action onClaimStarted, Action<PurchaseBundleResult> onPurchaseFinished, string context)
    {
        (m_ProductBundle, m_OnPurchaseStarted, m_OnPurchaseCompleted, m_Context) = (productBundle, onClaimStarted, onPurchaseFinished, context);
        if (productBundle.PaymentType == PaymentType.Virtual)
        {
            m_Button.Face.Price = productBundle.CurrencyPrice;
        }
        else if (CommerceMethodsExtended.Instance.GetProductWithName(productBundle.InAppProductId) is { Prices: [var price, ..] } product)
        {
            m_Button.Face.ShowPrice(product, price);
        }
    }

    public void SetAvailable(bool available) => m_Button.IsInteractable = available;

    public async void PurchaseBundle()
    {
        if (m_Delivery.IsBuying)
        {
            return;
        }
        if (!m_ProductBundle.CanAffordBundle())
        {
            m_ModalNavigationController.CreateCellView(FetchCellConfigHelper.FetchListProduct(CurrencyId.Coin)!);
            return;
        }
        SetAvailable(false);
        Tracking.TrackPurchaseProductBundle(m_ProductBundle, m_Context);
        var isSuccessful = await m_Delivery.Buy(m_ProductBundle, m_OnPurchaseStarted);
        if (this.IsAlive())
        {
            SetAvailable(true);
        }
        m_OnPurchaseCompleted(new PurchaseBundleResult(isSuccessful, m_ProductBundle));
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_ModalNavigationController);
        Locator.LocateFirst(out m_Delivery);
    }
}
