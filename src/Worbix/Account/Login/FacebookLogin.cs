using Worbix.Lobby;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Logs the player in as whom the social network knows. Whoever is new gets a name from there.</summary>
public sealed class FacebookLogin : BehaviourBase
{
    private const string NamelessName = "WorbixMaster";

    private LoginViewController _loginViewController = null!;

    /// <summary>Somebody is about to come who may not be the one whom the device, or a login that broke off, has been about.</summary>
    internal bool IsInProgress { get; private set; }

    private static FacebookIntegration Network => FacebookIntegration.Instance!;

    protected override void OnCreated()
    {
        _loginViewController = Get<LoginViewController>()!;
        // Also when the player no longer wants to wait.
        Get<RectViewController>()!.OnWillShow += () => IsInProgress = false;
    }

    /// <summary>It may end in a new account, for which the terms of service must be accepted.</summary>
    public void LoginWithFacebookClicked() => LoginViewController.AfterTerms(LogIn);

    private void LogIn()
    {
        if (!IsInProgress)
        {
            IsInProgress = true;
            _loginViewController.DisableButtons();
            Network.Login(OnFacebookLoggedIn);
        }
    }

    public void OnFacebookLoggedIn(bool success)
    {
        // Only now does the game server have something to answer.
        _loginViewController.ShowMainButtons(false);
        if (success && Outside.SocialNetwork.Account is { } account)
        {
            Finish(Backend.Player.LoginWithFacebook(account.UserId, account.AccessToken), LoggedInSkylanceCallback).LogFailure(nameof(FacebookLogin));
        }
        else
        {
            End();
        }
    }

    public void LoggedInSkylanceCallback(SessionUser? user, Error? error)
    {
        if (error is null)
        {
            IsInProgress = false;
            Network.userDontHaveUsername = false;
            Network.FetchProfile();
            SignalBroker.Default.Publish(new Signals.OnUserLogIn());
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
            }
        }
        else if (NameSuggestions.Of(error) is not [])
        {
            SelectUsernameFromSuggestions(error);
        }
        else
        {
            End();
            RectViewController.ShowConnectionErrorPopup();
        }
    }

    public void RegisterFacebookUserSkylanceCallback(SessionUser? user, Error? error) => LoggedInSkylanceCallback(user, error);

    /// <summary>Nobody plays with this social account yet, though maybe somebody has played on this device without one.</summary>
    public void SetUsernameFromFBName()
    {
        End();
        Locator.Get<BootManager>()
            .MakeAccount(() => RegisterUserNameToFacebook(NameFrom(Network.Profile.GetValueOrDefault("name"))))
            .LogFailure(nameof(FacebookLogin));
    }

    public void SelectUsernameFromSuggestions(Error error) =>
        RegisterUserNameToFacebook(NameSuggestions.Of(error)[0]).LogFailure(nameof(FacebookLogin));

    public Task RegisterUserNameToFacebook(string userName) => Finish(Register(userName), RegisterFacebookUserSkylanceCallback);

    /// <summary>The first word, unless the name begins with a blank.</summary>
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

    private async Task Finish(Task<SessionUser> login, Action<SessionUser?, Error?> callback)
    {
        var isHere = _loginViewController.StayHere();
        SessionUser player;
        try
        {
            player = await login;
        }
        catch (SkylanceRequestException exception) when (isHere())
        {
            callback(null, exception.Error);
            return;
        }
        catch (OperationCanceledException)
        {
            // How it goes on is told by the login that has been begun since.
            IsInProgress = false;
            _loginViewController.EnableButtons();
            return;
        }
        callback(player, null);
    }

    private void End()
    {
        IsInProgress = false;
        _loginViewController.ShowMainButtons(true);
        _loginViewController.EnableButtons();
    }
}
