/*
 * Asks the server to send a reset email and tells the player how it went. OnSubmit refuses an
 * empty field and otherwise starts Send, which waits for the answer. Success shows a message and
 * leads back to the login form, while a refusal is translated into a message and the form stays
 * open for another try.
 */
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Sends the player an email with a link for choosing a new password.</summary>
public sealed class ResetPasswordLoginView : BehaviourBase
{
    private readonly TextField _emailInputField = Input(Localize("LOGIN_USER_PLACEHOLDER_EMAIL"));
    private readonly LoginViewController _loginViewController;
    private readonly Button _send;

    public ResetPasswordLoginView(LoginViewController loginViewController)
    {
        _loginViewController = loginViewController;
        this.With(
            LoginViewController.FormTop(Localize("LOGIN_FORGOT_PASSWORD_BUTTON"), loginViewController.BackToLogin),
            Paragraph(Localize("LOGIN_USER_TEXT_RESET"), Alignment.UpperCentre).AlongTop(100, 880, 120),
            Field(_emailInputField, Icons.Mail).At(96, 1068, 888, 104),
            (_send = PrimaryButton(Localize("LOGIN_SEND_BUTTON"), OnSubmit)).At(96, 1240, 888, 160));
    }

    public void ClearInputFields() => _emailInputField.Text = "";

    public void OnSubmit()
    {
        if (_emailInputField.Text.Length == 0)
        {
            _emailInputField.Refuse();
            ShowPasswordResetErrorPopup("LOGIN_USER_TEXT_RESET");
        }
        else
        {
            // OnSubmit returns before the server has answered. Send only catches
            // SkylanceRequestException, so other exceptions end up in LogFailure.
            Send().LogFailure();
        }
    }

    private async Task Send()
    {
        try
        {
            await _send.WaitFor(Backend.Player.RequestResetPassword(_emailInputField.Text.Trim()));
            ShowPopup(
                "SETTINGS_EMAIL_CONFIRMATION_BUTTON",
                "An email has been sent to your email address with a link to your new password");
            Debug.Log("Sessions are set and you are ready to go");
            // The player may have left this form during the wait. Going back to the login would
            // then pull them out of another view, so only the message is shown.
            if (IsActiveAndEnabled)
            {
                _loginViewController.BackToLogin();
            }
        }
        catch (SkylanceRequestException exception)
        {
            // The first text is a localization key for the player's popup, the second goes to the
            // log as it is. A reason that isn't listed counts as a connection error.
            var (message, log) = exception.ServerMessage switch
            {
                ServerError.USER_NOT_FOUND => ("No user found with this email address", "User not found"),
                ServerError.USER_HAS_NO_EMAIL => ("Your user has no registered email address", "User has no email"),
                ServerError.SENDING_EMAIL_FAILED => ("Email could not be sent to your email address", "Email sending failed"),
                _ => ("Connection error", "Something went wrong (normally connection issues)..."),
            };
            Debug.Log(log);
            ShowPasswordResetErrorPopup(message);
        }
    }

    /// <summary>
    /// Localizes both arguments, so callers must pass keys and not translated texts.
    /// </summary>
    public void ShowPopup(string title, string message) => RectViewController.ShowMessage(Localize(title), Localize(message));

    public void ShowPasswordResetErrorPopup(string message) => ShowPopup("Failed to reset password", message);
}
