/*
 * Plays two logins in one process, each from the intro scene through the main scene to a published
 * logout, to check that nothing of the first login disturbs the second.
 */
using Worbix.Scenes;

namespace Worbix.Tests.Ui;

public sealed class LogoutTests : GameTest
{
    [Fact]
    public void A_second_login_finds_everything_as_new()
    {
        Host.Scenes.Register(IntroScene.Name, IntroScene.Build);
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        for (var login = 1; login <= 2; login++)
        {
            Load(IntroScene.Name);
            Load(MainScene.Name);
            RectViewController.ShowConnectionErrorPopup();
            Host.Advance(0.5f);

            Assert.True(AlertViewManager.Instance!.IsShowingAlert);
            // Inactive objects count too, so a header that the first login left switched off fails
            // the second round as surely as a visible one.
            Assert.Same(HeaderController.Instance, Assert.Single(Host.Scenes.FindAll<HeaderController>(includeInactive: true)));
            Assert.Single(Host.Scenes.FindAll<AlertViewManager>());
            Assert.NotEmpty(Host.Scenes.Find<ViewNavigationManager>()!.ViewControllerStack);

            SignalBroker.Default.Publish(new Signals.OnUserLogOut());
            SignalBroker.Default.Clear();
            Assert.Empty(Host.Scenes.FindAll<ViewNavigationManager>());
        }
    }

    private void Load(string scene)
    {
        Host.Scenes.Load(scene);
        Host.Advance(0.2f);
    }
}
