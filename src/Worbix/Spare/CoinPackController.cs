using static Worbix.Look.Kit;

namespace Worbix.Spare;

/// <summary>A pack of coins, with its name and what is good about it. 288 × 446.</summary>
public sealed class CoinPackController : BehaviourBase
{
    private readonly Picture image = new() { KeepsAspect = true };
    private readonly PlainLabel amount = Heading();
    private readonly PlainLabel title = Name(alignment: Alignment.Centre);
    private readonly PlainLabel description = Note(alignment: Alignment.Centre);
    private readonly Button _buy;
    private PurchaseAssistant m_PurchaseAssistant = null!;
    private ProductData? m_CommerceProduct;

    public CoinPackController() => this.Sized(288, 446).With(Card(
        title.AlongTop(52, 20, margin: 12),
        image.AlongTop(130, 80, margin: 20),
        amount.AlongTop(64, 218, margin: 12),
        description.AlongTop(44, 282, margin: 12),
        _buy = Button("", BuyCoinPack).AlongBottom(88, 16, margin: 20)).Fill());

    public void CreateCoinPackMobile(string titleText, string descriptionText, string buttonString, Sprite sprite, ProductData product)
    {
        (title.Text, description.Text, image.Sprite, m_CommerceProduct) = (titleText, descriptionText, sprite, product);
        amount.Text = Numbers.Text(product.WalletData?.Amount ?? 0);
        _buy.Face.Text = buttonString;
    }

    public void BuyCoinPack()
    {
        if (m_CommerceProduct is { Name: { } name })
        {
            m_PurchaseAssistant.AddPurchaseOrder(name, PurchaseReason.BuyCoinPack, null, isLocalOnly: false).Purchase();
        }
    }

    protected override void OnCreated() => Locator.LocateFirst(out m_PurchaseAssistant);
}
