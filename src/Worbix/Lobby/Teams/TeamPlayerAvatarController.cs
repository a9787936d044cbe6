/*
 * Holds three looks in the same space and shows one at a time: the member, the invitation or the
 * free place. The setup methods choose the look and also set or clear the stored member. OnClick
 * depends on that member, not on the visible look, so both must change together.
 */
namespace Worbix.Lobby;

/// <summary>One of the six places of a team. It shows a member, a button to invite somebody, or that the place is free.</summary>
public sealed class TeamPlayerAvatarController : BehaviourBase
{
    private readonly AvatarImage _avatarImage = new() { ShowsChips = true };
    private readonly PlainLabel _username = Text("", Styles.Count, Alignment.Centre);
    private readonly Card _profile;
    private readonly Button _invite;
    private readonly Card _vacant;
    private TeamMember? _teamMember;
    /// <summary>
    /// Worked out when the member is set, not on the click, so a change of captain counts only
    /// after the next SetUserData.
    /// </summary>
    private bool _hidePromoteActionsMemberDetails;

    public TeamPlayerAvatarController() => this.With(
        _profile = Card(
            _avatarImage.Centred(188, 188, y: 40),
            _username.AlongBottom(56, 12, 16)).Fill().OnClick(OnClick),
        _invite = ModeCell(Icons.AddPerson, Tone.Sky, Localize("Invite"), OnClick).Fill().Hidden(),
        _vacant = Card(
            Faint(Icon(Icons.Person)).Centred(104, 104, y: 32),
            Faint(Text(Localize("TEAM_INFO_VACANT").InCapitals(), Styles.Tag, Alignment.Centre)).AlongBottom(60, 20, 12)).Fill().Hidden());

    public void SetUserData(TeamMember member, int score)
    {
        _teamMember = member;
        Show(_profile);
        var user = member.user ?? new WorbixUser();
        // The actions stay available only if the player is captain and the member belongs to the
        // player's own team. The team is read only for a captain, so a captain's team must be
        // loaded by then.
        _hidePromoteActionsMemberDetails =
            !TeamPlayHelper.IsTeamCaptain() || user.teamDetails?.teamId != Backend.Teams.Team!.teamId;
        var shown = IWxUser.Of(user);
        _avatarImage.SetAvatar(shown, score, -1);
        _username.DoEmojiText(shown.GetUserNameStripped());
    }

    public void SetInvitePlayer() => SetEmpty(_invite);

    public void SetVacantPlayer() => SetEmpty(_vacant);

    /// <summary>Null for a place without a member.</summary>
    public string? Username() => _teamMember?.user?.username;

    /// <summary>
    /// Serves both the profile and the invite button. The vacant card has no click handler.
    /// </summary>
    public void OnClick()
    {
        if (_teamMember is { } member)
        {
            Locator.Get<TeamMemberInfoController>().Open(member, _hidePromoteActionsMemberDetails);
        }
        else
        {
            Tracking.TrackTeamPlayClickInvite();
            Locator.Get<TeamInviteController>().Open();
        }
    }

    /// <summary>
    /// Returns the part with its own type, so that the layout calls can follow directly.
    /// </summary>
    private static T Faint<T>(T part) where T : Graphic
    {
        part.Colour = Palette.Text3;
        return part;
    }

    private void SetEmpty(Component look)
    {
        // Without this, a click on the invite button would open the previous member, and Username
        // would still return that member's name.
        _teamMember = null;
        Show(look);
    }

    private void Show(Component look) => ShowOnly(look, _profile, _invite, _vacant);
}
