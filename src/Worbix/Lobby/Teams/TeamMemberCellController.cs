namespace Worbix.Lobby;

/// <summary>A member's score and reward in a league of their team.</summary>
public sealed class TeamMemberCellController : PulsingRow
{
    private readonly PlainLabel _position = Text("", Styles.Count, Alignment.Centre);
    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel _teamName = Name();
    private readonly PlainLabel _score = Text("", Styles.Count, Alignment.Right);
    private readonly PlainLabel _coinReward = Text("", Styles.Count, Alignment.Right);
    private TeamMemberInfoController? _teamMemberInfoController;
    private TeamMember? _teamMember;

    public TeamMemberCellController() => this.With(
        _position.At(16, 0, 84, Height),
        _avatarImage.At(108, 16, 76, 76),
        _teamName.Fill(208, 0, 420, 0),
        _score.AtRight(292, 0, 120, Height),
        new Chip().AtRight(236, 32, 44, 44),
        _coinReward.AtRight(84, 0, 140, Height),
        new Coin().AtRight(28, 32, 44, 44)).OnClick(OnClick);

    public void SetCellData(int newPosition, TeamMember member)
    {
        _teamMember = member;
        var user = member.user ?? new WorbixUser();
        SetColours(newPosition, isOwn: user.userId == TeamPlayHelper.GetUserId());
        _position.Text = Numbers.Text(newPosition);
        _avatarImage.SetAvatar(new WxUserWrapper(user), 0, -1);
        _teamName.DoEmojiText(user.usernameStripped);
        _score.Text = Numbers.Text(member.stats?.score ?? 0);
        _coinReward.Text = Numbers.Text(member.reward?.amount ?? 0);
    }

    public void OnClick() => _teamMemberInfoController?.Open(_teamMember!, hideMemberActions: true);

    protected override void OnCreated() => _teamMemberInfoController = Locator.FindReference<TeamMemberInfoController>();
}
