/*
 * Creates a team or edits the player's current one with the same form. The flag _isEditMode
 * decides the labels, whether the language can change and which request is sent. Open fills the
 * form through SetEditMode before it pushes the screen, and OnWillShow then writes the labels.
 * Saving runs from OnClickCreateTeam through Save to Send, and ends in CreateTeamDone or
 * CreateTeamFailed.
 */
using Worbix.Wire;
using static Worbix.Words.BoardConstants;

namespace Worbix.Lobby;

/// <summary>The screen on which a player makes a team, or the captain changes it.</summary>
public sealed partial class TeamCreateViewController : ScreenBase
{
    private const int FirstShirt = 1010;

    private int _iconId;
    private int _visibilityOpen;
    private bool _isEditMode;

    /// <summary>
    /// Null texts count as empty, as in SetEditMode, or an untouched form would seem changed. The
    /// language is left out because it can't be edited. The name is compared untrimmed, so an added
    /// space is a change.
    /// </summary>
    private bool IsChanged => Backend.Teams.Team is { } team && (_teamName.Text, _iconId, _description.Text, _visibilityOpen)
        != (team.name ?? "", team.icon, team.description ?? "", team.privacy);

    /// <summary>
    /// Opening for an edit does nothing without a team, because SetEditMode copies its values from
    /// that team.
    /// </summary>
    public void Open(bool isEditMode)
    {
        if (!isEditMode || Backend.Teams.Team is not null)
        {
            SetEditMode(isEditMode);
            Navigation.Push(Controller);
        }
    }

    public void SetEditMode(bool isEditMode)
    {
        _isEditMode = isEditMode;
        var team = isEditMode ? Backend.Teams.Team! : new Team { icon = FirstShirt, privacy = TeamPlayHelper.OpenToAll };
        (_teamName.Text, _description.Text, _visibilityOpen) = (team.name ?? "", team.description ?? "", team.privacy);
        ShirtSelected(team.icon);
        _languageButton.IsInteractable = !isEditMode;
    }

    public void OnClickSelectShirt() => Locator.Get<TeamSelectShirtController>().Open(ShirtSelected, _iconId);

    public void ShirtSelected(int id)
    {
        _iconId = id;
        _icon.Sprite = SpriteManager.GetTeamShirtFromId(id);
    }

    /// <summary>Lets the player change the language of their boards, because a new team plays in that language.</summary>
    public void OnClickPickLanguage() => Locator.Get<LanguagePickerViewController>().Open();

    public void OnClickPrivacy()
    {
        // The subtraction swaps OpenToAll and 0: OpenToAll - OpenToAll is 0, and OpenToAll - 0 is
        // OpenToAll. A third privacy value would break this.
        _visibilityOpen = TeamPlayHelper.OpenToAll - _visibilityOpen;
        ShowVisibility();
    }

    public void OnClickCreateTeam()
    {
        // Send stores the trimmed name, so the trimmed length is what counts, and outer spaces
        // don't help to reach the minimum.
        if (_teamName.Text.Trim().Length < TeamPlayHelper.MinTeamNameLength)
        {
            RefuseName("TEAM_CREATE_NAME_TOO_SHORT_TITLE", "TEAM_CREATE_NAME_TOO_SHORT");
        }
        else
        {
            // Nothing awaits this task. Save handles a SkylanceRequestException itself, and other
            // failures are left to LogFailure.
            Save().LogFailure();
        }
    }

    /// <summary>Asks whether to save changes, unless they are being saved already.</summary>
    public void OnClickClose()
    {
        // A new team is dropped without a question, even if a name was typed, because IsChanged
        // compares only with an existing team.
        if (!_isEditMode || !IsChanged || _saveButton.IsWaiting)
        {
            Navigation.Pop();
            return;
        }
        // Confirming takes the same path as the save button, so the name is checked again and the
        // screen closes only after a successful save.
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            titleText = Localize("TEAM_CREATE_ALERT_TITLE_UNSAVED"),
            bodyText = Localize("TEAM_CREATE_ALERT_TEXT_UNSAVED"),
            confirmButtonText = Localize("Save"),
            cancelButtonText = Localize("Save, not"),
            OnConfirm = OnClickCreateTeam,
            OnCancel = Navigation.Pop,
        });
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnBackPressed += OnClickClose;
    }

    /// <summary>Shows what is wrong with the name. Then the player can type another name at once.</summary>
    private void RefuseName(string title, string body)
    {
        _teamName.Focus();
        RectViewController.ShowMessage(Localize(title), Localize(body));
    }

    private void OnWillShow()
    {
        Controller.HeaderTitle = _isEditMode ? "TEAM_CREATE_EDIT_TITLE" : "TEAM_CREATE_CREATE_TITLE";
        // The picker gets no callback from this screen, so the current language is read anew
        // whenever the screen is about to show.
        var language = _isEditMode ? Backend.Teams.Team?.language ?? 0 : FilePersistantManager.GetCurrentLanguage();
        _languageButton.Face.Text = Localize(GetLanguageKeyForIndex(language));
        ShowVisibility();
        NameSaveButton();
    }

    private void ShowVisibility() => (_privacy.Face.Text, _privacy.Face.Icon) = _visibilityOpen == TeamPlayHelper.OpenToAll
        ? (Localize("TEAM_VISIBILITY_OPEN"), Icons.Teams)
        : (Localize("TEAM_VISIBILITY_INVITE"), Icons.Locked);

    private void NameSaveButton() => _saveButton.Face.Text = Localize((_isEditMode, _saveButton.IsWaiting) switch
    {
        (true, true) => "TEAM_SAVING",
        (true, false) => "Save",
        (false, true) => "TEAM_CREATING",
        (false, false) => "TEAM_CREATE_BUTTON",
    });

    private async Task Save()
    {
        // The button's text depends on IsWaiting, so it is set once after WaitFor has taken the
        // request and once more when the request has ended, whatever its outcome.
        var saved = _saveButton.WaitFor(Send());
        NameSaveButton();
        try
        {
            await saved;
            CreateTeamDone();
        }
        catch (SkylanceRequestException exception)
        {
            CreateTeamFailed(exception);
        }
        finally
        {
            NameSaveButton();
        }
    }

    /// <summary>Sends a changed copy. The stored team changes only when the server has accepted the copy.</summary>
    private Task Send()
    {
        // An edit keeps the ids, division and language of the stored team. A new team has only its
        // language set here and otherwise the defaults of Team.
        var (known, isOpen) = (_isEditMode ? Backend.Teams.Team! : new Team { language = FilePersistantManager.GetCurrentLanguage() }, _visibilityOpen == TeamPlayHelper.OpenToAll);
        var team = new Team
        {
            teamId = known.teamId,
            captainId = known.captainId,
            leagueId = known.leagueId,
            division = known.division,
            language = known.language,
            name = _teamName.Text.Trim(),
            icon = _iconId,
            description = _description.Text,
            privacy = _visibilityOpen,
        };
        if (_isEditMode)
        {
            Tracking.TrackTeamPlayTeamEdited(_iconId, team.language, isOpen);
            return Backend.Teams.UpdateTeam(team);
        }
        Tracking.TrackTeamPlayTeamCreated(_iconId, isOpen, team.language);
        return Backend.Teams.CreateTeam(team);
    }

    private void CreateTeamDone()
    {
        if (_isEditMode)
        {
            // The screen is named because the player can leave it during a save, and another
            // screen may then be on top.
            Navigation.Pop(Controller);
        }
        else
        {
            Navigation.ShowTeamInstead();
        }
    }

    private void CreateTeamFailed(SkylanceRequestException exception)
    {
        // Only a refused name leads back to the name field. Other refusals by the server are shown
        // as a connection error.
        if (exception.ServerMessage == ServerError.INVALID_TEAMNAME)
        {
            RefuseName("TEAM_CREATE_NAME_ALREADY_TAKEN_TITLE", "TEAM_CREATE_NAME_ALREADY_TAKEN");
        }
        else
        {
            RectViewController.ShowConnectionErrorPopup();
        }
    }
}
