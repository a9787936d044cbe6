using Worbix.Client.Notifications;
using Worbix.Client.Rooms;

namespace Worbix.Client;

/// <summary>Creates the services that screens use: the connection to the server, and the services of a logged-in player.</summary>
public static class Backstage
{
    /// <summary>Opens the connection to the server. The connection stays open until the program ends.</summary>
    /// <param name="scene">Any scene. The connection stays open when this scene is closed.</param>
    /// <param name="modules">Modules in addition to the game's own.</param>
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

    /// <summary>Adds the services that a player needs from login to logout. Their order matters, because some services need earlier ones.</summary>
    /// <param name="place">The object that the services are added to. It is destroyed at the logout.</param>
    /// <param name="offerMore">Shows the shop to a player who lacks a currency.</param>
    /// <param name="payInStore">Lets the player pay for a product in the store. Returns true if they have paid.</param>
    /// <param name="explain">Shows the player a message about how a purchase has ended.</param>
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
