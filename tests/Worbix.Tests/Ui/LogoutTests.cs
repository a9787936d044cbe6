using Worbix.Client;
using Worbix.Engine;
using Worbix.Scenes;
using Worbix.Ui;

namespace Worbix.Tests.Ui;

public sealed class LogoutTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_second_login_finds_everything_as_new()
    {
        _host.Scenes.Register(IntroScene.Name, IntroScene.Build);
        _host.Scenes.Register(MainScene.Name, MainScene.Build);
        for (var login = 1; login <= 2; login++)
        {
            Load(IntroScene.Name);
            Load(MainScene.Name);
            RectViewController.ShowConnectionErrorPopup();
            _host.Advance(0.5f);

            Assert.True(AlertViewManager.Instance!.IsShowingAlert);
            Assert.Same(HeaderController.Instance, Assert.Single(_host.Scenes.FindAll<HeaderController>(includeInactive: true)));
            Assert.Single(_host.Scenes.FindAll<AlertViewManager>());
            Assert.NotEmpty(_host.Scenes.Find<ViewNavigationManager>()!.ViewControllerStack);

            SignalBroker.Default.Publish(new Signals.OnUserLogOut());
            SignalBroker.Default.Clear();
            Assert.Empty(_host.Scenes.FindAll<ViewNavigationManager>());
        }
    }

    private void Load(string scene)
    {
        _host.Scenes.Load(scene);
        _host.Advance(0.2f);
    }
}
