/*
 * Builds the registration form and sets the order in which the focus moves through its fields. The
 * button starts RegisterAction, which reads the texts from these fields. The email field is only
 * placed on the form if Outside.SendsEmail is true, but its object exists in both cases, so
 * RegisterAction, Register and ClearInputFields can use it without a check.
 */
namespace Worbix.Account;

public sealed partial class RegisterUserViewController
{
    private readonly TextField _usernameInputField = Input(Localize("LOGIN_USER_PLACEHOLDER_USERNAME"));
    private readonly TextField _passwordInputField = Input(Localize("LOGIN_PASSWORD_PLACEHOLDER"), isPassword: true);
    private readonly TextField _emailInputField = Input(Localize("LOGIN_OPTIONAL_EMAIL_PLACEHOLDER"));
    private readonly LoginViewController _loginViewController;

    public RegisterUserViewController(LoginViewController loginViewController)
    {
        _loginViewController = loginViewController;
        (_usernameInputField.Next, _passwordInputField.Next) = (_passwordInputField, _emailInputField);
        _usernameInputField.TakesName();
        _usernameInputField.Submitted += _ => _passwordInputField.Focus();
        // If no email can be sent, the email field isn't on the form, and submitting the password
        // must not move the focus to it.
        if (Outside.SendsEmail)
        {
            _passwordInputField.Submitted += _ => _emailInputField.Focus();
        }
        this.With(
            LoginViewController.FormTop(Localize("LOGIN_CREATE_ACCOUNT_TITLE"), loginViewController.BackToMain),
            Field(_usernameInputField, Icons.Person).At(96, 908, 888, 104),
            Field(_passwordInputField, Icons.Password).At(96, 1036, 888, 104),
            Outside.SendsEmail ? Field(_emailInputField, Icons.Mail).At(96, 1164, 888, 104) : null,
            PrimaryButton(Localize("LOGIN_CREATE_ACCOUNT_BUTTON"), RegisterAction).At(96, 1340, 888, 160));
    }
}
