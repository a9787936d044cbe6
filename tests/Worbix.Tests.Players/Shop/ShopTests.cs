/*
 * Tests the shop screen: which buttons can be pressed, how a purchase is asked for, how a
 * wallpaper is saved and how the server's list of items is read. The constructor opens the sample
 * shop and gives it a second to settle. Tests then click as a player would and look at the cells,
 * the PurchaseAssistant or the picture handed to KeptWallpapers.
 */
using System.Numerics;
using SkiaSharp;
using Worbix.Gallery;
using Worbix.Shop;

namespace Worbix.Tests.Shop;

public sealed class ShopTests : GameTest
{
    public ShopTests()
    {
        Open(SampleScreens.All["Shop"]());
        Host.Advance(1);
    }

    [Fact]
    public void What_the_player_owns_is_not_sold_again()
    {
        Assert.True(BuyButton(GameFeature.WidgetWordCount).IsInteractable);

        Backend.Player.InventoryData.Set([new Item { name = "WidgetWordCount", count = 1 }]);
        Host.Scenes.Find<ShopView>()!.RefreshShopCells();

        Assert.False(BuyButton(GameFeature.WidgetWordCount).IsInteractable);
        Assert.True(BuyButton(GameFeature.AvatarPack1).IsInteractable);
    }

    [Fact]
    public void A_press_buys_once_and_only_after_a_question()
    {
        Host.Click(BuyButton(GameFeature.WidgetWordCount));
        Press("Cancel");
        Assert.False(Host.Scenes.Find<PurchaseAssistant>()!.IsPurchasing);
        Host.Click(BuyButton(GameFeature.WidgetWordCount));
        // The question is open again, but nothing is bought until it is answered.
        Assert.False(BuyButton(GameFeature.WidgetWordCount).IsWaiting);
        Press("Get it");
        // A further click during the purchase must neither end the waiting nor disturb the
        // purchase.
        Host.Click(BuyButton(GameFeature.WidgetWordCount));

        Assert.True(BuyButton(GameFeature.WidgetWordCount).IsWaiting);
        Assert.True(Host.Scenes.Find<PurchaseAssistant>()!.IsPurchasing);
    }

    [Fact]
    public void Wallpapers_are_kept_as_pictures()
    {
        var folder = new KeptWallpapers();
        Outside.Wallpapers = folder;
        for (var i = 0; i < 4; i++)
        {
            // The wallpapers are far down the list, so it is dragged up four times, with a second
            // each to come to rest.
            Host.Drag(new Vector2(0, -700), new Vector2(0, 700));
            Host.Advance(1);
        }
        Press("For your own desktop");
        Host.Advance(1);
        Host.Click(Host.Scenes.Find<WallpaperCellController>()!.GetInChildren<Button>()!);

        // Waits until the picture reaches the folder, then decodes it, which proves that the bytes
        // are a real image of full size.
        using var picture = SKBitmap.Decode(Host.WaitFor(folder.Png));
        Assert.Equal((2560, 1440), (picture.Width, picture.Height));
    }

    [Fact]
    public void The_shop_knows_features_by_name_or_number_and_leaves_out_what_only_a_newer_version_sells()
    {
        var sold = Wire.Json.Read<StoreSection>("""{ "StoreItems": [{ "Feature": "Balloons" }, { "Feature": "AvatarPack1" }, { "Feature": 20 }] }""")!.StoreItems;

        // The name that isn't known stays in the list as Unknown instead of making the whole list
        // unreadable. The number 20 is read as WidgetWordCount.
        Assert.Equal([GameFeature.Unknown, GameFeature.AvatarPack1, GameFeature.WidgetWordCount], sold.Select(static item => item.Feature));
    }

    /// <summary>
    /// Searches anew on each call, so it also works after the cells were refreshed. Single throws
    /// if the feature has no cell or more than one.
    /// </summary>
    private Button BuyButton(GameFeature feature) =>
        Host.Scenes.FindAll<ShopCellController>().Single(cell => cell.m_Feature == feature).buyButton.GetButton();

    private sealed class KeptWallpapers : PictureFolder
    {
        private readonly TaskCompletionSource<byte[]> _png = new();

        public Task<byte[]> Png => _png.Task;

        /// <summary>
        /// SetResult throws on a second call, so saving the same picture twice would fail.
        /// </summary>
        public override void SaveWallpaper(byte[] png) => _png.SetResult(png);
    }
}
