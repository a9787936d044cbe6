/*
 * Maps a state of the team play cell to one screen and opens it. For a state without a case, or a
 * screen that can't be found, nothing happens.
 */
using static Worbix.Lobby.MainTableViewContoller;

namespace Worbix.Lobby;

/// <summary>Leads to the screen of team play that fits the player's situation.</summary>
internal static class TeamPlayEntrance
{
    public static void Open(CellKind state)
    {
        switch (state)
        {
            case CellKind.TeamPlayNoTeam:
                Find<TeamTutorialController>()?.Open();
                break;
            case CellKind.TeamPlayHasTeam:
                Find<TeamViewController>()?.Open();
                break;
            case CellKind.TeamPlayActiveGame:
                Find<TeamGameSummaryController>()?.Open();
                break;
            // The popup can't be filled without the archived league, so while that is null this
            // case doesn't match and nothing opens.
            case CellKind.TeamPlayClaimReward when Backend.Teams.ArchivedLeague is { } league:
                Find<TeamRewardPopup>()?.Open(league);
                break;
        }
    }

    private static T? Find<T>() where T : Component => Locator.FindObjectOfTypeAll<T>();
}
