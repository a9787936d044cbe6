namespace Worbix.Lobby;

/// <summary>A team's row in the ranking of its league.</summary>
public sealed class TeamLeagueCellController : PulsingRow
{
    private readonly PlainLabel _position = Text("", Styles.Count, Alignment.Centre);
    private readonly Picture _avatar = new() { KeepsAspect = true };
    private readonly PlainLabel _teamName = Name();
    private readonly PlainLabel _score = Text("", Styles.Count, Alignment.Right);
    private TeamInfoViewController? _teamInfoViewController;
    private Team? _team;

    public TeamLeagueCellController() => this.With(
        _position.At(16, 0, 84, Height),
        _avatar.At(108, 16, 76, 76),
        _teamName.Fill(208, 0, 220, 0),
        _score.AtRight(84, 0, 130, Height),
        new Chip().AtRight(28, 32, 44, 44)).OnClick(OnClick);

    public void SetCellData(int newPosition, Team team)
    {
        _team = team;
        SetColours(newPosition, isOwn: team.teamId == CoreSessionPlayerPersistedData.Instance.GetTeamId());
        _position.Text = Numbers.Text(newPosition);
        _teamName.DoEmojiText(team.name);
        _score.Text = Numbers.Text(team.stats?.score ?? 0);
        _avatar.Sprite = SpriteManager.GetTeamShirtFromId(team.icon);
    }

    public void OnClick() => _teamInfoViewController?.Open(_team!, mustShow: false);

    protected override void OnCreated() => _teamInfoViewController = Locator.FindReference<TeamInfoViewController>();
}
