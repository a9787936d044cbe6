/*
 * Turns the state of the team play cell, together with the team data held by the backend, into
 * texts and a shirt ready to show. Of chooses by state and leaves the case of a loaded team to
 * OfTeam, which adds the day and the unread messages. The result is a snapshot, so callers have to
 * ask again after the data has changed.
 */
using Worbix.Round;
using static Worbix.Lobby.MainTableViewContoller;

namespace Worbix.Lobby;

/// <summary>The texts and the shirt that the lists of games show for team play.</summary>
internal sealed record TeamPlayLook(string Title, string Note, Sprite Shirt)
{
    /// <summary>The title for places that have room for only one or two words.</summary>
    public string ShortTitle { get => field ?? Title; private init; }

    /// <summary>
    /// Falls back to Note unless a state sets a shorter text.
    /// </summary>
    public string ShortNote { get => field ?? Note; private init; }

    /// <summary>Names the day of the league, such as "Day 3". Empty if the team isn't in a league.</summary>
    public string Day { get; private init; } = "";

    /// <summary>
    /// Set only by OfTeam, so it is 0 in the other states.
    /// </summary>
    public int UnreadMessages { get; private init; }

    /// <summary>
    /// The order of the cases matters: those with a condition stand before the general one for the
    /// same state. An active game whose data is missing drops to the last case, and a finished
    /// league with a reward of 0 points to the weekly results instead of an amount.
    /// </summary>
    public static TeamPlayLook Of(CellKind state) => state switch
    {
        CellKind.TeamPlayHasTeam when TeamPlayHelper.IsTeamFetched() => OfTeam(Backend.Teams.Team!),
        CellKind.TeamPlayHasTeam => new(Localize("TEAM_MAIN_CELL_TITLE"), Localize("Loading..."), SpriteManager.GetDefaultTeamShirt()),
        CellKind.TeamPlayActiveGame when Backend.Teams.TeamGame is { } game => new(
            Localize("TEAM_MAIN_CELL_TITLE_GAME_WITH_X", game.Opponent?.usernameStripped),
            BaseGameSummaryController.DescribeNextStep(game),
            OwnShirt)
        {
            ShortTitle = game.Opponent?.usernameStripped ?? "",
        },
        CellKind.TeamPlayClaimReward when TeamPlayHelper.GetRewardAmount() is > 0 and var reward => new(
            Localize("TEAM_MAIN_CELL_TITLE"),
            Localize("TOURNAMENT_MENU_CELL_DESCRIPTION_FINISHED", Numbers.Text(reward)),
            OwnShirt)
        {
            ShortNote = Localize("X_COINS", Numbers.Text(reward)),
        },
        CellKind.TeamPlayClaimReward => new(Localize("TEAM_MAIN_CELL_TITLE"), Localize("SEE_WEEKLY_RESULTS"), OwnShirt),
        _ => new(Localize("TEAM_MAIN_CELL_TITLE"), Localize("TEAM_MAIN_CELL_SUBTITLE"), SpriteManager.GetDefaultTeamShirt()),
    };

    private static Sprite OwnShirt => Backend.Teams.Team is { } team ? SpriteManager.GetTeamShirtFromId(team.icon) : SpriteManager.GetDefaultTeamShirt();

    private static TeamPlayLook OfTeam(Team team)
    {
        var league = Backend.Teams.TeamLeague;
        // Position 3 among 20 teams gives "3/20". "Loading..." appears only while the league is
        // missing although the team has a league id, where -1 means that it has none.
        var place = league?.teams is { Count: > 0 } teams && team.leagueStats is { } standing
            ? Localize("TOURNAMENT_PANEL_PLACE_X", $"{standing.position}/{teams.Count}")
            : Localize(league is null && team.leagueId != -1 ? "Loading..." : "");
        return new TeamPlayLook(team.name ?? "", place, OwnShirt)
        {
            Day = league is null ? "" : Localize("TOURNAMENT_MENU_CELL_DAY_X", CommonHelper.GetCurrentDay(league.startDate)),
            UnreadMessages = TeamPlayHelper.GetNumberOfUnreadChatMessages(team.chatConversation),
        };
    }
}
