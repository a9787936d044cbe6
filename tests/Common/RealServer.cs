using Worbix.Scenes;
using Worbix.Shop;

namespace Worbix.Tests;

/// <summary>A game with a real server, for tests in which the player has an account.</summary>
public abstract class RealServer : GameAndServer
{
    protected Skylance Skylance { get; private set; } = null!;

    /// <summary>Registers a guest, and spends the 30 chips that every new player gets. So tests can count chips from 0.</summary>
    protected long RegisterGuest()
    {
        var player = Wait(Backend.Player.RegisterUser(null, "secret", null, "Guest")).userId;
        Wait(() => Backend.Commerce.CommerceData.HasProducts && Backend.Commerce.WalletDatas.TrueForAll(static wallet => wallet.IsSet()));
        Wait(Buy("SpendOneChip", 30, CurrencyId.Chips));
        return player;
    }

    /// <summary>Gives the player the play money of this many weeks. For this, the server's clock is put ahead for a moment.</summary>
    protected void SavePlayMoney(int weeks)
    {
        var now = Clock.Ahead;
        Clock.Ahead += TimeSpan.FromDays(7 * weeks);
        Wait(Backend.Commerce.RequestGetBalance(CurrencyId.IAP));
        Clock.Ahead = now;
    }

    protected Task Buy(string product, int count = 1, CurrencyId currency = CurrencyId.Coin) => Backend.Commerce.RequestPurchaseProduct2(
        Backend.Commerce.CommerceData.GetProduct(product)!, currency, count);

    public override void StartProgram()
    {
        base.StartProgram();
        if (IsShowcase)
        {
            Showcase.Open();
        }
    }

    /// <summary>Ends the program if it is running, and starts it again on the same device.</summary>
    /// <param name="modules">Modules that the game itself doesn't use.</param>
    protected void StartGame(params SkylanceMethods[] modules)
    {
        StartProgram();
        Skylance = Backstage.Open(Host.Scenes.Active, modules);
        Host.Frame();
        if (Backend.Player.CanAutologin())
        {
            _ = Backend.Player.AutoLogin();
        }
    }

    /// <summary>Creates the objects that work in the background after the login. They need no screen.</summary>
    protected SceneObject Serve(Action<PurchaseNews>? explain = null)
    {
        var place = new SceneObject("Backstage");
        Backstage.Serve(place, ModalNavigationController.OfferMore, WorbixIAPManager.Pay, (news, _) => explain?.Invoke(news));
        Host.Scenes.Active.Add(place);
        return place;
    }

    /// <summary>
    /// Opens the home screen. The screen shows the state that the server stores for the player, and the events in its settings. So this first waits for
    /// both, as a login does.
    /// </summary>
    protected void OpenMainScene()
    {
        var isKnown = false;
        using var state = Backend.States.PrivateUserStateCompletable.Subscribe(_ => isKnown = true);
        Wait(() => isKnown && Backend.Settings.TimeStamp > 0);
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(MainScene.Name);
    }
}
