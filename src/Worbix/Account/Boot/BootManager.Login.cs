using Worbix.Help;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>The login. If this device has stored the player's account, no name and password are needed.</summary>
public sealed partial class BootManager
{
    /// <summary>The message for players whose login has ended, such as after a new password on another device.</summary>
    internal const string LoginEnded = "LOGIN_ENDED";

    private const string AccountDeleted = "ACCOUNT_DELETED";

    private bool _isTellingNoConnection;

    /// <summary>The message for players whose account the server no longer has.</summary>
    internal static string AccountGone => Backend.Player.corePlayerData.IsRemovalRequested() ? AccountDeleted : "SERVER_FORGOT_ACCOUNT";

    /// <summary>The message for players when no server lets them in.</summary>
    internal static string WhyNoConnection => ServerChoice.IsAway && ServerState.Trouble is null
        ? $"{Localize("VISIT_NO_ANSWER", ServerChoice.Friend)} {Localize("VISIT_NEW_LINK")}"
        : Localize(ServerState.Trouble ?? "Clavor requires an internet connection to be able to run. Please check that you have working 3G or WiFi");

    /// <summary>True once the server has sent everything that the game needs before it opens.</summary>
    private bool HasAnswers => (_bootState & ReadyForConsent) == ReadyForConsent;

    public void AutoLogin()
    {
        Entrance.Begin();
        Enter(Backend.Player.AutoLogin);
    }

    public void GoToLogin() => GoToLogin(null);

    /// <param name="message">The key of a message for the player. If there is trouble with the server, that is shown instead.</param>
    /// <param name="tellsTrouble">Whether to show trouble with the server. False if the player knows it already, or is leaving that server.</param>
    private void GoToLogin(string? message, bool tellsTrouble = true)
    {
        if (!LoginViewController.IsInUse)
        {
            LoginViewController.Open();
        }
        if ((ServerState.HasLostItsData ? "SERVER_DATA_DAMAGED" : tellsTrouble ? ServerState.Trouble ?? message : null) is { } text)
        {
            ServerState.HasLostItsData = false;
            RectViewController.ShowMessage(App.ProductName, Localize(text));
        }
    }

    /// <summary>Opens the game, if only advertisements are missing. Otherwise, the login ends, and the title screen opens.</summary>
    internal void StopWaiting()
    {
        if (HasAnswers)
        {
            OpenWithoutAds();
        }
        else
        {
            GoToLogin();
        }
    }

    /// <summary>Called when a login has succeeded or failed.</summary>
    public void OnLogin(SessionUser? user, Error? error)
    {
        if (error is null)
        {
            return;
        }
        // A refused login doesn't mean that the account is gone: its name or its password may have changed. So the player can choose an account
        // again.
        var reason = (error as ServerError)?.ServerMessage switch
        {
            ServerError.UNKOWN_USERNAME => AccountGone,
            ServerError.WRONG_PASSWORD => LoginEnded,
            ServerError.TOO_MANY_ATTEMPTS => "Too many attempts",
            _ => null,
        };
        if (reason is null)
        {
            TellNoConnection();
        }
        else
        {
            ChooseAccount((reason, Backend.Player.GetUserId())).LogFailure();
        }
    }

    private void Enter(Func<Task<SessionUser>> login) => Entrance.Enter(login, OnLogin).LogFailure();

    /// <summary>Makes a new account, unless the player chooses an account that was made on this device before.</summary>
    internal async Task MakeAccount(Action make)
    {
        var attempt = Entrance.Attempt;
        Entrance.Wait();
        try
        {
            // The device may have accounts that weren't offered to the player yet, because the server was out of reach at the start, or because
            // the answer to a registration was lost.
            if (!await OfferAccounts(Entrance.Leave, make))
            {
                make();
            }
        }
        catch (SkylanceRequestException exception)
        {
            if (attempt.IsAwaited)
            {
                Entrance.Leave();
                LoginViewController.TellRefusal(exception.Error);
            }
        }
    }

    /// <summary>Offers the accounts that were made on this device. They need no password.</summary>
    /// <param name="cancelled">Called if the player closes the question without a choice.</param>
    /// <param name="makeAnother">Called if the player chooses a new account. If null, no new account is offered.</param>
    /// <param name="loggedOut">Who was logged out, and why. The player sees the reason if this account is missing from the offered ones.</param>
    /// <returns>False if there are no accounts to offer.</returns>
    private async Task<bool> OfferAccounts(Action cancelled, Action? makeAnother = null, (string Reason, long Player)? loggedOut = null)
    {
        var attempt = Entrance.Attempt;
        var accounts = await Backend.Player.RequestDeviceLoginMultiple();
        if (!attempt.IsAwaited)
        {
            return true;
        }
        if (accounts is [])
        {
            return false;
        }
        var names = accounts.ConvertAll(static account => account.user!.username!);
        Entrance.Ask();
        if (loggedOut is var (reason, player) && !accounts.Exists(account => account.user!.userId == player))
        {
            RectViewController.ShowMessage(App.ProductName, Localize(reason));
        }
        ChoicePopup.Ask(
            Localize("DEVICE_LOGIN_PREVIOUSLY_LOGGED_IN_WITH"),
            Localize("DEVICE_LOGIN_CHOOSE"),
            makeAnother is null ? [.. names] : [.. names, Localize("LOGIN_CREATE_ACCOUNT_BUTTON")],
            Localize("Cancel"),
            index =>
            {
                if (index < accounts.Count)
                {
                    Enter(() => LogIn(accounts[index].user!));
                }
                else
                {
                    makeAnother!();
                }
            },
            cancelled);
        return true;
    }

    private void ShowWaiting() =>
        Object.GetInChildren<Loading>(includeInactive: true)!.SetActive(Entrance.Attempt.State == LoginState.Waiting);

    /// <param name="loggedOut">The player whom the server has logged out, and the reason. Null if it has logged nobody out.</param>
    private async Task ChooseAccount((string Reason, long Player)? loggedOut = null)
    {
        if (loggedOut is (AccountDeleted, var player))
        {
            Skylance.Instance!.Forget(player);
            new KeptRounds().Forget(player);
            SettingsAccountController.DeletePreferences();
        }
        Entrance.Begin();
        var attempt = Entrance.Attempt;
        try
        {
            if (!await OfferAccounts(GoToLogin, loggedOut: loggedOut))
            {
                GoToLogin(loggedOut?.Reason);
                // The first start after a change of the server makes an account at once, for players who already have an account on the other server.
                // Later starts wait on the title screen, because players who have refused the terms may want to go back with its button. After a logout,
                // the first start waits there, too: the player may have an account that was made on another device.
                if (ServerChoice.HasJustArrived && !ServerChoice.Folder.IsLoggedOut && loggedOut is null
                    && (ServerChoice.EarlierName is not null || TovCenter.TermsOfService.HasBeenAccepted))
                {
                    LoginViewController.RegisterUser();
                }
            }
        }
        catch (SkylanceRequestException)
        {
            if (!attempt.IsAwaited)
            {
                return;
            }
            if (ServerChoice.IsAway && loggedOut is null)
            {
                TellNoConnection();
            }
            else
            {
                GoToLogin(loggedOut?.Reason);
            }
        }
    }

    private static async Task<SessionUser> LogIn(SessionUser user)
    {
        await Backend.Player.RequestLogin(user);
        return user;
    }

    internal void StopTellingNoConnection()
    {
        if (_isTellingNoConnection)
        {
            AlertViewManager.Instance!.DismissCurrentAlert();
        }
    }

    private void TellNoConnection()
    {
        if (Visits.IsAwaited)
        {
            GoToLogin(null, tellsTrouble: false);
            return;
        }
        var isRetried = false;
        Action retry = () => isRetried = true;
        _isTellingNoConnection = true;
        Entrance.Ask();
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            bodyText = WhyNoConnection,
            confirmButtonText = Localize(ServerChoice.IsAway ? "VISIT_END" : "RETRY_BUTTON"),
            cancelButtonText = Localize(ServerChoice.IsAway ? "RETRY_BUTTON" : "Cancel"),
            OnConfirm = ServerChoice.IsAway ? Visits.GoBack : retry,
            OnCancel = ServerChoice.IsAway ? retry : null,
            OnHidden = () =>
            {
                _isTellingNoConnection = false;
                if (HasAnswers)
                {
                    Entrance.Wait();
                }
                else if (isRetried && Backend.Player.CanAutologin())
                {
                    Enter(Entrance.Attempt.Login);
                }
                else if (isRetried)
                {
                    ChooseAccount().LogFailure();
                }
                else
                {
                    GoToLogin(null, tellsTrouble: false);
                }
            },
        });
    }
}
