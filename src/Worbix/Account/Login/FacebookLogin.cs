using Worbix.Lobby;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Logs the player in with their account in the social network. New players get their name from there.</summary>
public sealed class FacebookLogin : BehaviourBase
{
    private const string NamelessName = "WorbixMaster";

    private static FacebookIntegration Network => FacebookIntegration.Instance!;

    private LoginViewController Title => field ??= Get<LoginViewController>()!;

    private Entrance Entrance => Title.Entrance;

    /// <summary>The player must accept the terms of service first, because this login may make a new account.</summary>
    public void LoginWithFacebookClicked() => Title.AfterTerms(
        () =>
        {
            // Hides the busy sign while the social network asks the player to log in.
            Entrance.Ask();
            Network.Login(OnFacebookLoggedIn);
        },
        isSocial: true);

    public void OnFacebookLoggedIn(bool success)
    {
        if (success && Outside.SocialNetwork.Account is { } account)
        {
            Entrance.Enter(() => Backend.Player.LoginWithFacebook(account.UserId, account.AccessToken), LoggedInSkylanceCallback).LogFailure();
        }
        else
        {
            Entrance.Leave();
        }
    }

    public void LoggedInSkylanceCallback(SessionUser? user, Error? error)
    {
        if (error is null)
        {
            Network.userDontHaveUsername = false;
        }
        else if (error is ServerError { ServerMessage: ServerError.UNKOWN_USERNAME })
        {
            if (Network.Profile.Count > 0)
            {
                SetUsernameFromFBName();
            }
            else
            {
                Network.userDontHaveUsername = true;
                Entrance.Wait();
            }
        }
        else if (NameSuggestions.Of(error) is not [])
        {
            SelectUsernameFromSuggestions(error);
        }
        else
        {
            RectViewController.ShowConnectionErrorPopup();
        }
    }

    public void RegisterFacebookUserSkylanceCallback(SessionUser? user, Error? error) => LoggedInSkylanceCallback(user, error);

    /// <summary>Makes an account in the game. Its name comes from the player's profile in the social network.</summary>
    public void SetUsernameFromFBName() => Locator.Get<BootManager>()
        .MakeAccount(() => RegisterUserNameToFacebook(NameFrom(Network.Profile.GetValueOrDefault("name"))))
        .LogFailure();

    public void SelectUsernameFromSuggestions(Error error) =>
        RegisterUserNameToFacebook(NameSuggestions.Of(error)[0]);

    public void RegisterUserNameToFacebook(string userName) =>
        Entrance.Enter(() => Register(userName), RegisterFacebookUserSkylanceCallback).LogFailure();

    /// <summary>The first word of the name. A name that begins with a space isn't split.</summary>
    internal static string NameFrom(string? socialName) => socialName switch
    {
        null or "" => NamelessName,
        _ when socialName.IndexOf(' ') is > 0 and var blank => socialName[..blank],
        _ => socialName,
    };

    /// <summary>The registration opens no session, so a login follows.</summary>
    private static async Task<SessionUser> Register(string userName)
    {
        var account = Outside.SocialNetwork.Account!;
        await Backend.Player.RegisterUsernameToFacebook(userName, account.UserId, account.AccessToken);
        return await Backend.Player.LoginWithFacebook(account.UserId, account.AccessToken);
    }
}
