/*
 * Checks the buttons of the shop screen, which is opened on its own in a headless host. The tests
 * change the inventory or click, then look up the button of a feature anew and see whether it can
 * be pressed.
 */
using Worbix.Engine;
using Worbix.Look;
using Worbix.Services;
using Worbix.Shop;
using Worbix.Wire;

namespace Worbix.Tests.Shop;

public sealed class ShopTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public ShopTests()
    {
        _host.Scenes.Active.Add(new Layer()).With(Gallery.Screens["Shop"]());
        _host.Advance(1);
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void What_the_player_owns_is_not_sold_again()
    {
        Assert.True(BuyButton(GameFeature.WidgetWordCount).IsInteractable);

        UserMethodsExtended.Instance.InventoryData.Set([new Item { name = "WidgetWordCount", count = 1 }]);
        // The cells take in the changed inventory when they are refreshed.
        _host.Scenes.Find<ShopView>()!.RefreshShopCells();

        Assert.False(BuyButton(GameFeature.WidgetWordCount).IsInteractable);
        Assert.True(BuyButton(GameFeature.StatsPack1).IsInteractable);
    }

    [Fact]
    public void A_press_buys_once()
    {
        _host.Click(BuyButton(GameFeature.WidgetWordCount));
        _host.Click(BuyButton(GameFeature.WidgetWordCount));

        // The order is still running here, so it is the press itself that blocks the button, not
        // the product's being owned.
        Assert.False(BuyButton(GameFeature.WidgetWordCount).IsInteractable);
        Assert.True(_host.Scenes.Find<PurchaseAssistant>()!.IsPurchasing);
    }

    /// <summary>
    /// Single makes the test fail if a feature has no cell or more than one.
    /// </summary>
    private Button BuyButton(GameFeature feature) =>
        _host.Scenes.FindAll<ShopCellController>().Single(cell => cell.m_Feature == feature).buyButton.GetButton();
}
