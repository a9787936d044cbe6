/*
 * Fills a row with a member's place, name, score and coins, and opens the member's details on a
 * click. SetCellData has to run before the row can be clicked, because OnClick passes on the
 * member stored there.
 */
namespace Worbix.Lobby;

/// <summary>A member's score and reward in a league of their team.</summary>
public sealed class TeamMemberCellController : PulsingRow
{
    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel _coinReward = Text("", Styles.Count, Alignment.Right);
    private TeamMember? _teamMember;

    public TeamMemberCellController()
        : base(end: 208) => this.With(
            _avatarImage.At(108, 16, 76, 76),
            _coinReward.AtRight(84, 0, 140, Height),
            new Coin().AtRight(28, 32, 44, 44)).OnClick(OnClick);

    public void SetCellData(int newPosition, TeamMember member)
    {
        _teamMember = member;
        var user = member.user ?? new WorbixUser();
        Show(newPosition, user.usernameStripped, member.stats?.score, isOwn: user.userId == TeamPlayHelper.GetUserId());
        _avatarImage.SetAvatar(new WxUserWrapper(user), 0, -1);
        _coinReward.Text = Numbers.Text(member.reward?.amount ?? 0);
    }

    /// <summary>
    /// Hides the actions even from a captain, so the rows of a league only lead to the member's
    /// card.
    /// </summary>
    public void OnClick() => Locator.Get<TeamMemberInfoController>().Open(_teamMember!, hideMemberActions: true);
}
