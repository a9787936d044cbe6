using Worbix.Look;
using Worbix.Ui;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Shop;

/// <summary>Everything that coins and money buy.</summary>
public sealed class ShopView : ViewBase
{
    public ShopView() => this.Fill().With(Screen(
        EmptyState("SHH", Localize("SHOP_CLOSED_TITLE"), Localize("SHOP_CLOSED_NOTE")).AlongTop(208, 720)));
}
