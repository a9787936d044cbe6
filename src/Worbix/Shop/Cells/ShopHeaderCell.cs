namespace Worbix.Shop;

/// <summary>The heading of a part of the shop. It is 108 units high.</summary>
public sealed class ShopHeaderCell : BehaviourBase
{
    private readonly Section _titleText = Section("");

    public ShopHeaderCell() => this.Sized(height: 108).With(_titleText.AlongBottom(52, 16));

    /// <param name="title">The localized text.</param>
    /// <param name="isOffer">Whether the products below are only offered for a while.</param>
    public ShopHeaderCell Initialize(string title, bool isOffer)
    {
        _titleText.Text = title.InCapitals();
        _titleText.Colour = isOffer ? Palette.Gold : Palette.Text2;
        return this;
    }
}
