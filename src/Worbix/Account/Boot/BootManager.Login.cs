using Worbix.Lobby;
using Worbix.Round;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>The login: by itself where the device knows the player, else with a question.</summary>
public sealed partial class BootManager
{
    /// <summary>What the player reads when his login has ended, by a new password or with his account.</summary>
    internal const string LoginEnded = "LOGIN_ENDED";

    private const string AccountDeleted = "ACCOUNT_DELETED";

    private bool _isTellingNoConnection;

    /// <summary>What the player reads whose account the server no longer has.</summary>
    internal static string AccountGone => Backend.Player.corePlayerData.IsRemovalRequested() ? AccountDeleted : "SERVER_FORGOT_ACCOUNT";

    /// <summary>What a player reads whom no server lets in.</summary>
    internal static string WhyNoConnection => ServerChoice.IsAway && ServerState.Trouble is null
        ? string.Format(Localize("VISIT_NO_SERVER"), ServerChoice.FriendsServer)
        : Localize(ServerState.Trouble ?? "Clavor requires an internet connection to be able to run. Please check that you have working 3G or WiFi");

    /// <summary>Everything that the server has to tell before the game opens is here.</summary>
    private bool HasAnswers => (_bootState & ReadyForConsent) == ReadyForConsent;

    public void AutoLogin()
    {
        Entrance.Begin();
        Enter(Backend.Player.AutoLogin);
    }

    public void GoToLogin() => GoToLogin(null);

    /// <param name="news">The key of what the player must know, unless there is worse.</param>
    /// <param name="tellsTrouble">False when he knows what is the matter with the server, or leaves it.</param>
    private void GoToLogin(string? news, bool tellsTrouble = true)
    {
        if (!LoginViewController.IsInUse)
        {
            LoginViewController.Open();
        }
        if ((ServerState.HasLostItsData ? "SERVER_DATA_DAMAGED" : tellsTrouble ? ServerState.Trouble ?? news : null) is { } text)
        {
            ServerState.HasLostItsData = false;
            RectViewController.ShowMessage(App.ProductName, Localize(text));
        }
    }

    /// <summary>The login goes on. It still opens the game, unless the player begins another one.</summary>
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
            ChooseAccount((reason, Backend.Player.GetUserId())).LogFailure();
        }
        else
        {
            TellNoConnection();
        }
    }

    private void Enter(Func<Task<SessionUser>> login) => Entrance.Enter(login, OnLogin).LogFailure();

    /// <summary>Makes a new account, unless the player would rather go on with one that this device was used with.</summary>
    internal async Task MakeAccount(Action make)
    {
        var attempt = Entrance.Attempt;
        Entrance.Wait();
        try
        {
            // The server may have been out of reach when the game began, or a registration whose answer got lost has made an account.
            if (!await OfferAccounts(Entrance.Leave, make))
            {
                make();
            }
        }
        catch (SkylanceRequestException exception)
        {
            Debug.LogError(exception.Message);
            if (attempt.IsAwaited)
            {
                Entrance.Leave();
                RectViewController.ShowConnectionErrorPopup();
            }
        }
    }

    /// <summary>Whoever has played on this device before can go on without a password.</summary>
    /// <param name="cancelled">Called when he would rather not.</param>
    /// <param name="makeAnother">For players who have asked for a new account.</param>
    /// <param name="end">Why this player is no longer logged in. He must know it when his own account isn't among them.</param>
    /// <returns>False when nobody has, and the player still waits.</returns>
    private async Task<bool> OfferAccounts(Action cancelled, Action? makeAnother = null, (string Reason, long Player)? end = null)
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

    /// <param name="end">Why this player is no longer logged in, unless he wanted it.</param>
    private async Task ChooseAccount((string Reason, long Player)? end = null)
    {
        if (end is (AccountDeleted, var player))
        {
            Skylance.Instance!.Forget(player);
            new KeptRounds().Forget(player);
            SettingsAccountController.ForgetMarks();
        }
        Entrance.Begin();
        var attempt = Entrance.Attempt;
        try
        {
            if (!await OfferAccounts(GoToLogin, end: end))
            {
                GoToLogin(end?.Reason);
            }
        }
        catch (SkylanceRequestException exception)
        {
            Debug.LogError(exception.Message);
            if (attempt.IsAwaited)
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

    private void LosePatience()
    {
        if (Entrance.Attempt.IsAwaited)
        {
            TellNoConnection();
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
        _isTellingNoConnection = true;
        Entrance.Ask();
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
                    Entrance.Wait();
                }
                else if (isRetried)
                {
                    Enter(Entrance.Attempt.Login);
                }
                else
                {
                    GoToLogin(null, tellsTrouble: false);
                }
            },
        });
    }
}
