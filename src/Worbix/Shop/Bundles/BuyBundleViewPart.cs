using SkylanceApi;
using Worbix.Look;
using Worbix.Services;
using Worbix.Ui;
using static Worbix.Look.Kit;
using CurrencyId = SkylanceApi.SkylanceConfig.CurrencyId;

namespace Worbix.Shop;

public readonly record struct PurchaseBundleResult(bool IsSuccessful, ProductBundle? ProductBundle);

/// <summary>Sells a bundle: the player pays first, and then gets one reward after the other.</summary>
public sealed class BuyBundleViewPart : ViewPartBase, IInitializeViewPart<ProductBundle, Action, Action<PurchaseBundleResult>, string>
{
    /// <summary>One bundle is bought at a time.</summary>
    private static bool s_IsPurchasing;

    private readonly Button m_Button;
    private ModalNavigationController m_ModalNavigationController = null!;
    private PurchaseAssistant m_PurchaseAssistant = null!;
    private ProductBundle m_ProductBundle = null!;
    private Action m_OnPurchaseStarted = null!;
    private Action<PurchaseBundleResult> m_OnPurchaseCompleted = null!;
    private string m_Context = "";

    static BuyBundleViewPart() => Host.Resetting += static () => s_IsPurchasing = false;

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
        if (s_IsPurchasing || m_PurchaseAssistant.IsPurchasing)
        {
            return;
        }
        if (!m_ProductBundle.CanAffordBundle())
        {
            m_ModalNavigationController.CreateCellView(FetchCellConfigHelper.FetchListProduct(CurrencyId.Coin)!);
            return;
        }
        s_IsPurchasing = true;
        SetAvailable(false);
        Tracking.TrackPurchaseProductBundle(m_ProductBundle, m_Context);
        var isPaid = m_ProductBundle.PaymentType == PaymentType.Real
            ? await Order(m_ProductBundle.InAppProductId, 1, PurchaseReason.BundleShopCell)
            : await Order(PurchaseAssistant.SPEND_ONE_COIN, m_ProductBundle.CurrencyPrice, PurchaseReason.BuyBundle);
        var isSuccessful = isPaid && await Grant();
        s_IsPurchasing = false;
        if (this.IsAlive())
        {
            SetAvailable(true);
        }
        m_OnPurchaseCompleted(new PurchaseBundleResult(isSuccessful, m_ProductBundle));
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_ModalNavigationController);
        Locator.LocateFirst(out m_PurchaseAssistant);
    }

    private async Task<bool> Grant()
    {
        Guard.Raise(m_OnPurchaseStarted);
        foreach (var reward in m_ProductBundle.Products)
        {
            if (!await Order(reward.Id, reward.Amount, PurchaseReason.BundleShopCell))
            {
                return false;
            }
        }
        return true;
    }

    private Task<bool> Order(string product, int count, PurchaseReason reason)
    {
        var answer = new TaskCompletionSource<bool>();
        m_PurchaseAssistant.AddPurchaseOrder(product, count, reason, result => answer.SetResult(result == PurchaseResult.Success), isLocalOnly: false)
            .Purchase();
        return answer.Task;
    }
}
