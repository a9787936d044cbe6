using Worbix.Wire.Games;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>What a member has won for the team in a league, and gets for it.</summary>
public sealed class TeamMemberCellController : PulsingRow
{
    private readonly PlainLabel position = Text("", Styles.Count, Alignment.Centre);
    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel teamName = Name();
    private readonly PlainLabel score = Text("", Styles.Count, Alignment.Right);
    private readonly PlainLabel coinReward = Text("", Styles.Count, Alignment.Right);
    private TeamMemberInfoController? m_TeamMemberInfoController;
    private TeamMember? m_TeamMember;

    public TeamMemberCellController() => this.With(
        position.At(16, 0, 84, Height),
        _avatarImage.At(108, 16, 76, 76),
        teamName.Fill(208, 0, 420, 0),
        score.AtRight(292, 0, 120, Height),
        new Chip().AtRight(236, 32, 44, 44),
        coinReward.AtRight(84, 0, 140, Height),
        new Coin().AtRight(28, 32, 44, 44)).OnClick(OnClick);

    public void SetCellData(int newPosition, TeamMember member)
    {
        m_TeamMember = member;
        var user = member.user ?? new WorbixUser();
        SetColours(newPosition, isOwn: user.userId == TeamPlayHelper.GetUserId());
        position.Text = Numbers.Text(newPosition);
        _avatarImage.SetAvatar(new WxUserWrapper(user), 0, -1);
        teamName.DoEmojiText(user.usernameStripped);
        score.Text = Numbers.Text(member.stats?.score ?? 0);
        coinReward.Text = Numbers.Text(member.reward?.amount ?? 0);
    }

    public void OnClick() => m_TeamMemberInfoController?.Open(m_TeamMember!, hideMemberActions: true);

    protected override void OnCreated() => m_TeamMemberInfoController = Locator.FindReference<TeamMemberInfoController>();
}
