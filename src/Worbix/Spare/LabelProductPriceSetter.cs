/*
 * When the object starts, writes the product's first listed price into the label as a currency
 * sprite and an amount; without a product or a price, the text stays as it was.
 */
namespace Worbix.Spare;

/// <summary>Shows on this object's label what a round costs.</summary>
public sealed class LabelProductPriceSetter : BehaviourBase
{
    public required string m_ProductName { get; init; }

    protected override void OnStarted()
    {
        if (Backend.Commerce.GetProductWithName(m_ProductName)?.Prices is [var price, ..])
        {
            Get<RichLabel>()!.Text = Localize(
                "TOURNAMENT_PLAY_FOR_BUTTON", $"<sprite=\"inline_spritesheet\" name=\"{(int)price.CurrencyId}\">   {price.Amount}");
        }
    }
}
