using CellKind = Worbix.Lobby.MainTableViewContoller.CellKind;

namespace Worbix.Lobby;

/// <summary>Chooses the card that the home screen shows for team play.</summary>
public static class TeamPlayCell
{
    extension(TeamPlayHelper)
    {
        public static CellKind GetTeamplayCellState() =>
            !TeamPlayHelper.IsInTeam() ? CellKind.TeamPlayNoTeam
            : TeamPlayHelper.CanClaimReward() ? CellKind.TeamPlayClaimReward
            : TeamPlayHelper.HasActiveTeamGame() ? CellKind.TeamPlayActiveGame
            : CellKind.TeamPlayHasTeam;
    }
}
