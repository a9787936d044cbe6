using Worbix.Lobby;

namespace Worbix.Account;

/// <summary>
/// The title screen, for players whose account isn't stored on this device. They can play as a guest, log in to an account, or make a new account.
/// The forms slide in below the game's name, one at a time.
/// </summary>
public sealed partial class LoginViewController : ScreenBase
{
    private const float AnimationLength = 0.5f;

    /// <summary>In degrees per second.</summary>
    private const float LogoRotationSpeed = 10;

    /// <summary>The gap between two forms that slide past each other.</summary>
    private const float FormGap = 30;

    private Component _currentView;
    private bool _buttonsEnabled = true;
    private bool _isOddFrame;

    internal Entrance Entrance { get; } = new();

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnBackPressed += BackButtonPressed;
        Entrance.Changed += ShowEntrance;
        SetActive(false);
    }

    protected override void OnUpdate()
    {
        // The logo turns so slowly that a step at every second frame is enough.
        _isOddFrame = !_isOddFrame;
        if (_isOddFrame)
        {
            _logoSpinnerBackground.Box.Rotation += LogoRotationSpeed * 2 * Host.Current.Clock.Delta;
        }
    }

    protected override void OnDestroyed() => Entrance.Leave();

    /// <summary>True while the player can use the buttons and forms, because no login is running.</summary>
    internal bool IsInUse => IsActiveAndEnabled && !Entrance.Attempt.IsAwaited;

    public void Open() => Controller.PushNoNavigation(true);

    private void OnWillShow()
    {
        _currentView = _mainButtonsView;
        ShowOnly(_mainButtonsView, _mainButtonsView, _loginWithAccountView, _forgotPasswordView, _createAccountView);
        Entrance.Leave();
        EnableButtons();
        Visits.Follow();
    }

    public void UsernameLogin()
    {
        _loginWithAccountView.ClearInputFields();
        GoTo(_loginWithAccountView);
    }

    public void CreateAccount()
    {
        _createAccountView.ClearInputFields();
        GoTo(_createAccountView);
    }

    public void ForgotPassword()
    {
        _forgotPasswordView.ClearInputFields();
        GoTo(_forgotPasswordView);
    }

    public void BackToMain() => GoTo(_mainButtonsView, isBack: true);

    public void BackToLogin() => GoTo(_loginWithAccountView, isBack: true);

    /// <summary>New forms come from the right and push the old form out to the left. Going back moves them the other way.</summary>
    private void GoTo(Component view, bool isBack = false)
    {
        var side = isBack ? -1 : 1;
        DisableButtons();
        Slide(_currentView, -side, isLeaving: true);
        Slide(_currentView = view, side, isLeaving: false);
    }

    private void Slide(Component view, int side, bool isLeaving)
    {
        view.SetActive(true);
        var group = view.Object.GetOrAdd<Group>();
        Place(isLeaving ? 0 : 1);
        Tweens.Value(view, () => isLeaving ? 0 : 1, Place, isLeaving ? 1 : 0, AnimationLength).With(Motion.Both).Then(() =>
        {
            view.SetActive(!isLeaving);
            Place(0);
            EnableButtons();
            if (!isLeaving)
            {
                FormKeys.Begin(view.Object);
            }
        });

        void Place(float away)
        {
            view.Box.Local = new System.Numerics.Vector2(side * away * (view.Box.Width + FormGap), 0);
            group.Alpha = 1 - away;
        }
    }

    public void SetSpinningLoaderActive(bool isActive) => _spinningLoader.SetActive(isActive);

    public void DisableButtons() => SetButtons(false);

    public void EnableButtons() => SetButtons(true);

    private void SetButtons(bool areEnabled) => _forms.BlocksPointer = _buttonsEnabled = areEnabled;

    /// <summary>Shows the buttons and forms while no login is running. The forms keep what was typed.</summary>
    private void ShowEntrance()
    {
        var isFree = !Entrance.Attempt.IsAwaited;
        _forms.SetActive(isFree);
        _invitationWhileBusy.SetActive(!isFree && _currentView == _mainButtonsView);
        SetSpinningLoaderActive(Entrance.Attempt.State == LoginState.Waiting);
    }

    public void BackButtonPressed()
    {
        if (_spinningLoader.IsActiveAndEnabled)
        {
            _spinningLoader.Leave();
        }
        else if (!_buttonsEnabled)
        {
            return;
        }
        else if (_currentView == _forgotPasswordView)
        {
            BackToLogin();
        }
        else if (_currentView != _mainButtonsView)
        {
            BackToMain();
        }
        else if (!Entrance.Attempt.IsAwaited)
        {
            RectViewController.ShowPopup(new MessageChoiceAlertData
            {
                IsWarning = true,
                titleText = Localize("QUIT_APPLICATION_TITLE"),
                bodyText = Localize("QUIT_APPLICATION_DESCRIPTION"),
                confirmButtonText = Localize("QUIT_APPLICATION_EXIT_BUTTON"),
                OnConfirm = QuitApplicationDelegate,
            });
        }
    }

    public void QuitApplicationDelegate() => Host.Current.Quit();
}
