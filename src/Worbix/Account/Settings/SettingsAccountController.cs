using Worbix.Wire;
using static Worbix.Client.LocalizationManager;

namespace Worbix.Account;

/// <summary>Where the player changes his name, password, email address and picture, and logs out.</summary>
public sealed partial class SettingsAccountController : BehaviourBase
{
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private InstantiatedViews m_InstantiatedViews = null!;
    private Button m_SaveHeaderButton = null!;

    /// <summary>The screen comes back from the choice of a picture: what was edited stays.</summary>
    private bool m_ComingFromAvatarSelection;
    private bool m_Loading;

    /// <summary>Null until one is chosen.</summary>
    private int? m_AvatarId;

    private static UserMethodsExtended User => UserMethodsExtended.Instance;

    private static CoreSessionPlayerPersistedData Player => User.corePlayerData;

    private bool HasNewName => m_UsernameInputField.Text.Trim() is { Length: > 0 } name && name != Player.GetUserNameStripped();

    private bool HasNewEmail => m_EmailInputField.Text.Trim() is { Length: > 0 } email && email != Player.GetEmail();

    private bool HasNewPassword => m_PasswordInputField.Text.Length > 0 && m_RetypePasswordInputField.Text.Length > 0;

    /// <summary>Choosing the avatar that the player has puts it in place of his picture from the social network.</summary>
    private bool HasNewAvatar => m_AvatarId is { } id && (id != Player.GetAvatarId() || User.FacebookData.IsUsingImage());

    private bool IsDirty => HasNewName || HasNewEmail || HasNewPassword || HasNewAvatar;

    protected override void OnCreated()
    {
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
        m_ViewController.OnHidden += OnHidden;
        m_ViewController.OnBackPressed += OnBack;
        m_SaveHeaderButton = HeaderController.Instance!.GetButton(HeaderButtonOption.Save)!.Get<Button>()!;
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_InstantiatedViews);
    }

    // ---- coming and going

    private void OnWillShow()
    {
        m_SaveHeaderButton.Clicked += OnSave;
        if (!m_ComingFromAvatarSelection)
        {
            Fill();
        }
        m_ComingFromAvatarSelection = false;
        ShowSave();
    }

    private void OnHidden()
    {
        m_SaveHeaderButton.Clicked -= OnSave;
        Loading(false);
    }

    private void Fill()
    {
        m_UsernameInputField.Text = m_PasswordInputField.Text = m_RetypePasswordInputField.Text = "";
        m_EmailInputField.Text = Player.GetEmail() ?? "";
        m_UsernameText.Text = Player.GetUserNameStripped() ?? "";
        m_AvatarId = null;
        m_AvatarImage.SetAvatar(WxCoreUserWrapper.Default, 0, -1);
    }

    private void OnBack()
    {
        if (m_Loading || !IsDirty)
        {
            m_NavigationManager.Pop();
            return;
        }
        var isSaving = false;
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            titleText = Localize("Account settings modified"),
            bodyText = Localize("Do you want to save your settings?"),
            confirmButtonText = Localize("Save"),
            cancelButtonText = Localize("Cancel"),
            OnConfirm = () => isSaving = true,
            OnHidden = () =>
            {
                if (!isSaving || Save())
                {
                    m_NavigationManager.Pop();
                }
            },
        });
    }

    // ---- saving

    public void OnSave()
    {
        if (!m_Loading && Save())
        {
            m_NavigationManager.Pop();
        }
    }

    /// <summary>True when there is nothing to wait for: the screen can close. Otherwise it closes by itself once all is saved.</summary>
    public bool Save()
    {
        if (!IsDirty)
        {
            return true;
        }
        if (HasNewPassword && m_PasswordInputField.Text.Length < RegisterUserViewController.ShortestPassword)
        {
            m_PasswordInputField.Refuse();
            Tell("Too short password", "Password must contain at least 5 characters");
            return false;
        }
        if (HasNewPassword && m_PasswordInputField.Text != m_RetypePasswordInputField.Text)
        {
            m_RetypePasswordInputField.Refuse();
            Tell("Wrong password", "Passwords does not match");
            return false;
        }
        Send(m_UsernameInputField.Text.Trim()).LogFailure(nameof(SettingsAccountController));
        return false;
    }

    private async Task Send(string name)
    {
        Loading(true);
        try
        {
            if (HasNewName)
            {
                await User.UpdateUserName(name);
            }
            if (GetChanges() is { Count: > 0 } changes)
            {
                await User.UpdateUser(changes);
                if (changes.GetValueOrDefault("password") is string hash)
                {
                    Player.SetPassword(hash);
                }
            }
            Fill();
            Loading(false);
            if (m_NavigationManager.IsActiveView(m_ViewController))
            {
                m_NavigationManager.Pop();
            }
        }
        catch (SkylanceRequestException exception)
        {
            Loading(false);
            Tell(exception);
        }
    }

    private Dictionary<string, object?> GetChanges()
    {
        var changes = new Dictionary<string, object?>();
        if (HasNewPassword)
        {
            changes["password"] = Encryption.Encode(m_PasswordInputField.Text);
        }
        if (HasNewEmail)
        {
            changes["email"] = m_EmailInputField.Text.Trim();
        }
        if (HasNewAvatar)
        {
            (changes["useFacebookImage"], changes["avatarId"]) = (false, m_AvatarId);
        }
        return changes;
    }

    private void Tell(SkylanceRequestException exception)
    {
        if (NameSuggestions.Of(exception.Error) is not [])
        {
            ShowSuggestUsernamePopup(exception.Error);
        }
        else if (exception.ServerMessage is ServerError.EMAIL_ALREADY_REGISTERED or ServerError.INVALID_EMAIL_FORMAT)
        {
            Tell("LOGIN_USER_PLACEHOLDER_EMAIL", "EMAIL_ALREADY_REGISTERED_ERROR_BODY");
        }
        else
        {
            RectViewController.ShowConnectionErrorPopup();
        }
    }

    public void ShowSuggestUsernamePopup(Error error) => NameSuggestions.Show(error, Localize("Cancel"), name =>
    {
        m_UsernameInputField.Text = name;
        Send(name).LogFailure(nameof(SettingsAccountController));
    });

    private static void Tell(string title, string body) => RectViewController.ShowMessage(Localize(title), Localize(body));

    public void Loading(bool isLoading)
    {
        m_Loading = isLoading;
        m_NavigationManager.LockNavigation(isLoading);
        m_SpinningLoaderController.SetActive(isLoading);
    }

    /// <summary>The header's button is there while something is to be saved.</summary>
    private void ShowSave()
    {
        m_ViewController.HeaderButtons = IsDirty ? [HeaderButtonOption.Back, HeaderButtonOption.Save] : [HeaderButtonOption.Back];
        m_SaveHeaderButton.SetActive(IsDirty);
    }

    // ---- the picture

    public void AvatarsMalesClicked() => ChooseAvatar(AvatarSet.FTUEMaleAvatars);

    public void AvatarsFemalesClicked() => ChooseAvatar(AvatarSet.FTUEFemaleAvatars);

    public void AvatarsHalloweenClicked() => ChooseAvatar(AvatarSet.HalloweenAvatars);

    public void AvatarsCampaignClicked() => ChooseAvatar(AvatarSet.CampaignAvatars);

    public void AvatarSelected(int id)
    {
        m_ComingFromAvatarSelection = true;
        m_AvatarId = id;
        m_AvatarImage.SetSimpleSprite(SpriteManager.GetAvatarFromId(id));
    }

    private void ChooseAvatar(AvatarSet set)
    {
        m_ComingFromAvatarSelection = true;
        m_InstantiatedViews.OpenViewOnClick(SelectAvatarController.ViewName, () => SelectAvatarController.Init((int)set, AvatarSelected));
    }
}
