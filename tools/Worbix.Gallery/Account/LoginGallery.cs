/*
 * Shows the splash, the login screens and the demand for an update. The login entries differ only
 * in the action that they pass to Showing, which opens the login controller and then runs it.
 * Every entry initialises LocalizationManager before it builds a view.
 */
using Worbix.Account;
using Worbix.Help;
using Worbix.Scenes;

namespace Worbix.Gallery;

/// <summary>All screens that a player can see before the home screen.</summary>
internal static class LoginGallery
{
    [Gallery("Splash")]
    public static Component Splash()
    {
        LocalizationManager.Init();
        return BootManager.Splash();
    }

    [Gallery("Login")]
    public static Component Login() => Showing(static _ => { });

    [Gallery("Login, with an account")]
    public static Component Account() => Showing(static screen => screen.UsernameLogin());

    [Gallery("Login, forgotten password")]
    public static Component ForgottenPassword() => Showing(static screen => screen.ForgotPassword());

    [Gallery("Login, new account")]
    public static Component NewAccount() => Showing(static screen => screen.CreateAccount());

    [Gallery("Login, terms")]
    public static Component Terms() => Showing(static screen =>
    {
        // The centre is added to the scene first, so it is there when RegisterUser runs.
        Host.Current.Scenes.Active.Add(new TovCenter());
        screen.RegisterUser();
    });

    [Gallery("Update needed")]
    public static Component UpdateNeeded()
    {
        LocalizationManager.Init();
        var update = new ForceUpdate();
        update.CheckForceUpdate(new ForceUpdateSettings { androidVersion = "99.0", androidFreeStore = "https://example.com/" });
        return update;
    }

    private static Component Showing(Action<LoginViewController> act)
    {
        LocalizationManager.Init();
        // Leaves out the first of the intro views.
        var stage = new Stage([.. GameViews.Intro.Skip(1)]);
        stage.Invoke(() => Locator.Get<LoginViewController>().Open(), 0.1f);
        // Must come later than the call that opens the controller, hence 0.5 after 0.1.
        stage.Invoke(() => act(Locator.Get<LoginViewController>()), 0.5f);
        return stage;
    }
}
