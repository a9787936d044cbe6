/*
 * Shows three rows that lead to editing the team, to the tutorial and to leaving the team. Open
 * pushes the screen, and just before it shows, the edit row is switched on or off. Leaving asks
 * first in a warning popup; its confirmation runs Leave, which tells the backend and goes back to
 * the root screen.
 */
namespace Worbix.Lobby;

/// <summary>The settings of a team. The captain can change the team, and everybody can leave it.</summary>
public sealed class TeamSettingsController : ScreenBase
{
    private readonly Card _editCell;

    public TeamSettingsController() => this.With(Screen(Column(
        Metrics.Gap,
        _editCell = Way(Icons.Edit, Localize("TEAM_CREATE_EDIT_TITLE"), OnClickEdit),
        Way(Icons.Training, Localize("TEAM_SETTINGS_TUTORIAL"), OnClickTutorial),
        Way(Icons.LogOut, Localize("TEAM_SETTINGS_LEAVE"), OnClickLeave)).AlongTop(500, 216, Metrics.Margin)));

    public void Open() => Navigation.Push(Controller);

    public void OnClickEdit()
    {
        Tracking.TrackTeamPlayClickSettingsEditTeam();
        Locator.Get<TeamCreateViewController>().Open(isEditMode: true);
    }

    public void OnClickTutorial()
    {
        Tracking.TrackTeamPlayClickSettingsTutorial();
        Locator.Get<TeamStaticTutorialViewController>().Open();
    }

    /// <summary>
    /// The last member of a team reads a different message. Either message ends with the text from
    /// TeamGameSummaryController.CostOfGivingUp.
    /// </summary>
    public void OnClickLeave() => RectViewController.ShowPopup(new MessageChoiceAlertData
    {
        IsWarning = true,
        titleText = Localize("TEAM_LEAVE_ALERT_TITLE"),
        bodyText = Localize(TeamPlayHelper.IsOnlyPerson() ? "TEAM_LEAVE_ALERT_MESSAGE_LAST" : "TEAM_LEAVE_ALERT_MESSAGE") + TeamGameSummaryController.CostOfGivingUp,
        confirmButtonText = Localize("TEAM_LEAVE_ALERT_LEAVE"),
        OnConfirm = Leave,
    });

    public void OnClickClose() => Navigation.Pop();

    /// <summary>
    /// Asked at each showing and not once in the constructor, so that a change of captain counts
    /// the next time the screen opens.
    /// </summary>
    protected override void OnCreated() => Controller.OnWillShow += () => _editCell.SetActive(TeamPlayHelper.IsTeamCaptain());

    private static Card Way(Sprite icon, string text, Action open) => ListRow(Icon(icon, Tone.Second), Name(text), null, Chevron()).OnClick(open);

    private void Leave()
    {
        // If the player is no longer in a team when they confirm, nothing is sent and the screens
        // stay as they are.
        if (TeamPlayHelper.IsInTeam())
        {
            Tracking.TrackTeamPlayClickSettingsLeaveTeam();
            Backend.Teams.LeaveTeam(Backend.Player.corePlayerData.GetTeamId());
            Locator.FindReference<MainViewController>()?.Clear();
            Navigation.PopToRoot();
        }
    }
}
