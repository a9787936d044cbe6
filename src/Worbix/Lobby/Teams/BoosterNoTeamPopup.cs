namespace Worbix.Lobby;

/// <summary>In a team with one member, an info button explains why nobody can help. In larger teams, the button is hidden.</summary>
public sealed class BoosterNoTeamPopup : BehaviourBase
{
    public required Button _teamHelpButton { get; init; }

    protected override void OnCreated()
    {
        _teamHelpButton.Clicked += Tell;
        this.FollowTeam(team => _teamHelpButton.SetActive(team?.members is [_]));
    }

    private static void Tell() =>
        RectViewController.ShowMessage(Localize("TEAM_BOOSTER_TEAM_HELP_CANT_TITLE"), Localize("TEAM_BOOSTER_TEAM_HELP_CANT_DESCRIPTION"));
}
