using CellKind = Worbix.Lobby.MainTableViewContoller.CellKind;

namespace Worbix.Lobby;

/// <summary>Which cell leads to the player's team.</summary>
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
