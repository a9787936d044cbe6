/*
 * Shows one team as a row of a league table; SetCellData must run before a tap, since OnClick
 * opens the team it stored, without an offer to join.
 */
namespace Worbix.Lobby;

public sealed class TeamLeagueCellController : PulsingRow
{
    private readonly Picture _avatar = new() { KeepsAspect = true };
    private Team? _team;

    public TeamLeagueCellController() => this.With(_avatar.At(108, 16, 76, 76)).OnClick(OnClick);

    public void SetCellData(int newPosition, Team team)
    {
        _team = team;
        Show(newPosition, team.name, team.stats?.score, isOwn: team.teamId == Backend.Player.corePlayerData.GetTeamId());
        _avatar.Sprite = SpriteManager.GetTeamShirtFromId(team.icon);
    }

    public void OnClick() => Locator.Get<TeamInfoViewController>().Open(_team!, mustShow: false);
}
