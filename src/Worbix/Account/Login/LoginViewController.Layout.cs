using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

public sealed partial class LoginViewController
{
    private readonly Area m_LogoSpinnerBackground;
    private readonly Area m_MainButtonsView;
    private readonly UsernameLoginView m_LoginWithAccountView;
    private readonly ResetPasswordLoginView m_ForgotPasswordView;
    private readonly RegisterUserViewController m_CreateAccountView;
    private readonly Group _forms;
    private readonly Loading m_SpinningLoader;

    public LoginViewController()
    {
        var forms = Area(
            m_CurrentView = m_MainButtonsView = Area(
                Invitation(),
                PrimaryButton(Localize("LOGIN_GUEST_BUTTON"), RegisterUser).At(96, 1240, 888, 160),
                Button(Localize("LOGIN_BUTTON"), UsernameLogin).At(96, 1432, 888, 136),
                QuietButton(Localize("LOGIN_CREATE_ACCOUNT_BUTTON"), CreateAccount).At(96, 1592, 888, 112),
                QuietButton(Localize("LOGIN_FACEBOOK_BUTTON"), () => Get<FacebookLogin>()!.LoginWithFacebookClicked()).At(96, 1712, 888, 112)).Fill(),
            m_LoginWithAccountView = new UsernameLoginView(this).Fill().Hidden(),
            m_ForgotPasswordView = new ResetPasswordLoginView(this).Fill().Hidden(),
            m_CreateAccountView = new RegisterUserViewController(this).Fill().Hidden()).Fill();
        _forms = forms.Object.Add<Group>();
        var screen = Screen(
            m_LogoSpinnerBackground = ScatteredTiles().Centred(0, 0, y: 340),
            Logo(),
            forms,
            m_SpinningLoader = Loading().At(380, 1270, 320, 110).Hidden());
        screen.Glow = 620;
        this.Fill().With(screen);
        Object.Add<FacebookLogin>();
    }

    /// <summary>The game's name, where the first screen has it too.</summary>
    internal static Wordmark Logo() => new Wordmark { HasFriends = true }.At(53, 563, 974, 154);

    internal static PlainLabel Invitation() =>
        Text(Localize("START_INVITATION"), Styles.Title with { Weight = FontWeight.SemiBold }, Alignment.Centre).AlongTop(70, 791);

    /// <summary>What stands above the fields of a form, and the way back.</summary>
    internal static Area FormTop(string title, Action back) => Area(
        IconButton(Icons.Back, back).At(48, 60, 96, 96),
        Title(title).AlongTop(70, 791, Metrics.Margin)).Fill();
}
