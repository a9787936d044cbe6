/*
 * Checks the name and the password, sends them to the server and explains a refusal. The button
 * calls LoginAction directly, while the Enter key gets there through OnSubmit. LoginAction passes
 * the request to the Entrance it shares with the LoginViewController, and the result comes back to
 * OnAnswer.
 */
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Logs a player in by name and password.</summary>
public sealed class UsernameLoginView : BehaviourBase
{
    private readonly TextField _usernameTMPInputField = Input(Localize("LOGIN_USER_PLACEHOLDER_USERNAME"));
    private readonly TextField _passwordInputField = Input(Localize("LOGIN_PASSWORD_PLACEHOLDER"), isPassword: true);
    private readonly LoginViewController _loginViewController;

    public UsernameLoginView(LoginViewController loginViewController)
    {
        _loginViewController = loginViewController;
        _usernameTMPInputField.Next = _passwordInputField;
        // Both fields share OnSubmit, which finds out from the focus where Enter was pressed.
        _usernameTMPInputField.Submitted += _ => OnSubmit();
        _passwordInputField.Submitted += _ => OnSubmit();
        this.With(
            LoginViewController.FormTop(Localize("LOGIN_TITLE"), loginViewController.BackToMain),
            Field(_usernameTMPInputField, Icons.Person).At(96, 940, 888, 104),
            Field(_passwordInputField, Icons.Password).At(96, 1068, 888, 104),
            PrimaryButton(Localize("LOGIN_BUTTON"), LoginAction).At(96, 1240, 888, 160),
            Outside.SendsEmail
                ? QuietButton(Localize("LOGIN_FORGOT_PASSWORD_BUTTON"), loginViewController.ForgotPassword).At(96, 1432, 888, 112)
                : null);
    }

    public void ClearInputFields() => _usernameTMPInputField.Text = _passwordInputField.Text = "";

    /// <summary>The Enter key moves from the name to the password. There, it starts the login.</summary>
    public void OnSubmit()
    {
        if (_usernameTMPInputField.HasFocus)
        {
            _passwordInputField.Focus();
        }
        else
        {
            LoginAction();
        }
    }

    public bool CanLoginWithCredentials() => _usernameTMPInputField.Text.Length > 0 && _passwordInputField.Text.Length > 0;

    public void LoginAction()
    {
        // If both fields are empty, the name is refused first, since it comes first on the form.
        if (!CanLoginWithCredentials())
        {
            (_usernameTMPInputField.Text.Length == 0 ? _usernameTMPInputField : _passwordInputField).Refuse();
        }
        else if (!_loginViewController.Entrance.Attempt.IsAwaited)
        {
            // This is only reached while no attempt is awaited. Pressing the button or Enter again
            // during a login therefore doesn't send a second request.
            _loginViewController.Entrance.Begin();
            _loginViewController.Entrance.Enter(
                () => Backend.Player.LoginWithUsername(_usernameTMPInputField.Text.Trim(), _passwordInputField.Text),
                OnAnswer).LogFailure();
        }
    }

    /// <summary>
    /// Gets either no error, which means that the login has succeeded, or the reason for the
    /// refusal. The user isn't needed here.
    /// </summary>
    private void OnAnswer(SessionUser? user, Error? error)
    {
        if (error is null)
        {
            // The password doesn't stay in the form after a login, but the name does.
            _passwordInputField.Text = "";
            return;
        }
        // Null if the error isn't a ServerError. The focus then goes to the password, and the
        // message is BootManager.WhyNoConnection.
        var reason = (error as ServerError)?.ServerMessage;
        (reason == ServerError.UNKOWN_USERNAME ? _usernameTMPInputField : _passwordInputField).Focus();
        // An unknown name has two cases, and the one with the condition must come first, because
        // the other would also match everything it covers. If LetFriendsIn is set and IsAway is
        // false, the player gets the longer text with a second paragraph. Otherwise, they only
        // read that the name is unknown.
        RectViewController.ShowMessage(Localize("Login Error").InCapitals(), reason switch
        {
            ServerError.UNKOWN_USERNAME when ServerState.LetFriendsIn is null || ServerChoice.IsAway => Localize("Unknown username"),
            // The server in this program only knows the accounts that were made here.
            ServerError.UNKOWN_USERNAME => $"{Localize("Unknown username")}\n\n{Localize("LOGIN_ELSEWHERE", Localize("NEW_GAME_SHARE"))}",
            ServerError.WRONG_PASSWORD => Localize("Wrong password"),
            ServerError.TOO_MANY_ATTEMPTS => Localize("Too many attempts"),
            _ => BootManager.WhyNoConnection,
        });
    }
}
