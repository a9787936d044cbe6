/*
 * Starts the whole program against the real server and clicks through the login, once for a new
 * player who comes back and once with the server gone. StartGame can be called again within a
 * test: it stands for the next launch, with what the earlier one stored still there.
 */
using Worbix.Engine;
using Worbix.Look;
using Worbix.Services;
using Worbix.Tests.Backend;
using Worbix.Ui;

namespace Worbix.Tests.Account;

/// <summary>From the start of the program into the game, with the mouse and the real server.</summary>
public sealed class BootTests : RealServer
{
    [Fact]
    public void A_new_player_is_in_the_game_after_two_presses_and_next_time_after_none()
    {
        StartServer();
        StartGame();
        Press("Play as guest");
        Press("I agree");
        WaitForMainScene();
        var guest = UserMethodsExtended.Instance.GetUserId();
        Assert.NotEqual(0, guest);
        Assert.True(ViewNavigationManager.FirstTimeUser);

        StartGame();
        WaitForMainScene();
        // The same guest on the second launch, without a press, shows that the login was
        // remembered.
        Assert.Equal((guest, 2), (UserMethodsExtended.Instance.GetUserId(), UserMethodsExtended.Instance.LaunchCount));
        Assert.Single(Host.Scenes.FindAll<Ads.AdsManager>());
    }

    [Fact]
    public void Without_a_server_the_player_is_told_and_can_try_again()
    {
        StartServer();
        StartGame();
        Press("Play as guest");
        Press("I agree");
        WaitForMainScene();
        // Kept so that the server can come back at the same address, the one the game goes on
        // asking.
        var address = new Uri(Server.Address).GetLeftPart(UriPartial.Authority);
        StopServer();

        StartGame();
        Press("Try again");
        // The button has to vanish and return, which proves that this attempt was made and failed.
        // Waiting only for its return would be satisfied by the old button.
        Wait(() => Find("Try again") is null);
        Wait(() => Find("Try again") is not null);
        StartServer(address);
        Press("Try again");
        WaitForMainScene();
    }

    private void WaitForMainScene() => Wait(() => Host.Scenes.Active.Name == MainScene.Name);

    private void Press(string text)
    {
        Wait(() => Find(text) is not null);
        Host.Advance(0.6f);
        // Looked up again, because the screen may have changed during the 0.6 seconds.
        Host.Click(Find(text)!);
    }

    private Button? Find(string text) => Host.Scenes.FindAll<ButtonFace>().FirstOrDefault(face => face.Text == text)?.Get<Button>();

    private void StartGame()
    {
        StartProgram();
        Host.Scenes.Register(IntroScene.Name, IntroScene.Build);
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(IntroScene.Name);
    }
}
