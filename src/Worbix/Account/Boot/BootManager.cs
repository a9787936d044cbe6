using System.Collections;
using System.Globalization;
using Worbix.Ads;
using Worbix.Help;
using Worbix.Lobby;
using Worbix.Scenes;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Takes the player from the start of the program, or from a logout, into the game: login, settings, shop, consent.</summary>
public sealed partial class BootManager : BehaviourBase
{
    /// <summary>If the server hasn't sent all data this many seconds after the login, the player sees a message about the connection.</summary>
    private const float PatienceWithServer = 30;

    /// <summary>How many seconds the game waits for advertisements, and for the service that asks for the player's consent.</summary>
    private const float Patience = 20;

    private readonly CompositeDisposable _subscriptions = new();
    private BootState _bootState;
    private bool _isConsentAsked;
    private bool _hasProducts;

    public BootManager() => this.Fill().With(Splash(StopWaiting));

    private LoginViewController LoginViewController => field ??= Locator.Get<LoginViewController>();

    private Entrance Entrance => LoginViewController.Entrance;

    /// <summary>The parts of the start that are done, in any order. The game opens when all flags are set.</summary>
    [Flags]
    public enum BootState
    {
        Idle = 0,
        PublicUserStateReceived = 1,
        PrivateUserStateReceived = 2,
        UserLoginCompleted = 4,
        RemoteSettingsReceived = 8,
        ProductsReceived = 16,
        SessionInstanceCreated = 32,
        AdsManagerInitiated = 64,
        Completed = 127,
    }

    /// <summary>The data that the game needs before it can ask the player for consent.</summary>
    private const BootState ReadyForConsent = BootState.PublicUserStateReceived | BootState.PrivateUserStateReceived
        | BootState.UserLoginCompleted | BootState.RemoteSettingsReceived | BootState.ProductsReceived;

    protected override void OnCreated()
    {
        OrientationHelper.InitOrientation();
        if (Get<RectViewController>() is null)
        {
            throw new NullReferenceException("m_ViewController");
        }
        Tessary.AddGlobalTrackVar(new GlobalTrackVar("level", static () => Backend.Player.corePlayerData.GetUserLevel().ToString(CultureInfo.InvariantCulture)));

        Backend.Settings.OnSettingsReceived.Subscribe(_ => SettingsReceived()).AddTo(_subscriptions);
        Backend.Commerce.OnIapProductsLoaded.Subscribe(_ =>
        {
            _hasProducts = true;
            ReceiveShop();
        }).AddTo(_subscriptions);
        Backend.States.PrivateUserStateCompletable
            .Subscribe(_ => UpdateBootState(BootState.PrivateUserStateReceived)).AddTo(_subscriptions);
        Backend.States.PublicUserStateCompletable
            .Subscribe(_ => UpdateBootState(BootState.PublicUserStateReceived)).AddTo(_subscriptions);
        SignalBroker.Default.Listen<Signals.OnUserLogIn>(_ => LoggedIn()).AddTo(_subscriptions);
        SignalBroker.Default.Listen<Signals.OnAdsManagerInitiated>(_ => UpdateBootState(BootState.AdsManagerInitiated)).AddTo(_subscriptions);
    }

    protected override void OnEnabled()
    {
        Backend.Player.OnRegistrationRequired += GoToLogin;
        Backend.Player.OnLoginEnds += ForgetAnswers;
        Backend.Player.OnLoginSuccess += ForgetAnswers;
        Backend.Player.OnOtherPlayer += ForgetLastPlayer;
        Backend.Commerce.OnWalletDataUpdated += ReceiveWallet;
        Entrance.Changed += ShowWaiting;
    }

    protected override void OnDisabled()
    {
        Backend.Player.OnRegistrationRequired -= GoToLogin;
        Backend.Player.OnLoginEnds -= ForgetAnswers;
        Backend.Player.OnLoginSuccess -= ForgetAnswers;
        Backend.Player.OnOtherPlayer -= ForgetLastPlayer;
        Backend.Commerce.OnWalletDataUpdated -= ReceiveWallet;
        Entrance.Changed -= ShowWaiting;
    }

    protected override void OnDestroyed()
    {
        _subscriptions.Dispose();
        TovCenter.OnConsentFlowCompleted -= TriggerSessionInstances;
    }

    protected override void OnStarted()
    {
        TovCenter.Init<RemoteSettingsRequest, RemoteSettings>(
            Skylance.Instance!.QueueExecutor,
            new SegmentationPersistedDataAdapter(Backend.Player.SegmentationData),
            new SessionPlayerPersistentDataAdapter(Backend.Player.corePlayerData),
            Backend.Player);
        if (ServerChoice.Folder.IsLoggedOut)
        {
            // The player has logged out on another server, or the program has ended during the logout.
            Skylance.Instance!.Forget();
            SettingsAccountController.DeletePreferences();
        }
        Backend.Player.IncrementLaunchCount();
        if (Backend.Player.CanAutologin())
        {
            AutoLogin();
        }
        else
        {
            ChooseAccount(ServerState.EndOfSession).LogFailure();
        }
        ServerState.EndOfSession = null;
    }

    /// <summary>Handles the back key, because this scene has no navigation to handle it.</summary>
    protected override void OnUpdate()
    {
        if (!Host.Current.Keyboard.WasPressed(Key.Escape) || TovCenter.IsOpen)
        {
            return;
        }
        if (AlertViewManager.Instance is { IsShowingAlert: true } alerts)
        {
            alerts.DismissCurrentAlert();
        }
        else if (LoginViewController.IsActiveAndEnabled)
        {
            LoginViewController.Get<RectViewController>()!.OnBackButtonPressed();
        }
        else
        {
            Object.GetInChildren<Loading>()?.Leave();
        }
    }

    /// <summary>The screen that the player sees until they are asked to log in, or the game opens.</summary>
    /// <param name="leave">Called if the player doesn't want to wait any longer. If null, the player can't leave.</param>
    internal static Component Splash(Action? leave = null)
    {
        var (logo, spinner) = (LoginViewController.Logo(), new Loading(leave).At(380, 1270, 320, 110));
        var screen = StillScreen(logo, LoginViewController.Invitation().WideHigher(LoginViewController.WideLift), spinner);
        var lift = new System.Numerics.Vector2(0, LoginViewController.WideLift);
        screen.Glow = 620;
        screen.Object.Add(new SplashScreenLayout
        {
            m_WorbixLogo = logo.Object,
            m_logoPosPortrait = logo.Box.Anchored,
            m_logoPosLandscape = logo.Box.Anchored + lift,
            m_loadingSpinner = spinner.Object,
            m_spinnerPosPortrait = spinner.Box.Anchored,
            m_spinnerPosLandscape = spinner.Box.Anchored + lift,
        });
        return screen;
    }

    public void UpdateBootState(BootState bits)
    {
        if (_bootState == BootState.Completed || (_bootState | bits) == _bootState)
        {
            return;
        }
        _bootState |= bits;
        if (_bootState == BootState.Completed)
        {
            LoadMainScene();
        }
        else if (_bootState == ReadyForConsent && !_isConsentAsked)
        {
            _isConsentAsked = true;
            CancelInvoke(TellNoConnection);
            // The server has answered, so the message about the missing connection closes.
            StopTellingNoConnection();
            ProcessGoogleCMP();
        }
    }

    /// <summary>
    /// Forgets what the server sent for an earlier login, because another player may have logged in then. After each login the server sends
    /// everything again.
    /// </summary>
    private void ForgetAnswers()
    {
        CancelInvoke(TellNoConnection);
        if (_bootState != BootState.Completed)
        {
            _bootState &= ~ReadyForConsent;
            _hasProducts = false;
        }
    }

    private void ForgetAnswers(LoginResult login) => ForgetAnswers();

    /// <summary>
    /// Deletes the last player's data when another player logs in without a logout. The consent to the terms of service stays, because the new player
    /// may just have given it.
    /// </summary>
    private static void ForgetLastPlayer()
    {
        var hasAcceptedTerms = Preferences.GetInt(PrivacyManager.HasAcceptedTermsSettingsKey);
        SettingsAccountController.DeletePreferences();
        Preferences.SetInt(PrivacyManager.HasAcceptedTermsSettingsKey, hasAcceptedTerms);
    }

    private void LoggedIn()
    {
        ServerChoice.Folder.LogIn();
        var attempt = Entrance.Attempt;
        // The device has now stored the player's account, so another try needs no name and password.
        attempt.Login = Backend.Player.AutoLogin;
        if (attempt.IsSocial)
        {
            FacebookIntegration.Instance!.Owner = Backend.Player.GetUserId();
        }
        Invoke(TellNoConnection, PatienceWithServer);
        UpdateBootState(BootState.UserLoginCompleted);
    }

    private void ReceiveWallet(CurrencyId currency) => ReceiveShop();

    /// <summary>Waits until all wallets are loaded. Otherwise, the shop would show a missing wallet as empty.</summary>
    private void ReceiveShop()
    {
        if (_hasProducts && Backend.Commerce.WalletDatas.TrueForAll(static wallet => wallet.IsSet()))
        {
            UpdateBootState(BootState.ProductsReceived);
        }
    }

    private void SettingsReceived()
    {
        OrientationHelper.FollowOffer();
        if (Locator.Get<ForceUpdate>().VerifyVersionIsValid())
        {
            UpdateBootState(BootState.RemoteSettingsReceived);
        }
        else
        {
            CancelInvoke(TellNoConnection);
        }
    }

    public bool GetCMPState() => Backend.Settings.GetSetting("AndroidCMP", static text => bool.TryParse(text, out var isOn) && isOn, false);

    public void ProcessGoogleCMP()
    {
        TovCenter.OnConsentFlowCompleted += TriggerSessionInstances;
        if (GetCMPState() && TovCenter.Instance is { IsConsentFlowCompleted: false } centre)
        {
            centre.StartCmp();
            Run(GoOnWithoutConsent(centre.ConsentApi));
        }
        else
        {
            TriggerSessionInstances();
        }
    }

    /// <summary>
    /// Opens the game if the consent service fails or doesn't start in time. The player is then asked for consent at a later start. If the service
    /// does start, the game waits for the player's answer.
    /// </summary>
    private IEnumerator GoOnWithoutConsent(IConsentApi consent)
    {
        var end = Host.Current.Clock.Now + Patience;
        yield return Wait.Until(() => consent.CmpInitState != CmpInitializationState.Initializing || Host.Current.Clock.Now > end);
        if (consent.CmpInitState != CmpInitializationState.Initialized)
        {
            TriggerSessionInstances();
        }
    }

    public void TriggerSessionInstances() => Run(LoadSessionInstances());

    public IEnumerator LoadSessionInstances()
    {
        TovCenter.OnConsentFlowCompleted -= TriggerSessionInstances;
        _bootState |= BootState.SessionInstanceCreated;
        yield return null;
        var session = new AdsManager().Named("Session");
        session.Object.Add<CoreAdsInitialiser>();
        session.Object.Add<LogOutObserver>();
        session.Object.SurvivesSceneLoads = true;
        Host.Current.Scenes.Active.Add(session);
        Invoke(OpenWithoutAds, Patience);
    }

    /// <summary>Advertisements may never be ready, so the game opens without them.</summary>
    private void OpenWithoutAds()
    {
        if (Locator.FindReference<AdsManager>() is not null)
        {
            UpdateBootState(BootState.AdsManagerInitiated);
        }
    }

    public void LoadMainScene()
    {
        FacebookIntegration.Instance?.Expect();
        // The account shows whether the player is new. The device can't show this: other players may have used it.
        ViewNavigationManager.FirstTimeUser = Backend.Player.Experience == 0 && !UserStateMethodsExtended.IsIntroduced(ChangeNamePopupController.Welcomed);
        ChangeNamePopupController.IsNameChosen = string.IsNullOrEmpty(Backend.Player.corePlayerData.GetUsernameForTag());
        if (ViewNavigationManager.FirstTimeUser)
        {
            ServerChoice.ExpectInviter();
        }
        if (ServerChoice.Inviter is { } inviter)
        {
            MainViewController.OpenInvitation(inviter);
        }
        Host.Current.Scenes.Load(MainScene.Name);
        CrashlyticsWrapper.Log("Log in");
    }

    /// <summary>The player's data in the form that the help and privacy centre reads.</summary>
    public sealed class SessionPlayerPersistentDataAdapter(CoreSessionPlayerPersistedData? corePlayerPersistedData = null)
        : CorePlayerPersistedDataAdapter(corePlayerPersistedData ?? new CoreSessionPlayerPersistedData());
}
