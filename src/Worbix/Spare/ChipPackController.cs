/*
 * Lays out one list row with an icon, two lines of text and a buy button on a shared card
 * background. The owner fills it through SetProductInfo and calls SetAsBottom for the row that
 * closes the list. Purchases are left to the button, whose event is passed on.
 */
using Worbix.Shop;

namespace Worbix.Spare;

/// <summary>A pack of chips in a list. Players can buy as many as they like.</summary>
public sealed class ChipPackController : BehaviourBase
{
    private const float HeightNormalCell = 120;
    private const float HeightBottomCell = 140;

    private readonly SharedCard _background = new();
    private readonly PlainLabel _amountText = Name();
    private readonly PlainLabel _descriptionText = Note();
    private readonly Picture _iconImage = new() { KeepsAspect = true };
    private readonly BuyButtonController _buyButton = new();

    public ChipPackController()
    {
        var texts = Column(0, _amountText.Sized(height: 52), _descriptionText.Sized(height: 40));
        texts.Alignment = Alignment.Left;
        var row = Row(Metrics.Gap, _iconImage.Sized(92, 92), texts.Grow(), _buyButton.Sized(240, 92));
        (row.Padding, row.StretchesAcross) = (new Insets(Metrics.CardPadding, 0), false);
        this.With(_background.With(row.Fill()).Fill());
        // A new row starts as a middle one, so only the last row needs another call.
        SetAsNormal();
    }

    /// <summary>
    /// Handlers are attached to the button itself, so this class keeps no list of its own.
    /// </summary>
    public event Action<ProductData> productPurchased
    {
        add => _buyButton.OnProductPurchased += value;
        remove => _buyButton.OnProductPurchased -= value;
    }

    public void SetProductInfo(ProductData product, string amount, string description, Sprite icon)
    {
        (_amountText.Text, _descriptionText.Text, _iconImage.Sprite) = (amount, description, icon);
        _buyButton.SetToProduct(product, available: true, canBuyMultiple: true);
    }

    public void SetAsNormal() => Place(CardPart.Middle, HeightNormalCell);

    public void SetAsBottom() => Place(CardPart.Last, HeightBottomCell);

    /// <summary>
    /// Sets the card part and the height together, so that they can't disagree. Calling it again
    /// moves a row between both forms.
    /// </summary>
    private void Place(CardPart part, float height)
    {
        _background.Part = part;
        this.Sized(height: height);
    }
}
