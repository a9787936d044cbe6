/*
 * Follows an invitation from one server to another, with one running game at a time. Start
 * replaces the host by a new one for the given Machine, whose folder and server live on, so a
 * player can leave a machine and return to it. When the game asks to begin again, Follow waits for
 * that and calls Start for the same machine. ServerChoice then decides from the machine's folder
 * which deployment is used.
 */
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;
using Worbix.Server;

namespace Worbix.Tests.Lobby;

/// <summary>Two machines, each with a game and a server of its own. Bert follows Anna's invitation.</summary>
public sealed class VisitTests() : GameTest(host: null)
{
    /// <summary>
    /// DeploymentSettings.Current is static and Start overwrites it, so the value from before the
    /// test is kept here and put back in Dispose.
    /// </summary>
    private readonly DeploymentSettings _before = DeploymentSettings.Current;
    private readonly Machine _anna = new();
    private readonly Machine _bert = new();

    public override void Dispose()
    {
        base.Dispose();
        _anna.Dispose();
        _bert.Dispose();
        DeploymentSettings.Current = _before;
    }

    [Fact]
    public void A_friend_comes_by_the_link_alone_and_goes_home_and_back()
    {
        Start(_bert);
        BeginAsGuest();
        // The id and name on Bert's own server are noted, to be compared after he has come home.
        var atHome = (Backend.Player.GetUserId(), Backend.Player.corePlayerData.GetUsername());
        Start(_anna);
        BeginAsGuest();
        var (anna, link) = (Backend.Player.corePlayerData.GetUsername()!, Wait(ShareTheLoveMethods.Instance.RequestCreateAdjustShareLink()).Link!);

        Start(_bert);
        // The link is the one thing that passes from Anna's machine to Bert's. It must therefore
        // be enough to lead his game to her server.
        Visits.Open("worbix:" + link);
        Press("Play");
        Follow(_bert);
        BeginAsGuest();
        Press("Continue", "Continue", "Continue", "Let's play", "Keep it");
        Wait(() => Shows(anna));
        var onVisit = (Backend.Player.GetUserId(), Backend.Player.corePlayerData.GetUsername());

        Locator.Get<InstantiatedViews>().OpenViewOnClick("SettingsAccountView");
        Press("Back to my own games");
        Follow(_bert);
        WaitForHome();
        Assert.Equal(atHome, (Backend.Player.GetUserId(), Backend.Player.corePlayerData.GetUsername()));

        Locator.Get<InstantiatedViews>().OpenViewOnClick("SettingsAccountView");
        Press("Play at 127.0.0.1");
        Follow(_bert);
        WaitForHome();
        // The same guest account as on the first visit must be found again, not a new one.
        Assert.Equal(onVisit, (Backend.Player.GetUserId(), Backend.Player.corePlayerData.GetUsername()));
    }

    private void BeginAsGuest()
    {
        Press("Play as guest", "OK");
        WaitForHome();
    }

    private void WaitForHome()
    {
        Wait(() => Host.Scenes.Active.Name == MainScene.Name);
        Host.Advance(1);
    }

    /// <summary>The game begins anew by itself.</summary>
    private void Follow(Machine machine)
    {
        // The wait must come first, because Start disposes the host that is being asked.
        Wait(() => Host.StartsAgain);
        Start(machine);
    }

    private void Start(Machine machine)
    {
        Host?.Dispose();
        Host = new HeadlessHost();
        // Enter returns null when the folder holds no other choice, and the machine's own server
        // is used then.
        DeploymentSettings.Current = ServerChoice.Enter(machine.Folder) ?? machine.Deployment;
        // An inviter is handed over before the intro scene loads, so the invitation is already
        // waiting when the home screen comes.
        if (ServerChoice.Inviter is { } inviter)
        {
            MainViewController.OpenInvitation(inviter);
        }
        Host.Scenes.Register(IntroScene.Name, IntroScene.Build);
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(IntroScene.Name);
    }

    private sealed class Machine : IDisposable
    {
        private readonly WorbixServer _server;

        public Machine()
        {
            // Folder and Deployment are set by their initializers before this body runs. Task.Run
            // starts the server on a pool thread, so that blocking here can't hold up its
            // continuations. The address is known after the start and is written to Deployment
            // then.
            _server = Task.Run(() => WorbixServer.StartAsync(new WorbixServerOptions { DataFolder = Path.Combine(Folder, "server"), Deployment = Deployment }))
                .GetAwaiter().GetResult();
            Deployment.Address = _server.Address;
        }

        public string Folder { get; } = Directory.CreateTempSubdirectory("worbix-visit-").FullName;

        public DeploymentSettings Deployment { get; } = new();

        public void Dispose()
        {
            // The server has to be down before its data folder, which lies inside Folder, is
            // deleted.
            Task.Run(async () => await _server.DisposeAsync()).GetAwaiter().GetResult();
            Directory.Delete(Folder, recursive: true);
        }
    }
}
