namespace Worbix.Lobby;

/// <summary>An info button for players who are alone in their team. It explains why no teammate can find extra words for them.</summary>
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
