using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Worbix.Events;
using Worbix.Scenes;

namespace Worbix.Gallery;

/// <summary>Sample data for pictures of the shop: the server's products and settings, and some money.</summary>
internal static class SampleShop
{
    /// <summary>Opens the main scene, and calls <paramref name="show"/> a little later.</summary>
    public static Component Stage(Action<Component> show, float delay = 0.1f)
    {
        LocalizationManager.Init();
        OfflineServices.Start();
        Fill();
        var stage = MainScene.Stage();
        stage.Invoke(() => show(stage), delay);
        return stage;
    }

    /// <param name="change">Changes the server's settings for the sample.</param>
    public static void Fill(Action<JObject>? change = null)
    {
        var assets = Path.Combine(AppContext.BaseDirectory, "assets", "Server");
        var commerce = Backend.Commerce;
        var products = Json.Read<Dictionary<string, List<CommerceProduct>>>(File.ReadAllText(Path.Combine(assets, "products.json")))!;
        commerce.CommerceData.Set(new CommerceDetails { products = [.. products.Values.SelectMany(static group => group)] });
        commerce.PopulateIAPProductsList(commerce.CommerceData.GetOrCreateNew());
        commerce.GetPersistedWalletData(CurrencyId.Coin)!.SetAmount(2450);
        commerce.GetPersistedWalletData(CurrencyId.Chips)!.SetAmount(12);
        commerce.GetPersistedWalletData(CurrencyId.IAP)!.Set(new CommerceWallet
        {
            amount = 2, currency = (int)CurrencyId.IAP, autoRefillTimestamp = WallClock.Source.GetUtcNow().AddDays(4).ToUnixTimeMilliseconds(),
        });
        // Without this item, the game would order it at the start. During that order, nothing else could be bought.
        commerce.InventoryData.AddOne(new Item { name = TournamentInfoController.k_TournamentRewardsProductName });
        ((IObserver<List<CommerceProduct>>)commerce.OnIapProductsLoaded).OnNext(commerce.IAPProducts);

        var settings = Json.Read<JObject>(File.ReadAllText(Path.Combine(assets, "settings.json")))!;
        settings.Merge(Json.Read<JObject>(File.ReadAllText(Path.Combine(assets, "Showcase", "settings.json"))));
        change?.Invoke(settings);
        Backend.Settings.Receive(new RemoteSettings
        {
            timestamp = Backend.Settings.TimeStamp,
            properties =
            [
                .. settings["properties"]!.Values<JProperty>().SelectMany(static group => ((JObject)group!.Value).Properties())
                    .Select(static property => new SettingProperty { key = property.Name, value = property.Value.ToString(Formatting.None) }),
            ],
        });
    }
}
