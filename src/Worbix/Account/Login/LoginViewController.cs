namespace Worbix.Account;

/// <summary>
/// The ways into the game for whom the device doesn't know: as a guest, with an account, or with a new one. Its forms slide in
/// below the game's name, one at a time.
/// </summary>
public sealed partial class LoginViewController : BehaviourBase
{
    private const float k_AnimationLength = 0.5f;

    /// <summary>Degrees a second.</summary>
    private const float m_LogoRotationSpeed = 10;

    /// <summary>How far beyond its own width a form goes.</summary>
    private const float Apart = 30;

    private RectViewController m_ViewController = null!;
    private Component m_CurrentView;
    private bool m_ButtonsEnabled = true;

    protected override void OnCreated()
    {
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
        m_ViewController.OnBackPressed += BackButtonPressed;
        SetActive(false);
    }

    protected override void OnUpdate() =>
        m_LogoSpinnerBackground.Box.Rotation += m_LogoRotationSpeed * Host.Current.Clock.Delta;

    public void Open() => m_ViewController.PushNoNavigation(true);

    private void OnWillShow()
    {
        foreach (var view in (ReadOnlySpan<Component>)[m_LoginWithAccountView, m_ForgotPasswordView, m_CreateAccountView])
        {
            view.SetActive(false);
        }
        m_CurrentView = m_MainButtonsView;
        ShowMainButtons(true);
        EnableButtons();
    }

    // ---- from form to form

    public void UsernameLogin()
    {
        m_LoginWithAccountView.ClearInputFields();
        GoTo(m_LoginWithAccountView);
    }

    public void CreateAccount() => GoTo(m_CreateAccountView);

    public void ForgotPassword()
    {
        m_ForgotPasswordView.ClearInputFields();
        GoTo(m_ForgotPasswordView);
    }

    public void BackToMain() => GoTo(m_MainButtonsView, isBack: true);

    public void BackToLogin() => GoTo(m_LoginWithAccountView, isBack: true);

    /// <summary>New forms come from the right and push the old one out to the left; going back is the other way round.</summary>
    private void GoTo(Component view, bool isBack = false)
    {
        var side = isBack ? -1 : 1;
        DisableButtons();
        Slide(m_CurrentView, -side, isLeaving: true);
        Slide(m_CurrentView = view, side, isLeaving: false);
    }

    private void Slide(Component view, int side, bool isLeaving)
    {
        view.SetActive(true);
        var group = view.Object.GetOrAdd<Group>();
        Place(isLeaving ? 0 : 1);
        Tweens.Value(view, () => isLeaving ? 0 : 1, Place, isLeaving ? 1 : 0, k_AnimationLength).With(Motion.Both).Then(() =>
        {
            view.SetActive(!isLeaving);
            Place(0);
            EnableButtons();
        });

        void Place(float away)
        {
            view.Box.Local = new System.Numerics.Vector2(side * away * (view.Box.Width + Apart), 0);
            group.Alpha = 1 - away;
        }
    }

    // ---- while something runs

    public void SetSpinningLoaderActive(bool isActive) => m_SpinningLoader.SetActive(isActive);

    public void DisableButtons() => SetButtons(false);

    public void EnableButtons() => SetButtons(true);

    private void SetButtons(bool areEnabled) => _forms.BlocksPointer = m_ButtonsEnabled = areEnabled;

    /// <summary>The busy sign stands in their place.</summary>
    private void ShowMainButtons(bool isShown)
    {
        m_MainButtonsView.SetActive(isShown);
        SetSpinningLoaderActive(!isShown);
    }

    // ---- leaving

    public void BackButtonPressed()
    {
        if (!m_ButtonsEnabled)
        {
            return;
        }
        if (m_CurrentView == m_ForgotPasswordView)
        {
            BackToLogin();
        }
        else if (m_CurrentView != m_MainButtonsView)
        {
            BackToMain();
        }
        else if (m_MainButtonsView.Object.IsActive)
        {
            RectViewController.ShowPopup(new MessageChoiceAlertData
            {
                titleText = LocalizationManager.Localize("QUIT_APPLICATION_TITLE"),
                bodyText = LocalizationManager.Localize("QUIT_APPLICATION_DESCRIPTION"),
                confirmButtonText = LocalizationManager.Localize("QUIT_APPLICATION_EXIT_BUTTON"),
                cancelButtonText = LocalizationManager.Localize("Cancel"),
                OnConfirm = QuitApplicationDelegate,
            });
        }
    }

    public void QuitApplicationDelegate() => Host.Current.Quit();
}
