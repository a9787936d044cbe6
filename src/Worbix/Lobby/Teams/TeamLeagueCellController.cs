using Worbix.Wire.Games;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>A team's row in the ranking of its league.</summary>
public sealed class TeamLeagueCellController : PulsingRow
{
    private readonly PlainLabel position = Text("", Styles.Count, Alignment.Centre);
    private readonly Picture avatar = new() { KeepsAspect = true };
    private readonly PlainLabel teamName = Name();
    private readonly PlainLabel score = Text("", Styles.Count, Alignment.Right);
    private TeamInfoViewController? m_TeamInfoViewController;
    private Team? m_Team;

    public TeamLeagueCellController() => this.With(
        position.At(16, 0, 84, Height),
        avatar.At(108, 16, 76, 76),
        teamName.Fill(208, 0, 220, 0),
        score.AtRight(84, 0, 130, Height),
        new Chip().AtRight(28, 32, 44, 44)).OnClick(OnClick);

    public void SetCellData(int newPosition, Team team)
    {
        m_Team = team;
        SetColours(newPosition, isOwn: team.teamId == CoreSessionPlayerPersistedData.Instance.GetTeamId());
        position.Text = Numbers.Text(newPosition);
        teamName.DoEmojiText(team.name);
        score.Text = Numbers.Text(team.stats?.score ?? 0);
        avatar.Sprite = SpriteManager.GetTeamShirtFromId(team.icon);
    }

    public void OnClick() => m_TeamInfoViewController?.Open(m_Team!, mustShow: false);

    protected override void OnCreated() => m_TeamInfoViewController = Locator.FindReference<TeamInfoViewController>();
}
