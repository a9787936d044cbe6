/*
 * Offers one booster for its price and shows a check mark in place of the button once the booster
 * is on. BuyProduct checks the price and the player's money, then pays through the ledger, and
 * only a successful payment leads to Activate and PurchaseDone. The visible state is set in Show,
 * which UpdateView calls with the manager's answer whenever the button is enabled or followed data
 * changes.
 */
using Worbix.Shop;

namespace Worbix.Round;

/// <summary>Stored with the payment for a booster. As soon as the booster is paid, the ledger uses this record to switch it on.</summary>
public sealed record ActivateBooster(string Name);

/// <summary>Sells a booster without levels. Once it is on, the next round uses it up.</summary>
public sealed class BoosterABButton : BehaviourBase
{
    private readonly Tag _freeFlair = Tag(Localize("WALLPAPER_BUTTON_FREE"), Tone.Good);
    private readonly Tag _inkFlair = Tag(Localize("BOOSTER_INK"), Tone.Sky);
    private readonly Icon _activated = Icon(Icons.Check, Tone.Good);
    private readonly Button _button;

    public BoosterABButton(Sprite icon, string title)
    {
        _activated.IsRound = true;
        // The price starts at 0 because boosterName is assigned only after the constructor has
        // run. Show fills in the real price.
        _button = PriceButton(0, BuyProduct);
        var name = Text(title, Styles.Count);
        // The two flairs share one place, so enabling one must hide the other. The button and the
        // check mark overlap too, and Show keeps them apart.
        this.Sized(480, 160).With(Card(
            Icon(icon, Tone.Sky).At(24, 28, 104, 104),
            name.At(148, 20, 316, 48),
            _button.At(148, 72, 200, 76),
            _activated.At(148, 80, 56, 56)).Fill(),
            _freeFlair.AtRight(24, -20, 140, 46), _inkFlair.AtRight(24, -20, 140, 46));
        DisableFlairs();
        this.FollowChanges(UpdateView);
    }

    /// <summary>The name of the product, and of the booster that it activates.</summary>
    public required string boosterName { get; init; }

    public bool ActivatedWithInk { get; set; }

    public bool ActivatedWithAds { get; set; }

    private ProductData? m_Product => Backend.Commerce.GetProductWithName(boosterName);

    /// <summary>
    /// Null if there is no such product or if it has no prices. Show then hides the button, and
    /// BuyProduct does nothing.
    /// </summary>
    private PriceData? m_Price => m_Product?.Prices.FirstOrDefault();

    public void UpdateView() => Show(TieredBoosterManager.IsActive(boosterName));

    public void UpdateFlairState() => DisableFlairs();

    public void DisableFlairs()
    {
        _freeFlair.SetActive(false);
        _inkFlair.SetActive(false);
    }

    public void EnableFreeFlair()
    {
        _freeFlair.SetActive(true);
        _inkFlair.SetActive(false);
    }

    public void EnableInkFlair()
    {
        _freeFlair.SetActive(false);
        _inkFlair.SetActive(true);
    }

    public bool IsFlairActive() => _freeFlair.Object.IsActive || _inkFlair.Object.IsActive;

    public void Activate() => Show(isActive: true);

    public void BuyProduct()
    {
        if (m_Price is not { } price)
        {
            return;
        }
        if (!Backend.Commerce.CanAffordProduct(boosterName, price.CurrencyId, 1))
        {
            Locator.Get<ModalNavigationController>().CreateCoinStore();
            return;
        }
        _button.WaitFor(Locator.Get<Ledger>().Buy(boosterName, PurchaseReason.None, new ActivateBooster(boosterName))).Then(result =>
        {
            if (result == PurchaseResult.Success)
            {
                // This changes only the view. The booster itself is switched on through the record
                // that was passed to the ledger.
                Activate();
                PurchaseDone();
            }
        });
    }

    /// <summary>Switches the booster on without a payment. In spite of the method's name, there is no animation.</summary>
    public void PlayAnimation()
    {
        // The manager comes first: a later UpdateView asks it, and would bring the button back if
        // the booster weren't on there.
        TieredBoosterManager.Activate(boosterName);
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

    public void OpenPopup(bool rotate) => _button.IsInteractable = false;

    public void UpdatePriceText() => _button.Face.Price = (int?)m_Price?.Amount;

    protected override void OnEnabled() => UpdateView();

    /// <summary>
    /// Hides the flairs on every call, so a caller that wants a flair must enable it afterwards.
    /// </summary>
    private void Show(bool isActive)
    {
        UpdatePriceText();
        _button.IsInteractable = !isActive;
        _button.SetActive(!isActive && m_Price is not null);
        _activated.SetActive(isActive);
        DisableFlairs();
    }
}
