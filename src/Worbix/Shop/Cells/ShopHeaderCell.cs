using static Worbix.Look.Kit;

namespace Worbix.Shop;

/// <summary>Names a part of the shop. 108 high.</summary>
public sealed class ShopHeaderCell : BehaviourBase
{
    private readonly Section m_TitleText = Section("");

    public ShopHeaderCell() => this.Sized(height: 108).With(m_TitleText.AlongBottom(52, 16));

    /// <param name="title">The localized text.</param>
    /// <param name="isOffer">Not for ever.</param>
    public ShopHeaderCell Initialize(string title, bool isOffer)
    {
        m_TitleText.Text = title.InCapitals();
        m_TitleText.Colour = isOffer ? Palette.Gold : Palette.Text2;
        return this;
    }
}
