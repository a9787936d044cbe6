using Worbix.Scenes;

namespace Worbix.Tests.Account;

/// <summary>The whole game, beginning with its title screen, and a server. The tests use it like a person at the machine.</summary>
public abstract class TitleTest : RealServer
{
    protected const string AdvertisingQuestion = "It is your choice";

    protected void StartAsGuest()
    {
        StartServer();
        StartGame();
        Wait(() => Shows("Play as guest"));
        Host.Advance(1);
        Host.Keyboard.Press(Key.Enter);
        Host.Keyboard.Release(Key.Enter);
        Press("OK");
        WaitForMainScene();
    }

    protected void LogOut()
    {
        Host.Advance(0.5f);
        Locator.Get<InstantiatedViews>().OpenViewOnClick("SettingsAccountView");
        Press("Log out");
        if (Outside.SendsEmail)
        {
            // The game first asks for an email address. This popup has a "Log out" button, too.
            Press("Log out");
        }
    }

    /// <summary>Waits for the home screen. In the showcase, this first answers the question about advertising.</summary>
    protected void WaitForMainScene() => Wait(() =>
    {
        if (IsShowcase && Shows(AdvertisingQuestion))
        {
            Press("OK");
        }
        return Host.Scenes.Active.Name == MainScene.Name;
    });

    protected void Fill(string placeholder, string text)
    {
        var field = Host.Scenes.FindAll<TextField>().Last(field => field.Placeholder == placeholder);
        Host.Click(field);
        field.Text = "";
        Host.Keyboard.Type(text);
        Host.Frame();
    }

    protected void StartGame(bool onSecondDevice = false)
    {
        StartProgram();
        if (onSecondDevice)
        {
            App.DataPath += "2";
        }
        Host.Scenes.Register(IntroScene.Name, IntroScene.Build);
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(IntroScene.Name);
    }
}
