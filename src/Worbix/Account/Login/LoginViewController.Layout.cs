/*
 * Builds the views of the title screen once, in the constructor, and keeps those that the rest of
 * the class later moves, shows or hides. The main buttons and the three forms fill one shared
 * area, where GoTo slides from one to another. The logo, the turning background and the busy sign
 * lie outside that area, so they remain when a running login hides it. The static builders need no
 * instance, so other views can use the same parts at the same positions.
 */
using System.Numerics;
using Worbix.Lobby;

namespace Worbix.Account;

public sealed partial class LoginViewController
{
    /// <summary>How far the whole screen moves up in a wide window.</summary>
    internal const float WideLift = 220;

    private readonly Area _logoSpinnerBackground;
    private readonly Area _mainButtonsView;
    private readonly UsernameLoginView _loginWithAccountView;
    private readonly ResetPasswordLoginView _forgotPasswordView;
    private readonly RegisterUserViewController _createAccountView;
    private readonly Group _forms;
    /// <summary>
    /// A second copy of the invitation. The first belongs to the main buttons and disappears with
    /// them during a login, so ShowEntrance shows this one in its place.
    /// </summary>
    private readonly PlainLabel _invitationWhileBusy;
    private readonly Loading _spinningLoader;

    public LoginViewController()
    {
        // Only the main buttons start visible, and _currentView must point to them, because the
        // first slide moves that view out. The social network's button is left out if that login
        // isn't offered.
        var forms = Area(
            _currentView = _mainButtonsView = Area(
                Invitation(),
                Area(
                    Visits.SwitchButton().At(96, 1096, 888, 112),
                    PrimaryButton(Localize("LOGIN_GUEST_BUTTON"), RegisterUser).At(96, 1240, 888, 160),
                    Button(Localize("LOGIN_BUTTON"), UsernameLogin).At(96, 1432, 888, 136),
                    QuietButton(Localize("LOGIN_CREATE_ACCOUNT_BUTTON"), CreateAccount).At(96, 1592, 888, 112),
                    Outside.SocialNetwork.IsOffered
                        ? QuietButton(Localize("LOGIN_FACEBOOK_BUTTON"), () => Get<FacebookLogin>()!.LoginWithFacebookClicked()).At(96, 1712, 888, 112)
                        : null)
                    .Fill().WideHigher(80)).Fill(),
            _loginWithAccountView = new UsernameLoginView(this).Fill().Hidden(),
            _forgotPasswordView = new ResetPasswordLoginView(this).Fill().Hidden(),
            _createAccountView = new RegisterUserViewController(this).Fill().Hidden()).Fill().WideHigher(WideLift);
        // One group for all the forms, so that a single switch blocks presses on them during a
        // slide.
        _forms = forms.Object.Add<Group>();
        var screen = StillScreen(
            _logoSpinnerBackground = ScatteredTiles().Centred(0, 0, y: 340).Wide(static tiles => tiles.Centred(0, 0)),
            Logo().WideHigher(WideLift),
            forms,
            _invitationWhileBusy = Invitation().WideHigher(WideLift).Hidden(),
            _spinningLoader = new Loading(static () => Locator.FindReference<BootManager>()?.StopWaiting()).At(380, 1270, 320, 110).WideHigher(WideLift).Hidden());
        _logoSpinnerBackground.Object.Add(new ResponsiveScale { m_landscapeScale = 1.3f });
        screen.Glow = 620;
        this.Fill().With(screen);
        // The button looks this component up only when it is pressed, so it can be added after the
        // button.
        Object.Add<FacebookLogin>();
    }

    /// <summary>The game's name, at the same place as on the first screen.</summary>
    internal static Wordmark Logo() => new Wordmark().At(53, 563, 974, 154);

    /// <summary>The text below the game's name. On a friend's server, it says whose server this is.</summary>
    internal static PlainLabel Invitation() => Text(
        ServerChoice.IsAway ? Localize("VISIT_HERE", ServerChoice.Friend) : Localize("START_INVITATION"),
        Styles.Title with { Weight = FontWeight.SemiBold }, Alignment.Centre).AlongTop(70, 791, Metrics.Margin);

    /// <summary>The upper part of a form. In a wide window, the way back is in the window's corner, though the form is in its middle.</summary>
    internal static Area FormTop(string title, Action back) => Area(
        IconButton(Icons.Back, back).At(48, 60, 96, 96).Wide(static button =>
        {
            // The space by which the window exceeds the wide reference size. Half of its height
            // goes into the shift, and subtracting WideLift offsets the lift of the forms: 100
            // spare units give 50 - 220 = -170.
            var spare = Host.Current.Screen.Size - Engine.Screen.WideReference;
            button.Box.Anchored += new Vector2(-540, spare.Y / 2 - WideLift);
        }),
        Title(title).AlongTop(70, 791, Metrics.Margin)).Fill();
}
