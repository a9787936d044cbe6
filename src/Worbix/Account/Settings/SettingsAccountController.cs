/*
 * Compares the input fields and the chosen avatar with the stored player data, and sends the
 * differences to the server. The Has... properties decide what counts as a change; IsDirty
 * combines them and controls the save button, the question on leaving and whether Save does
 * anything. A save runs from OnSave through the checks in Save to Send, which locks navigation,
 * stores the name and then the other values, and closes the screen on success. Choosing an avatar
 * opens another screen, and _comingFromAvatarSelection keeps the unsaved input until the player
 * returns.
 */
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Lets players change their name, password, email address and picture, and log out.</summary>
public sealed partial class SettingsAccountController : ScreenBase
{
    /// <summary>
    /// Belongs to the shared header, so this screen listens to it only between OnWillShow and
    /// OnHidden.
    /// </summary>
    private Button _saveHeaderButton = null!;

    /// <summary>True when the player comes back from choosing a picture. The fields then keep their texts.</summary>
    private bool _comingFromAvatarSelection;
    /// <summary>
    /// True while a request is under way. It blocks a second save and a log-out; set it through
    /// Loading, which also locks navigation.
    /// </summary>
    private bool _loading;

    /// <summary>Null until the player chooses an avatar.</summary>
    private int? _avatarId;

    /// <summary>The address that the field showed at first. It tells whether the player has edited the field.</summary>
    private string _email = "";

    private static CoreSessionPlayerPersistedData Player => Backend.Player.corePlayerData;

    /// <summary>
    /// An empty field means "keep the name", since Fill leaves it empty. With the stored name
    /// "Ann", the input " Ann " is trimmed and isn't a change.
    /// </summary>
    private bool HasNewName => _usernameInputField.Text.Trim() is { Length: > 0 } name && name != Player.GetUserNameStripped();

    /// <summary>
    /// Clearing the field isn't a change, so an address can be replaced here but not removed.
    /// </summary>
    private bool HasNewEmail => _emailInputField.Text.Trim() is { Length: > 0 } email && email != _email;

    /// <summary>
    /// Text in either field counts, so that a repetition without a password reaches the checks in
    /// Save instead of being ignored.
    /// </summary>
    private bool HasNewPassword => _passwordInputField.Text.Length > 0 || _retypePasswordInputField.Text.Length > 0;

    /// <summary>True if the player has chosen a new avatar. While their picture comes from the social network, every avatar is new.</summary>
    private bool HasNewAvatar => _avatarId is { } id && (id != Player.GetAvatarId() || Backend.Player.FacebookData.IsUsingImage());

    private bool IsDirty => HasNewName || HasNewEmail || HasNewPassword || HasNewAvatar;

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnHidden += OnHidden;
        Controller.OnBackPressed += OnBack;
        _saveHeaderButton = HeaderController.Instance!.GetButton(HeaderButtonOption.Save)!.Get<Button>()!;
    }

    private void OnWillShow()
    {
        // OnHidden removes this handler again. Otherwise, each visit would add one more, and the
        // button would still save this screen's input while another screen is shown.
        _saveHeaderButton.Clicked += OnSave;
        if (!_comingFromAvatarSelection)
        {
            Fill();
        }
        // Cleared after one use, so that the next ordinary visit starts with fresh fields.
        _comingFromAvatarSelection = false;
        ShowSave();
    }

    private void OnHidden()
    {
        _saveHeaderButton.Clicked -= OnSave;
        Loading(false);
    }

    /// <summary>
    /// Resets the input to the stored values, after which nothing counts as changed. Send uses this
    /// after a successful save, and OnWillShow when the screen opens.
    /// </summary>
    private void Fill()
    {
        _usernameInputField.Text = _passwordInputField.Text = _retypePasswordInputField.Text = "";
        _emailInputField.Text = _email = Player.GetEmail() ?? "";
        _avatarId = null;
        _avatarImage.SetAvatar(WxCoreUserWrapper.Default, 0, -1);
        ShowName();
    }

    private void ShowName() => _usernameText.Text = Player.GetUserNameStripped() ?? "";

    private void OnBack()
    {
        // During a save, the changes are already on their way, so there is nothing to ask.
        if (_loading || !IsDirty)
        {
            Navigation.Pop();
            return;
        }
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            titleText = Localize("Account settings modified"),
            bodyText = Localize("Do you want to save your settings?"),
            confirmButtonText = Localize("Save"),
            cancelButtonText = Localize("Save, not"),
            OnConfirm = OnSave,
            OnCancel = Navigation.Pop,
        });
    }

    /// <summary>
    /// Closes the screen itself only if there was nothing to save. Otherwise, Send closes it after
    /// the server's answer, and it stays open if a check fails.
    /// </summary>
    public void OnSave()
    {
        if (!_loading && Save())
        {
            Navigation.Pop();
        }
    }

    /// <summary>Enter moves from the new password to its repetition. In other fields it saves.</summary>
    private void OnSubmit(string text)
    {
        if (_passwordInputField.HasFocus && text.Length > 0)
        {
            _retypePasswordInputField.Focus();
        }
        else if (IsDirty)
        {
            OnSave();
        }
    }

    /// <summary>True if nothing has changed: the caller can close the screen. Otherwise, it closes when the changes are saved.</summary>
    public bool Save()
    {
        if (!IsDirty)
        {
            return true;
        }
        // Length comes before equality: with a repetition but no password, the player is told that
        // the password is too short.
        if (HasNewPassword && _passwordInputField.Text.Length < RegisterUserViewController.ShortestPassword)
        {
            _passwordInputField.Refuse();
            Tell("Too short password", "Password must contain at least 5 characters");
            return false;
        }
        if (HasNewPassword && _passwordInputField.Text != _retypePasswordInputField.Text)
        {
            _retypePasswordInputField.Refuse();
            Tell("SETTINGS_NEW_PASSWORD", "Passwords does not match");
            return false;
        }
        // Send runs on without being awaited, so this returns false to keep the screen open until
        // the answer arrives.
        Send(_usernameInputField.Text.Trim()).LogFailure();
        return false;
    }

    private async Task Send(string name)
    {
        // While this waits for the server, the player may leave the screen, come back and change something else. So this remembers now which changes
        // it sends.
        var (isHere, changes) = (Stay(), GetChanges());
        Loading(true);
        try
        {
            await _saveHeaderButton.WaitFor(Store());
            Loading(false);
            // If the player has left in the meantime, Fill would wipe newer input and Pop would
            // close a different screen.
            if (isHere())
            {
                Fill();
                Navigation.Pop();
            }
        }
        catch (SkylanceRequestException exception)
        {
            Loading(false);
            Tell(exception);
        }

        async Task Store()
        {
            // Store runs without a pause up to its first await, so this still sees the field as it
            // was when the save began. The name has its own request, which comes first: if it
            // fails, the exception skips the other changes.
            if (HasNewName)
            {
                await Backend.Player.UpdateUserName(name);
                // The settings screen shows the name too, and is updated if it exists.
                Locator.FindReference<SettingsMobileController>()?.ShowName();
                if (isHere())
                {
                    ShowName();
                }
            }
            if (changes.Count > 0)
            {
                await Backend.Player.UpdateUser(changes);
                // The stored password is replaced only after the server has accepted the new one.
                // It is the encoded text from GetChanges, not what the player typed.
                if (changes.GetValueOrDefault("password") is string hash)
                {
                    Player.SetPassword(hash);
                }
            }
        }
    }

    /// <summary>
    /// Collects the changed values under the server's names, without the user name. If only avatar
    /// 12 is new, the result is useFacebookImage = false and avatarId = 12. An empty result means
    /// that UpdateUser isn't called.
    /// </summary>
    private Dictionary<string, object?> GetChanges()
    {
        var changes = new Dictionary<string, object?>();
        if (HasNewPassword)
        {
            changes["password"] = Encryption.Encode(_passwordInputField.Text);
        }
        if (HasNewEmail)
        {
            changes["email"] = _emailInputField.Text.Trim();
        }
        // Both values go together: a chosen avatar also has to switch off the picture from the
        // social network.
        if (HasNewAvatar)
        {
            (changes["useFacebookImage"], changes["avatarId"]) = (false, _avatarId);
        }
        return changes;
    }

    /// <summary>
    /// Picks the message by cause: name suggestions first, then a refused email address, and the
    /// connection popup for everything else.
    /// </summary>
    private void Tell(SkylanceRequestException exception)
    {
        if (NameSuggestions.Of(exception.Error) is not [])
        {
            ShowSuggestUsernamePopup(exception.Error);
        }
        else if (exception.ServerMessage is ServerError.EMAIL_ALREADY_REGISTERED or ServerError.INVALID_EMAIL_FORMAT)
        {
            _emailInputField.Refuse();
            Tell("LOGIN_USER_PLACEHOLDER_EMAIL", "EMAIL_ALREADY_REGISTERED_ERROR_BODY");
        }
        else
        {
            RectViewController.ShowConnectionErrorPopup();
        }
    }

    /// <summary>
    /// The chosen name goes into the field before Send, because Store compares the field, not the
    /// parameter, to decide whether the name is new.
    /// </summary>
    public void ShowSuggestUsernamePopup(Error error) => NameSuggestions.Show(error, Localize("Cancel"), name =>
    {
        _usernameInputField.Text = name;
        Send(name).LogFailure();
    }, _usernameInputField.Focus);

    private static void Tell(string title, string body) => RectViewController.ShowMessage(Localize(title), Localize(body));

    public void Loading(bool isLoading)
    {
        _loading = isLoading;
        Navigation.LockNavigation(isLoading);
    }

    /// <summary>Shows the header's save button only while there is something to save.</summary>
    private void ShowSave()
    {
        Controller.HeaderButtons = IsDirty ? [HeaderButtonOption.Back, HeaderButtonOption.Save] : [HeaderButtonOption.Back];
        HeaderController.Instance!.EnableButtons(Controller.HeaderButtons);
    }

    // ---- the picture

    public void AvatarsMalesClicked() => ChooseAvatar(AvatarSet.FTUEMaleAvatars);

    public void AvatarsFemalesClicked() => ChooseAvatar(AvatarSet.FTUEFemaleAvatars);

    public void AvatarsHalloweenClicked() => ChooseAvatar(AvatarSet.HalloweenAvatars);

    public void AvatarsCampaignClicked() => ChooseAvatar(AvatarSet.CampaignAvatars);

    /// <summary>
    /// Only remembers and previews the avatar; Save sends it. The save button is updated by
    /// OnWillShow when this screen returns.
    /// </summary>
    public void AvatarSelected(int id)
    {
        _avatarId = id;
        _avatarImage.SetSimpleSprite(SpriteManager.GetAvatarFromId(id));
    }

    private void ChooseAvatar(AvatarSet set)
    {
        _comingFromAvatarSelection = true;
        // The avatar to mark as worn: an unsaved choice first, otherwise the stored one. It is
        // null while the picture comes from the social network, because then no avatar is worn.
        int? worn = _avatarId ?? (Backend.Player.FacebookData.IsUsingImage() ? null : Player.GetAvatarId());
        Views.OpenViewOnClick(SelectAvatarController.ViewName, () => SelectAvatarController.Init((int)set, AvatarSelected, worn));
    }
}
