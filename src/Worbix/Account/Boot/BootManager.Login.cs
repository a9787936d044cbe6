using Worbix.Wire;
using static Worbix.Client.LocalizationManager;

namespace Worbix.Account;

/// <summary>The login: by itself where the device knows the player, else with a question.</summary>
public sealed partial class BootManager
{
    /// <summary>The player was offered the accounts of this device and wants none of them.</summary>
    private bool _hasDeclinedAccounts;

    private bool _isTellingNoConnection;

    /// <summary>Everything that the server has to tell before the game opens is here.</summary>
    private bool HasAnswers => (_bootState & ReadyForConsent) == ReadyForConsent;

    public void AutoLogin() => Login(User.AutoLogin).LogFailure(nameof(BootManager));

    public void GoToLogin()
    {
        _loginViewController.Open();
        _loginViewController.ShowMainButtons(true);
        if ((ServerState.HasLostItsData ? "SERVER_DATA_DAMAGED" : ServerState.Trouble) is { } news)
        {
            ServerState.HasLostItsData = false;
            RectViewController.ShowMessage(App.ProductName, Localize(news));
        }
    }

    /// <summary>Without a user the login has failed.</summary>
    public void OnLogin(SessionUser? user, SkylanceRequestException? error)
    {
        if (user is not null)
        {
            SignalBroker.Default.Publish(new Signals.OnUserLogIn());
        }
        else if (error?.ServerMessage is ServerError.UNKOWN_USERNAME or ServerError.WRONG_PASSWORD)
        {
            // Another device may have changed the name or the password, or the answer to a change got lost: the account is still there.
            _hasDeclinedAccounts = false;
            ChooseAccount().LogFailure(nameof(BootManager));
        }
        else
        {
            TellNoConnection();
        }
    }

    private async Task Login(Func<Task<SessionUser>> login)
    {
        // Else an impatient player makes a second account while the first one is being opened.
        _loginViewController.ShowMainButtons(false);
        try
        {
            OnLogin(await login(), null);
        }
        catch (SkylanceRequestException exception)
        {
            _loginViewController.ShowMainButtons(true);
            OnLogin(null, exception);
        }
    }

    /// <summary>Whoever has played on this device before can go on without a password. False when nobody has, or the player didn't want to.</summary>
    internal async Task<bool> OfferAccounts()
    {
        if (_hasDeclinedAccounts)
        {
            return false;
        }
        // Asked each time: a registration whose answer got lost has made an account.
        var accounts = await User.RequestDeviceLoginMultiple();
        if (HasAnswers)
        {
            // An earlier login was only slow: the player is in the game, or about to be.
            return true;
        }
        if (accounts is [])
        {
            return false;
        }
        ChoicePopup.Ask(
            Localize("DEVICE_LOGIN_PREVIOUSLY_LOGGED_IN_WITH"),
            Localize("DEVICE_LOGIN_CHOOSE"),
            [.. accounts.Select(static account => account.user!.username!)],
            Localize("Cancel"),
            index => Login(() => LogIn(accounts[index].user!)).LogFailure(nameof(BootManager)),
            () =>
            {
                _hasDeclinedAccounts = true;
                GoToLogin();
            });
        return true;
    }

    private async Task ChooseAccount()
    {
        try
        {
            if (await OfferAccounts())
            {
                return;
            }
        }
        catch (SkylanceRequestException exception)
        {
            Debug.LogError(exception.Message);
        }
        GoToLogin();
    }

    private static async Task<SessionUser> LogIn(SessionUser user)
    {
        await User.RequestLogin(user);
        return user;
    }

    private void TellNoConnection()
    {
        if (HasAnswers)
        {
            // An earlier attempt was only slow, and the game opens or is open.
            return;
        }
        var isRetried = false;
        _isTellingNoConnection = true;
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            bodyText = Localize(ServerState.Trouble ?? "Clavor requires an internet connection to be able to run. Please check that you have working 3G or WiFi"),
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
                    AutoLogin();
                }
                else
                {
                    GoToLogin();
                }
            },
        });
    }
}
