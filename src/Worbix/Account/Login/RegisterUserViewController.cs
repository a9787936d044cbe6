/*
 * Checks the form, asks for consent to the terms and sends the registration. RegisterAction checks
 * the name, the password and the email in this order and stops at the first problem.
 * DisplayGDRPopup then hands Register to the BootManager by way of AfterTerms, and Register passes
 * the server's answer to RegisteredCallback. If the error brings name suggestions, the player
 * picks one in a popup, and Register runs again directly, without repeating the checks or the
 * terms.
 */
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Makes an account with a name, a password and, if the player likes, an email address.</summary>
public sealed partial class RegisterUserViewController : BehaviourBase
{
    /// <summary>
    /// The message in RegisterAction has the number 5 in its text, so the two must change together.
    /// </summary>
    internal const int ShortestPassword = 5;

    /// <summary>True if the player has already tried to register. The form asks for a missing email address only at the first try.</summary>
    private bool _skipEmailValidation;

    public void RegisterAction()
    {
        if (_usernameInputField.Text.Trim().Length == 0)
        {
            _usernameInputField.Refuse();
        }
        else if (!ValidatePasswordLength())
        {
            _passwordInputField.Refuse();
            RectViewController.ShowMessage(Localize("Too short password"), Localize("Password must contain at least 5 characters"));
        }
        else if (ValidateEmail())
        {
            DisplayGDRPopup();
        }
        else
        {
            RectViewController.ShowPopup(new MessageChoiceAlertData
            {
                titleText = Localize("Missing Email"),
                bodyText = Localize("MISSING_EMAIL_BODY"),
                confirmButtonText = Localize("MISSING_EMAIL_CONTINUE_ANYWAY"),
                cancelButtonText = Localize("OK"),
                OnConfirm = DisplayGDRPopup,
            });
        }
    }

    public void ClearInputFields() => _usernameInputField.Text = _passwordInputField.Text = _emailInputField.Text = "";

    /// <summary>
    /// Counts the text untrimmed, just as Register sends it: four characters are refused, five
    /// pass, and spaces count.
    /// </summary>
    public bool ValidatePasswordLength() => _passwordInputField.Text.Length >= ShortestPassword;

    /// <summary>
    /// Calling this changes the state, so it must run once per try and only after the other checks
    /// have passed. With an empty email field, the first call returns false and leads to the popup,
    /// and the second returns true. If Outside.SendsEmail is false, the first call already returns
    /// true.
    /// </summary>
    public bool ValidateEmail()
    {
        var isAsked = _skipEmailValidation || !Outside.SendsEmail;
        _skipEmailValidation = true;
        return isAsked || _emailInputField.Text.Length > 0;
    }

    public void DisplayGDRPopup() => _loginViewController.AfterTerms(
        () => Locator.Get<BootManager>().MakeAccount(Register).LogFailure());

    public void Register() => _loginViewController.Entrance.Enter(
        () => Backend.Player.RegisterUser(_usernameInputField.Text.Trim(), _passwordInputField.Text, _emailInputField.Text.Trim(), null),
        RegisteredCallback).LogFailure();

    public void RegisteredCallback(SessionUser? user, Error? error)
    {
        if (error is null)
        {
            LoginViewController.WelcomeNewPlayer();
            return;
        }
        // This comes before the switch, so an error with suggestions gets the popup whatever its
        // ServerMessage is.
        if (NameSuggestions.Of(error) is not [])
        {
            ShowSuggestUsernamePopup(error);
            return;
        }
        // An error that isn't a ServerError gives null here and ends in the default case.
        switch ((error as ServerError)?.ServerMessage)
        {
            case ServerError.WRONG_PASSWORD:
                RectViewController.ShowMessage(Localize("Login Error").InCapitals(), Localize("Wrong password"));
                break;
            case ServerError.EMAIL_ALREADY_REGISTERED or ServerError.INVALID_EMAIL_FORMAT:
                _emailInputField.Refuse();
                RectViewController.ShowMessage(Localize("LOGIN_USER_PLACEHOLDER_EMAIL").InCapitals(), Localize("EMAIL_ALREADY_REGISTERED_ERROR_BODY"));
                break;
            default:
                LoginViewController.TellRefusal(error);
                break;
        }
    }

    /// <summary>Suggests other names, because the player's choice is taken. The form is disabled while the popup is open.</summary>
    public void ShowSuggestUsernamePopup(Error error)
    {
        DisableButtons();
        NameSuggestions.Show(error, Localize("LOGIN_NAME_SUGGESTIONS_TRY_ANOTHER"), SelectUsernameFromPopup, SelectUsernameCancel);
    }

    public void SelectUsernameFromPopup(string userName)
    {
        _usernameInputField.Text = userName;
        Register();
    }

    public void SelectUsernameCancel()
    {
        EnableButtons();
        _usernameInputField.Focus();
    }

    /// <summary>
    /// ShowSuggestUsernamePopup calls this before the popup opens, and SelectUsernameCancel
    /// reverses it through EnableButtons.
    /// </summary>
    public void DisableButtons() => _loginViewController.Entrance.Ask();

    public void EnableButtons() => _loginViewController.Entrance.Leave();
}
