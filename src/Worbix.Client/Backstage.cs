using Worbix.Client.Notifications;
using Worbix.Client.Rooms;

namespace Worbix.Client;

/// <summary>The game without its screens. The scenes put theirs in front of it; tests and tools can do without any.</summary>
public static class Backstage
{
    /// <summary>The way to the server, from the first scene to the end of the program.</summary>
    /// <param name="scene">Any: what is opened here outlives it.</param>
    /// <param name="modules">Those that the game doesn't bring along.</param>
    public static Skylance Open(Scene scene, params SkylanceMethods[] modules)
    {
        LocalizationManager.Init();
        var server = new Skylance();
        server.AdditionalMethods.AddRange(modules);
        scene.Add(server);
        scene.Add(new WallClockWatch());
        scene.Add(new ApplicationStatistics());
        return server;
    }

    /// <summary>What serves the player from his login to the logout, in the order in which one needs the other.</summary>
    /// <param name="place">Ends with the logout.</param>
    /// <param name="offerMore">Shows the shop to a player who lacks a currency.</param>
    /// <param name="payInStore">Takes real money for a product, and tells whether the player has paid.</param>
    /// <param name="explain">Tells the player what has become of a purchase.</param>
    public static void Serve(
        SceneObject place, Action<CurrencyId>? offerMore = null, Func<ProductData, Task<bool>>? payInStore = null,
        Action<PurchaseNews, Func<bool>>? explain = null)
    {
        place.Add<SoundPlayer>();
        place.Add<PingTrackingTicker>();
        place.Add<SimpleBlackList>();
        place.Add<NowProviderDefaultImplementation>();
        place.Add(new PurchaseAssistant { OfferMore = offerMore, PayInStore = payInStore });
        place.Add(new Ledger { Explain = explain });
        place.Add<EventBackendBehaviour>();
        place.Add<CrashlyticsInit>();
        place.Add<FirebaseMessaging>();
        place.Add<PushNotifications>();
    }
}
