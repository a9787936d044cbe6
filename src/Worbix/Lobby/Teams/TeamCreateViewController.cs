using Worbix.Wire;
using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using static Worbix.Words.BoardConstants;

namespace Worbix.Lobby;

/// <summary>Where a team is made, and where its captain changes it.</summary>
public sealed partial class TeamCreateViewController : BehaviourBase
{
    private const int FirstShirt = 1010;
    private const int OpenToAll = 1;

    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private int m_IconId;
    private int m_VisibilityOpen;
    private bool m_IsEditMode;
    private bool _isSaving;

    private static TeamplayMethodsExtended Service => TeamplayMethodsExtended.Instance;

    private bool IsChanged => Service.Team is { } team && (m_teamName.Text, m_IconId, m_description.Text, m_VisibilityOpen)
        != (team.name ?? "", team.icon, team.description ?? "", team.privacy);

    public void Open(bool isEditMode)
    {
        if (!isEditMode || Service.Team is not null)
        {
            SetEditMode(isEditMode);
            m_NavigationManager.Push(m_ViewController);
        }
    }

    public void SetEditMode(bool isEditMode)
    {
        m_IsEditMode = isEditMode;
        var team = isEditMode ? Service.Team! : new Team { icon = FirstShirt, privacy = OpenToAll };
        (m_teamName.Text, m_description.Text, m_VisibilityOpen) = (team.name ?? "", team.description ?? "", team.privacy);
        ShirtSelected(team.icon);
        m_languageButton.IsInteractable = !isEditMode;
    }

    public void OnClickSelectShirt() => Locator.FindReference<TeamSelectShirtController>()!.Open(ShirtSelected);

    public void ShirtSelected(int id)
    {
        m_IconId = id;
        m_icon.Sprite = SpriteManager.GetTeamShirtFromId(id);
    }

    /// <summary>A new team plays in the language of the player's board.</summary>
    public void OnClickPickLanguage() => Locator.FindReference<LanguagePickerViewController>()!.Open();

    public void OnClickPrivacy()
    {
        m_VisibilityOpen = OpenToAll - m_VisibilityOpen;
        ShowVisibility();
    }

    public void OnClickCreateTeam()
    {
        if (m_teamName.Text.Trim().Length < TeamPlayHelper.MinTeamNameLength)
        {
            Tell("TEAM_CREATE_NAME_TOO_SHORT_TITLE", "TEAM_CREATE_NAME_TOO_SHORT");
        }
        else if (!_isSaving)
        {
            Save().LogFailure(nameof(TeamCreateViewController));
        }
    }

    /// <summary>Changes are not lost without a question.</summary>
    public void OnClickClose()
    {
        if (_isSaving)
        {
            return;
        }
        if (!m_IsEditMode || !IsChanged)
        {
            m_NavigationManager.Pop();
            return;
        }
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            titleText = Localize("TEAM_CREATE_ALERT_TITLE_UNSAVED"),
            bodyText = Localize("TEAM_CREATE_ALERT_TEXT_UNSAVED"),
            confirmButtonText = Localize("Save"),
            cancelButtonText = Localize("Cancel"),
            OnConfirm = OnClickCreateTeam,
            OnCancel = m_NavigationManager.Pop,
        });
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
        m_ViewController.OnBackPressed += OnClickClose;
    }

    private static void Tell(string title, string body) => RectViewController.ShowMessage(Localize(title), Localize(body));

    private void OnWillShow()
    {
        m_ViewController.HeaderTitle = m_IsEditMode ? "TEAM_CREATE_EDIT_TITLE" : "TEAM_CREATE_CREATE_TITLE";
        var language = m_IsEditMode ? Service.Team?.language ?? 0 : FilePersistantManager.GetCurrentLanguage();
        m_languageButton.Face.Text = Localize(GetLanguageKeyForIndex(language));
        ShowVisibility();
        ShowSaving(false);
    }

    private void ShowVisibility() => (m_privacy.Face.Text, m_privacy.Face.Icon) = m_VisibilityOpen == OpenToAll
        ? (Localize("TEAM_VISIBILITY_OPEN"), Icons.Teams)
        : (Localize("TEAM_VISIBILITY_INVITE"), Icons.Locked);

    private void ShowSaving(bool isSaving)
    {
        _isSaving = isSaving;
        m_saveButton.IsInteractable = !isSaving;
        m_saveButton.Face.Text = m_IsEditMode
            ? Localize(isSaving ? "TEAM_SAVING" : "Save")
            : Localize(isSaving ? "TEAM_CREATING" : "TEAM_CREATE_BUTTON");
    }

    private async Task Save()
    {
        ShowSaving(true);
        try
        {
            await Send();
            CreateTeamDone();
        }
        catch (SkylanceRequestException exception)
        {
            CreateTeamFailed(exception);
        }
        finally
        {
            ShowSaving(false);
        }
    }

    /// <summary>The team as it is known stays as it was until the server has agreed.</summary>
    private Task Send()
    {
        var (known, isOpen) = (m_IsEditMode ? Service.Team! : new Team { language = FilePersistantManager.GetCurrentLanguage() }, m_VisibilityOpen == OpenToAll);
        var team = new Team
        {
            teamId = known.teamId,
            captainId = known.captainId,
            leagueId = known.leagueId,
            division = known.division,
            language = known.language,
            name = m_teamName.Text.Trim(),
            icon = m_IconId,
            description = m_description.Text,
            privacy = m_VisibilityOpen,
        };
        if (m_IsEditMode)
        {
            Tracking.TrackTeamPlayTeamEdited(m_IconId, team.language, isOpen);
            return Service.UpdateTeam(team);
        }
        Tracking.TrackTeamPlayTeamCreated(m_IconId, isOpen, team.language);
        return Service.CreateTeam(team);
    }

    private void CreateTeamDone()
    {
        if (!m_NavigationManager.IsActiveView(m_ViewController))
        {
            return;
        }
        if (m_IsEditMode)
        {
            m_NavigationManager.Pop();
        }
        else
        {
            m_NavigationManager.ShowTeamInstead();
        }
    }

    private static void CreateTeamFailed(SkylanceRequestException exception)
    {
        if (exception.ServerMessage == ServerError.INVALID_TEAMNAME)
        {
            Tell("TEAM_CREATE_NAME_ALREADY_TAKEN_TITLE", "TEAM_CREATE_NAME_ALREADY_TAKEN");
        }
        else
        {
            RectViewController.ShowConnectionErrorPopup();
        }
    }
}
