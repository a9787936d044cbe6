/*
 * Sells the product that has the same name as the cell's configuration. Initialize looks the
 * product up and fills in the description and price. A press runs BuyProduct, which may ask about
 * coins and then buys through the Ledger; PurchaseDone closes the surrounding popup after a
 * success. Subclasses can set another product and override the reason given to the Ledger.
 */
namespace Worbix.Shop;

/// <summary>A cell of a popup that sells a product. It is 288 × 440 units large.</summary>
public class ProductCellScript : CellScript
{
    public ProductCellScript()
    {
        buyButton = PriceButton(0, BuyProduct);
        IsNarrow = true;
        this.Sized(288, 440).With(Cell = Card(
            description1.AlongTop(90, 216, margin: 12),
            buyButton.AlongBottom(88, 16, margin: 20)).Fill());
        Cell.Corner = Metrics.CellCorner;
    }

    /// <summary>Null when the shop has no such product.</summary>
    public ProductData? product { get; protected set; }

    /// <summary>
    /// Null before Initialize, and also when the configuration is of another type.
    /// </summary>
    public ProductCellConfig? prodConfig { get; private set; }

    protected Card Cell { get; }

    protected RichLabel description1 { get; } = Amount();

    protected Button buyButton { get; }

    protected virtual PurchaseReason Reason => PurchaseReason.Shop;

    public override void Initialize(CellConfig aConfig)
    {
        prodConfig = aConfig as ProductCellConfig;
        product = Backend.Commerce.GetProductWithName(aConfig.name);
        // Shows the first price. Without a product or prices, the texts stay as they were.
        if (product is { Prices: [var price, ..] })
        {
            description1.Text = Describe(aConfig.description1, product);
            buyButton.Face.ShowPrice(product, price);
        }
    }

    public void BuyProduct()
    {
        if (product is not null)
        {
            CoinQuestion.AskFor(product, () => buyButton.WaitFor(Locator.Get<Ledger>().Buy(product.Name!, Reason)).Then(PurchaseDone));
        }
    }

    public void PurchaseDone(PurchaseResult purchaseResult)
    {
        // The player may have closed the popup while the purchase was running, and a failed
        // purchase leaves it open for another try.
        if (!this.IsAlive() || purchaseResult != PurchaseResult.Success)
        {
            return;
        }
        if (product?.Name == FetchCellConfigHelper.WelcomePack)
        {
            NotificationCenterManager.Instance.PostNotification(Timers.WelcomePackOff);
        }
        // The cell must be inside a ModalViewScript, because that parent is what gets closed.
        Locator.Get<ModalNavigationController>().Close(Object.GetInParents<ModalViewScript>()!);
    }

    /// <summary>
    /// An empty key gives an empty text. If the product adds to the wallet, the amount is filled
    /// into the localized text.
    /// </summary>
    protected static string Describe(string key, ProductData product) =>
        key == "" ? "" : product.WalletData is { } gain ? Localize(key, Numbers.Text(gain.Amount)) : Localize(key);

    private static RichLabel Amount() => new() { Style = Styles.Heading, Colour = Palette.Text, Alignment = Alignment.Centre, SmallestSize = 28 };
}
