using Worbix.Lobby;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Lets new players replace the name that they were given, or keep it.</summary>
public sealed class ChangeNamePopupController : ScreenBase
{
    /// <summary>The key under which the account stores that the player has seen the introduction.</summary>
    internal const string Welcomed = "game";

    private const string Step = "change_name_popup";

    private readonly TextField _userNameIptField = Input(Localize("SETTINGS_NEW_NAME"));
    private readonly Button _keep;
    private readonly Button _save;

    public ChangeNamePopupController()
    {
        _userNameIptField.TakesName();
        _userNameIptField.EditEnded += OnInputFieldFocusLost;
        this.With(
            Scrim(),
            Popup(
                Crest(Icons.Person, Tone.Accent),
                Heading(Localize("CHANGE_NAME_TITLE")),
                Paragraph(Localize("CHANGE_NAME_NOTE"), Alignment.UpperCentre),
                Field(_userNameIptField, Icons.Edit),
                Buttons(_keep = Button(Localize("CHANGE_NAME_KEEP"), Close), _save = PrimaryButton(Localize("CHANGE_NAME_SAVE"), OnChangeNameClicked))));
    }

    /// <summary>True if the player chose a name when they registered. They aren't asked again.</summary>
    public static bool IsNameChosen
    {
        get => Preferences.GetInt("isNameChosen") != 0;
        set => Preferences.SetInt("isNameChosen", value ? 1 : 0);
    }

    private static string StoredName => WxCoreUserWrapper.Default.GetUserNameStripped();

    public void Open()
    {
        if (IsNameChosen)
        {
            OpenChallenge();
        }
        else if (ServerChoice.EarlierName is { } name)
        {
            TakeOver(name);
        }
        else
        {
            Ask();
        }
    }

    public void OnChangeNameClicked()
    {
        var name = _userNameIptField.Text.Trim();
        if (name.Length == 0 || name == StoredName)
        {
            Close();
        }
        else
        {
            ChangeTo(name);
        }
    }

    /// <summary>An empty field gets the old name back.</summary>
    public void OnInputFieldFocusLost(string text)
    {
        if (string.IsNullOrWhiteSpace(text))
        {
            _userNameIptField.Text = StoredName;
        }
    }

    public void Close()
    {
        Track(7, "close_change_name_popup");
        Navigation.Pop();
        OpenChallenge();
    }

    protected override void OnCreated() => Controller.OnBackPressed += Close;

    /// <summary>Gives the player the name that they have chosen on another server. They are only asked for another name if this name is taken.</summary>
    private async void TakeOver(string name)
    {
        try
        {
            await Backend.Player.UpdateUserName(name);
        }
        catch (SkylanceRequestException)
        {
            Ask();
            return;
        }
        Locator.FindObjectOfTypeAll<MainViewController>()?.SetTopbarProfile();
        OpenChallenge();
    }

    private void Ask()
    {
        _userNameIptField.Text = StoredName;
        Track(0, "display_change_name_popup");
        Navigation.Push(Controller);
    }

    /// <summary>Shows a new player their first opponent. Players who were invited, or who come from another server, already have somebody to play with.</summary>
    private void OpenChallenge()
    {
        // If the player closes the game before this, the introduction starts again next time.
        ViewNavigationManager.FirstTimeUser = false;
        Backend.States.IntroduceOnce(Welcomed);
        Navigation.WhenFree(
            MainViewController.IsInvited || ServerChoice.EarlierName is not null
                ? Locator.Get<MainViewController>().FollowInvitation
                : Locator.Get<NewChallengePopupController>().Open);
    }

    private async void ChangeTo(string name)
    {
        var isHere = Stay();
        Track(1, "request_change_username");
        try
        {
            await _save.WaitFor(Backend.Player.UpdateUserName(name));
        }
        catch (SkylanceRequestException exception)
        {
            Track(3, "error_applying_new_user_name");
            if (!isHere())
            {
                return;
            }
            if (NameSuggestions.Of(exception.Error).Length > 0)
            {
                Suggest(exception.Error);
            }
            else
            {
                RectViewController.ShowConnectionErrorPopup();
            }
            return;
        }
        Track(2, "username_successfully_changed");
        Locator.FindObjectOfTypeAll<MainViewController>()?.SetTopbarProfile();
        if (isHere())
        {
            Close();
        }
    }

    private void Suggest(Error error)
    {
        Track(4, "show_username_options_when_user_name_is_taken");
        NameSuggestions.Show(
            error,
            Localize("Cancel"),
            name =>
            {
                Track(5, "accept_offered_username_when_username_is_taken");
                _userNameIptField.Text = name;
                ChangeTo(name);
            },
            () =>
            {
                Track(6, "reject_offered_username_when_username_is_taken");
                _userNameIptField.Focus();
            });
    }

    private static void Track(int subStep, string name) => Tracking.TrackFTUETutorialFunnel(1, subStep, Step, name, TutorialController.Funnel);
}
