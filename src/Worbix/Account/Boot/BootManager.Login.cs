using Worbix.Lobby;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>The login: by itself where the device knows the player, else with a question.</summary>
public sealed partial class BootManager
{
    /// <summary>What the player reads when his login has ended, by a new password or with his account.</summary>
    internal const string LoginEnded = "LOGIN_ENDED";

    internal const string AccountGone = "SERVER_FORGOT_ACCOUNT";

    private bool _isTellingNoConnection;

    /// <summary>What a player reads whom no server lets in.</summary>
    internal static string WhyNoConnection => ServerChoice.IsAway && ServerState.Trouble is null
        ? string.Format(Localize("VISIT_NO_SERVER"), ServerChoice.FriendsServer)
        : Localize(ServerState.Trouble ?? "Clavor requires an internet connection to be able to run. Please check that you have working 3G or WiFi");

    /// <summary>What is tried again when the player wants that.</summary>
    private Func<Task<SessionUser>> _login = static () => Backend.Player.AutoLogin();

    /// <summary>Everything that the server has to tell before the game opens is here.</summary>
    private bool HasAnswers => (_bootState & ReadyForConsent) == ReadyForConsent;

    public void AutoLogin() => Login(Backend.Player.AutoLogin).LogFailure(nameof(BootManager));

    public void GoToLogin() => GoToLogin(null);

    /// <param name="news">The key of what the player must know, unless there is worse.</param>
    /// <param name="tellsTrouble">False when he knows what is the matter with the server, or leaves it.</param>
    private void GoToLogin(string? news, bool tellsTrouble = true)
    {
        var isThere = LoginViewController.IsInUse;
        ShowWaiting(false);
        if (!isThere)
        {
            LoginViewController.Open();
            LoginViewController.ShowMainButtons(true);
        }
        if ((ServerState.HasLostItsData ? "SERVER_DATA_DAMAGED" : tellsTrouble ? ServerState.Trouble ?? news : null) is { } text)
        {
            ServerState.HasLostItsData = false;
            RectViewController.ShowMessage(App.ProductName, Localize(text));
        }
    }

    /// <summary>The login goes on. It still opens the game, unless the player begins another one.</summary>
    private void StopWaiting()
    {
        if (HasAnswers)
        {
            OpenWithoutAds();
        }
        else
        {
            CancelInvoke(TellNoConnection);
            GoToLogin();
        }
    }

    /// <summary>Without a user the login has failed.</summary>
    public void OnLogin(SessionUser? user, SkylanceRequestException? error)
    {
        if (user is not null)
        {
            SignalBroker.Default.Publish(new Signals.OnUserLogIn());
        }
        else if (error?.ServerMessage is ServerError.UNKOWN_USERNAME or ServerError.WRONG_PASSWORD or ServerError.TOO_MANY_ATTEMPTS)
        {
            // Another device may have changed the name or the password, or the answer to a change got lost: the account is still there.
            var reason = error.ServerMessage switch
            {
                ServerError.UNKOWN_USERNAME => AccountGone,
                ServerError.WRONG_PASSWORD => LoginEnded,
                _ => "Too many attempts",
            };
            ChooseAccount((reason, Backend.Player.GetUserId())).LogFailure(nameof(BootManager));
        }
        else
        {
            TellNoConnection();
        }
    }

    private async Task Login(Func<Task<SessionUser>> login)
    {
        _login = login;
        // Else an impatient player makes a second account while the first one is being opened.
        LoginViewController.ShowMainButtons(false);
        try
        {
            OnLogin(await login(), null);
        }
        catch (SkylanceRequestException exception)
        {
            LoginViewController.ShowMainButtons(true);
            OnLogin(null, exception);
        }
    }

    /// <summary>Makes a new account, unless the player would rather go on with one that this device was used with.</summary>
    internal async Task MakeAccount(Func<Task> make)
    {
        var isHere = LoginViewController.StayHere();
        LoginViewController.ShowMainButtons(false);
        try
        {
            // The server may have been out of reach when the game began, or a registration whose answer got lost has made an account.
            if (await OfferAccounts(LoginViewController.GoOn, make, isHere))
            {
                return;
            }
        }
        catch (SkylanceRequestException exception)
        {
            Debug.LogError(exception.Message);
            if (!isHere())
            {
                return;
            }
            LoginViewController.GoOn();
            RectViewController.ShowConnectionErrorPopup();
            return;
        }
        await make();
    }

    /// <summary>Whoever has played on this device before can go on without a password.</summary>
    /// <param name="cancelled">Called when he would rather not.</param>
    /// <param name="makeAnother">For players who have asked for a new account.</param>
    /// <param name="isAwaited">False once the player has turned to something else.</param>
    /// <param name="end">Why this player is no longer logged in. He must know it when his own account isn't among them.</param>
    /// <returns>False when nobody has.</returns>
    private async Task<bool> OfferAccounts(Action cancelled, Func<Task>? makeAnother = null, Func<bool>? isAwaited = null, (string Reason, long Player)? end = null)
    {
        var accounts = await Backend.Player.RequestDeviceLoginMultiple();
        if (IsInGame || isAwaited?.Invoke() == false)
        {
            return true;
        }
        if (accounts is [])
        {
            return false;
        }
        var names = accounts.ConvertAll(static account => account.user!.username!);
        ShowWaiting(false);
        if (end is var (reason, player) && !accounts.Exists(account => account.user!.userId == player))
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
                ShowWaiting(true);
                (index < accounts.Count ? Login(() => LogIn(accounts[index].user!)) : makeAnother!()).LogFailure(nameof(BootManager));
            },
            cancelled);
        return true;
    }

    /// <summary>An earlier login was only slow: the player is there, or about to be.</summary>
    private bool IsInGame => HasAnswers || !this.IsAlive();

    /// <summary>While the player has a question to answer, nobody else is waited for.</summary>
    private void ShowWaiting(bool isShown)
    {
        Object.GetInChildren<Loading>(includeInactive: true)!.SetActive(isShown);
        LoginViewController.SetSpinningLoaderActive(isShown);
    }

    /// <param name="end">Why this player is no longer logged in, unless he wanted it.</param>
    private async Task ChooseAccount((string Reason, long Player)? end = null)
    {
        try
        {
            if (!await OfferAccounts(GoToLogin, isAwaited: LoginViewController.StayHere(), end: end))
            {
                GoToLogin(end?.Reason);
            }
        }
        catch (SkylanceRequestException exception)
        {
            Debug.LogError(exception.Message);
            if (!IsInGame)
            {
                GoToLogin();
            }
        }
    }

    private static async Task<SessionUser> LogIn(SessionUser user)
    {
        await Backend.Player.RequestLogin(user);
        return user;
    }

    /// <summary>It is no longer true, or no longer the player's affair.</summary>
    internal void StopTellingNoConnection()
    {
        if (_isTellingNoConnection)
        {
            Worbix.Ui.AlertViewManager.Instance!.DismissCurrentAlert();
        }
    }

    private void TellNoConnection()
    {
        if (HasAnswers)
        {
            // An earlier attempt was only slow, and the game opens or is open.
            return;
        }
        if (Visits.IsAwaited)
        {
            GoToLogin(null, tellsTrouble: false);
            return;
        }
        var isRetried = false;
        _isTellingNoConnection = true;
        ShowWaiting(false);
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            bodyText = WhyNoConnection,
            confirmButtonText = Localize("RETRY_BUTTON"),
            cancelButtonText = Localize("Cancel"),
            OnConfirm = () => isRetried = true,
            OnHidden = () =>
            {
                _isTellingNoConnection = false;
                if (HasAnswers)
                {
                    return;
                }
                if (isRetried)
                {
                    ShowWaiting(true);
                    Login(_login).LogFailure(nameof(BootManager));
                }
                else
                {
                    GoToLogin(null, tellsTrouble: false);
                }
            },
        });
    }
}
