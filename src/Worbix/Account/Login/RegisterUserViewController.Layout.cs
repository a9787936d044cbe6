using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

public sealed partial class RegisterUserViewController
{
    private readonly TextField usernameInputField = Input(Localize("LOGIN_USER_PLACEHOLDER_USERNAME"));
    private readonly TextField passwordInputField = Input(Localize("LOGIN_PASSWORD_PLACEHOLDER"), isPassword: true);
    private readonly TextField m_EmailInputField = Input(Localize("LOGIN_OPTIONAL_EMAIL_PLACEHOLDER"));
    private readonly Group _form;
    private readonly LoginViewController loginViewController;

    public RegisterUserViewController(LoginViewController loginViewController)
    {
        this.loginViewController = loginViewController;
        _form = Object.Add<Group>();
        (usernameInputField.Next, passwordInputField.Next) = (passwordInputField, m_EmailInputField);
        usernameInputField.Validate = static (_, _, typed) => UserNameValidate(typed);
        usernameInputField.Submitted += _ => passwordInputField.Focus();
        passwordInputField.Submitted += _ => m_EmailInputField.Focus();
        m_EmailInputField.Submitted += _ => RegisterAction();
        this.With(
            LoginViewController.FormTop(Localize("LOGIN_CREATE_ACCOUNT_TITLE"), loginViewController.BackToMain),
            Field(usernameInputField, Icons.Person).At(96, 908, 888, 104),
            Field(passwordInputField, Icons.Password).At(96, 1036, 888, 104),
            Field(m_EmailInputField, Icons.Mail).At(96, 1164, 888, 104),
            PrimaryButton(Localize("LOGIN_CREATE_ACCOUNT_BUTTON"), RegisterAction).At(96, 1340, 888, 160));
    }

    /// <summary>The busy sign stands in the form's place.</summary>
    private void SetButtons(bool areEnabled)
    {
        _form.Alpha = areEnabled ? 1 : 0;
        _form.IsInteractable = areEnabled;
    }
}
