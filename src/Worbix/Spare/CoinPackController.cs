/*
 * Shows a coin pack as a card with a title, picture, amount, description and buy button.
 * CreateCoinPackMobile fills the card and remembers the product, which BuyCoinPack later passes by
 * name to the Ledger.
 */
namespace Worbix.Spare;

public sealed class CoinPackController : BehaviourBase
{
    private readonly Picture _image = new() { KeepsAspect = true };
    private readonly PlainLabel _amount = Heading();
    private readonly PlainLabel _title = Name(alignment: Alignment.Centre);
    private readonly PlainLabel _description = Note(alignment: Alignment.Centre);
    private readonly Button _buy;
    /// <summary>
    /// Null until CreateCoinPackMobile has run.
    /// </summary>
    private ProductData? _commerceProduct;

    public CoinPackController() => this.Sized(288, 446).With(Card(
        _title.AlongTop(52, 20, margin: 12),
        _image.AlongTop(130, 80, margin: 20),
        _amount.AlongTop(64, 218, margin: 12),
        _description.AlongTop(44, 282, margin: 12),
        _buy = Button("", BuyCoinPack).AlongBottom(88, 16, margin: 20)).Fill());

    public void CreateCoinPackMobile(string titleText, string descriptionText, string buttonString, Sprite sprite, ProductData product)
    {
        (_title.Text, _description.Text, _image.Sprite, _commerceProduct) = (titleText, descriptionText, sprite, product);
        // The amount comes from the product, not from the caller's texts, and shows as 0 without
        // wallet data.
        _amount.Text = Numbers.Text(product.WalletData?.Amount ?? 0);
        _buy.Face.Text = buttonString;
    }

    public void BuyCoinPack()
    {
        // Without a product, or with one that has no name, a press does nothing.
        if (_commerceProduct is { Name: { } name })
        {
            Locator.Get<Ledger>().Buy(name, PurchaseReason.BuyCoinPack);
        }
    }
}
