using Worbix.Shop;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Spare;

/// <summary>A pack of chips in a list. Players can buy as many as they like.</summary>
public sealed class ChipPackController : BehaviourBase
{
    private const float heightNormalCell = 120;
    private const float heightBottomCell = 140;

    private readonly SharedCard _background = new();
    private readonly PlainLabel amountText = Name();
    private readonly PlainLabel descriptionText = Note();
    private readonly Picture iconImage = new() { KeepsAspect = true };
    private readonly BuyButtonController buyButton = new();

    public ChipPackController()
    {
        var texts = Column(0, amountText.Sized(height: 52), descriptionText.Sized(height: 40));
        texts.Alignment = Alignment.Left;
        var row = Row(Metrics.Gap, iconImage.Sized(92, 92), texts.Grow(), buyButton.Sized(240, 92));
        (row.Padding, row.StretchesAcross) = (new Insets(Metrics.CardPadding, 0), false);
        this.With(_background.With(row.Fill()).Fill());
        SetAsNormal();
    }

    public event Action<ProductData> productPurchased
    {
        add => buyButton.OnProductPurchased += value;
        remove => buyButton.OnProductPurchased -= value;
    }

    public void SetProductInfo(ProductData product, string amount, string description, Sprite icon)
    {
        (amountText.Text, descriptionText.Text, iconImage.Sprite) = (amount, description, icon);
        buyButton.SetToProduct(product, available: true, canBuyMultiple: true);
    }

    public void SetAsNormal() => Place(CardPart.Middle, heightNormalCell);

    public void SetAsBottom() => Place(CardPart.Last, heightBottomCell);

    private void Place(CardPart part, float height)
    {
        _background.Part = part;
        this.Sized(height: height);
    }
}
