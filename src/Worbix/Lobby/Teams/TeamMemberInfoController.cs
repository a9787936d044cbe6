/*
 * Shows a member's card in a popup, with buttons to remove or promote the member if the player may
 * do so. Open fills the popup before pushing it. Both buttons go through Ask, which builds a
 * confirmation from the stored member and sends the request only once the player confirms.
 * CloseAfter then waits for the answer and closes the popup if the request succeeded.
 */
namespace Worbix.Lobby;

/// <summary>Shows a member of a team. Captains can remove members of their own team, or make one of them captain.</summary>
public sealed class TeamMemberInfoController : ScreenBase
{
    private readonly TeamMemberCardController _teamMemberCardController = new();
    private readonly Stack _bottomSection;
    private readonly Button _promoteButton;
    private TeamMember? _teamMember;

    public TeamMemberInfoController() => this.With(
        Scrim(ClosePopup),
        Popup(
            _teamMemberCardController.Sized(height: TeamMemberCardController.Height),
            _bottomSection = Buttons(
                Button(Localize("TEAM_KICK_MEMBER_BUTTON"), OnClickKick, Icons.RemovePerson),
                _promoteButton = Button(Localize("TEAM_PROMOTE_CAPTAIN_BUTTON"), OnClickPromote, Icons.Crown)),
            CloseButton(ClosePopup)));

    public void Open(TeamMember teamMember, bool hideMemberActions)
    {
        SetupWithTeamMember(teamMember, hideMemberActions);
        Navigation.Push(Controller);
    }

    public void SetupWithTeamMember(TeamMember teamMember, bool hideMemberActions)
    {
        _teamMember = teamMember;
        // The caller can only hide the actions, not force them to appear: the player must also be
        // captain, and can't act on themselves.
        _bottomSection.SetActive(
            !hideMemberActions && TeamPlayHelper.IsTeamCaptain() && teamMember.user?.userId != TeamPlayHelper.GetUserId());
        // A member without a user gives null here, which also hides the button.
        _promoteButton.SetActive(teamMember.user?.IsPerson() == true);
        _teamMemberCardController.SetupWithTeamMember(teamMember, 0);
    }

    public void OnClickKick()
    {
        var isOpen = Backend.Teams.Team is { privacy: TeamPlayHelper.OpenToAll };
        Ask("TEAM_KICK_MEMBER_ALERT_TITLE", isOpen ? "" : Localize("TEAM_KICK_MEMBER_ALERT_DESCRIPTION"), "TEAM_KICK_MEMBER_BUTTON", static (team, member) =>
        {
            // Counted when the request starts, so attempts that the server refuses are included.
            Tracking.TrackTeamPlayKickedPlayer($"{member}");
            return Backend.Teams.KickFromTeam(team, member);
        });
    }

    public void OnClickPromote() => Ask(
        "TEAM_PROMOTE_CAPTAIN_ALERT_TITLE", Localize("TEAM_PROMOTE_CAPTAIN_ALERT_DESCRIPTION"), "TEAM_PROMOTE_CAPTAIN_PROMOTE_BUTTON", static (team, member) =>
    {
        Tracking.TrackTeamPlayPromotedToCaptain($"{member}");
        return Backend.Teams.ResignCaptain(team, member);
    });

    public void ClosePopup() => Navigation.Pop();

    /// <summary>
    /// The title and confirm are keys that are localized here, while note is text that is already
    /// localized and only gets the name filled in. Nothing happens for a member without a user,
    /// since the request needs the user's id.
    /// </summary>
    private void Ask(string title, string note, string confirm, Func<long, long, Task> act)
    {
        if (_teamMember?.user is { } user)
        {
            RectViewController.ShowPopup(new MessageChoiceAlertData
            {
                IsWarning = true,
                titleText = Localize(title, user.usernameStripped),
                bodyText = string.Format(note, user.usernameStripped),
                confirmButtonText = Localize(confirm),
                WaitsFor = () => CloseAfter(act(user.teamDetails?.teamId ?? 0, user.userId)),
            });
        }
    }

    private async Task CloseAfter(Task request)
    {
        // Has to be called before the wait, because isHere is asked after it. A late answer then
        // doesn't close anything when isHere no longer holds.
        var isHere = Stay();
        if (await request.OrConnectionError() && isHere())
        {
            Navigation.Pop(Controller);
        }
    }
}
