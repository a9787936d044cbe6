using Worbix.Shop;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Round;

/// <summary>A booster without levels: once it is on, the next round uses it up. 480 × 160.</summary>
public sealed class BoosterABButton : BehaviourBase
{
    private readonly Tag m_FreeFlair = Tag(Localize("WALLPAPER_BUTTON_FREE"), Tone.Good);
    private readonly Tag m_InkFlair = Tag(Localize("BOOSTER_INK"), Tone.Sky);
    private readonly Icon _activated = Icon(Icons.Check, Tone.Good);
    private readonly Button m_Button;
    private ModalNavigationController m_ModalNavigationController = null!;
    private bool _isBuying;

    public BoosterABButton(Sprite icon, string title)
    {
        _activated.IsRound = true;
        m_Button = PriceButton(0, BuyProduct);
        var name = Text(title, Styles.Count);
        this.Sized(480, 160).With(Card(
            Icon(icon, Tone.Sky).At(24, 28, 104, 104),
            name.At(148, 20, 316, 48),
            m_Button.At(148, 72, 200, 76),
            _activated.At(148, 80, 56, 56)).Fill(),
            m_FreeFlair.AtRight(24, -20, 140, 46), m_InkFlair.AtRight(24, -20, 140, 46));
        DisableFlairs();
    }

    /// <summary>Names the product, and what the device remembers.</summary>
    public required string boosterName { get; init; }

    public bool ActivatedWithInk { get; set; }

    public bool ActivatedWithAds { get; set; }

    private ProductData? m_Product => CommerceMethodsExtended.Instance.GetProductWithName(boosterName);

    private PriceData? m_Price => m_Product?.Prices.FirstOrDefault();

    public void UpdateView() => Show(FilePersistantManager.IsBoosterActivated(boosterName));

    public void UpdateFlairState() => DisableFlairs();

    public void DisableFlairs()
    {
        m_FreeFlair.SetActive(false);
        m_InkFlair.SetActive(false);
    }

    public void EnableFreeFlair()
    {
        m_FreeFlair.SetActive(true);
        m_InkFlair.SetActive(false);
    }

    public void EnableInkFlair()
    {
        m_FreeFlair.SetActive(false);
        m_InkFlair.SetActive(true);
    }

    public bool IsFlairActive() => m_FreeFlair.Object.IsActive || m_InkFlair.Object.IsActive;

    public void Activate() => Show(isActive: true);

    public void BuyProduct()
    {
        if (_isBuying || m_Price is not { } price)
        {
            return;
        }
        if (!CommerceMethodsExtended.Instance.CanAffordProduct(boosterName, price.CurrencyId, 1))
        {
            m_ModalNavigationController.CreateCoinStore();
            return;
        }
        _isBuying = true;
        Locator.LocateFirst(out PurchaseAssistant assistant);
        assistant.AddPurchaseOrder(boosterName, PurchaseReason.None, Complete, isLocalOnly: false).Purchase();

        void Complete(PurchaseResult result)
        {
            _isBuying = false;
            if (result == PurchaseResult.Success)
            {
                PlayAnimation();
                PurchaseDone();
            }
        }
    }

    /// <summary>Switches the booster on without a payment.</summary>
    public void PlayAnimation()
    {
        FilePersistantManager.SetBoosterActive(boosterName);
        Activate();
    }

    public void PurchaseDone()
    {
        if (m_Product is { } product)
        {
            Tracking.TrackCurrencySpent(product.ToCommerceProduct());
        }
        Tracking.TrackBoosterPurchased(boosterName);
    }

    public void OpenPopup(bool rotate) => m_Button.IsInteractable = false;

    public void UpdatePriceText() => m_Button.Face.Price = (int?)m_Price?.Amount;

    protected override void OnCreated() => Locator.LocateFirst(out m_ModalNavigationController);

    protected override void OnEnabled() => UpdateView();

    private void Show(bool isActive)
    {
        UpdatePriceText();
        m_Button.IsInteractable = !isActive;
        m_Button.SetActive(!isActive && m_Price is not null);
        _activated.SetActive(isActive);
        DisableFlairs();
    }
}
