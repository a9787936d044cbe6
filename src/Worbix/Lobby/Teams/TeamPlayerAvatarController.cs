using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>One of the six places of a team: a member, a way to invite one, or a place that is free.</summary>
public sealed class TeamPlayerAvatarController : BehaviourBase
{
    private readonly AvatarImage _avatarImage = new() { ShowsChips = true };
    private readonly PlainLabel username = Text("", Styles.Count, Alignment.Centre);
    private readonly Card profile;
    private readonly Button invite;
    private readonly Card _vacant;
    private TeamMemberInfoController? m_TeamMemberInfoController;
    private TeamInviteController? m_TeamInviteController;
    private TeamMember? m_TeamMember;
    private bool hidePromoteActionsMemberDetails;

    public TeamPlayerAvatarController() => this.With(
        profile = Card(
            _avatarImage.Centred(188, 188, y: 40),
            username.AlongBottom(56, 12, 16)).Fill().OnClick(OnClick),
        invite = ModeCell(Icons.AddPerson, Tone.Sky, Localize("Invite").InCapitals(), OnClick).Fill().Hidden(),
        _vacant = Card(
            Faint(Icon(Icons.Person)).Centred(104, 104, y: 32),
            Faint(Text(Localize("TEAM_INFO_VACANT").InCapitals(), Styles.Tag, Alignment.Centre)).AlongBottom(60, 20, 12)).Fill().Hidden());

    public void SetUserData(TeamMember member, int score)
    {
        m_TeamMember = member;
        Show(profile);
        var user = member.user ?? new WorbixUser();
        hidePromoteActionsMemberDetails =
            !TeamPlayHelper.IsTeamCaptain() || user.teamDetails?.teamId != TeamplayMethodsExtended.Instance.Team!.teamId;
        _avatarImage.SetAvatar(new WxUserWrapper(user), score, -1);
        username.DoEmojiText(user.usernameStripped);
    }

    public void SetInvitePlayer() => SetEmpty(invite);

    public void SetVacantPlayer() => SetEmpty(_vacant);

    /// <summary>Null for a place without a member.</summary>
    public string? Username() => m_TeamMember?.user?.username;

    public void OnClick()
    {
        if (m_TeamMember is { } member)
        {
            m_TeamMemberInfoController?.Open(member, hidePromoteActionsMemberDetails);
        }
        else if (invite.Object.IsActive)
        {
            Tracking.TrackTeamPlayClickInvite();
            m_TeamInviteController?.Open();
        }
    }

    protected override void OnCreated()
    {
        m_TeamMemberInfoController = Locator.FindReference<TeamMemberInfoController>();
        m_TeamInviteController = Locator.FindReference<TeamInviteController>();
    }

    private static T Faint<T>(T part) where T : Graphic
    {
        part.Colour = Palette.Text3;
        return part;
    }

    private void SetEmpty(Component look)
    {
        m_TeamMember = null;
        Show(look);
    }

    private void Show(Component look)
    {
        foreach (var each in (ReadOnlySpan<Component>)[profile, invite, _vacant])
        {
            each.SetActive(each == look);
        }
    }
}
