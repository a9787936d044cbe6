/*
 * Sells a bundle through a single price button. Initialize has to run before the button can be
 * pressed, because it supplies the bundle, the callbacks and the screen name that a press uses. A
 * press runs PurchaseBundle, which offers more coins, asks for confirmation or goes straight to
 * Buy. Buy then hands the bundle to the Ledger and passes the outcome to the completion callback.
 */
namespace Worbix.Shop;

public readonly record struct PurchaseBundleResult(bool IsSuccessful, ProductBundle? ProductBundle);

public sealed class BuyBundleViewPart : ViewPartBase, IInitializeViewPart<ProductBundle, Action, Action<PurchaseBundleResult>, string>
{
    private readonly Button _button;
    private ProductBundle _productBundle = null!;
    private Action _onPurchaseStarted = null!;
    private Action<PurchaseBundleResult> _onPurchaseCompleted = null!;
    private string _context = "";

    public BuyBundleViewPart()
    {
        this.With(_button = PriceButton(0, PurchaseBundle).Fill());
        _button.Face.Tone = Tone.Ivory;
    }

    /// <summary>Whether this is the most important button on the screen.</summary>
    public bool IsPrimary
    {
        set => _button.Face.Tone = value ? Tone.Accent : Tone.Ivory;
    }

    /// <param name="onClaimStarted">Called when the player has paid.</param>
    /// <param name="onPurchaseFinished">Called when the player has all rewards, or something went wrong.</param>
    /// <param name="context">The name of the screen, for tracking.</param>
    public void Initialize(ProductBundle productBundle, Action onClaimStarted, Action<PurchaseBundleResult> onPurchaseFinished, string context)
    {
        (_productBundle, _onPurchaseStarted, _onPurchaseCompleted, _context) = (productBundle, onClaimStarted, onPurchaseFinished, context);
        // A coin price is a number in the bundle itself, while a real price comes from the
        // commerce product, whose first price is shown. If that product is missing or has no
        // prices, the button's face stays as it was.
        if (productBundle.PaymentType == PaymentType.Virtual)
        {
            _button.Face.Price = productBundle.CurrencyPrice;
        }
        else if (Backend.Commerce.GetProductWithName(productBundle.InAppProductId) is { Prices: [var price, ..] } product)
        {
            _button.Face.ShowPrice(product, price);
        }
    }

    public void SetAvailable(bool available) => _button.IsInteractable = available;

    public void PurchaseBundle()
    {
        if (!_productBundle.CanAffordBundle())
        {
            ModalNavigationController.OfferMore(CurrencyId.Coin);
        }
        else if (_productBundle.PaymentType == PaymentType.Virtual)
        {
            CoinQuestion.Ask(_productBundle.CurrencyPrice, Buy);
        }
        else
        {
            Buy();
        }
    }

    private void Buy()
    {
        // Tracked before the Ledger answers, so purchases that fail afterwards are counted too.
        Tracking.TrackPurchaseProductBundle(_productBundle, _context);
        // The completion callback runs for every result that arrives, and only
        // PurchaseResult.Success makes IsSuccessful true.
        _button.WaitFor(Locator.Get<Ledger>().Buy(_productBundle, _onPurchaseStarted)).Then(result =>
            _onPurchaseCompleted(new PurchaseBundleResult(result == PurchaseResult.Success, _productBundle)));
    }
}
