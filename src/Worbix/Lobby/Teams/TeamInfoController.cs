/*
 * Lays out a team's shirt, name, figures and two rows of three places, and fills them in stages as
 * data arrives. TeamInfoViewController calls ResetTeamData first, then SetTeamData and the
 * members, and at the end SetLeagueData, StopSpinner or both. SetTeamData supplies the position
 * and SetLeagueData the number of teams; both end in ShowPlace, which draws them as one figure.
 * SetPlayerDataTeamView and SetPlayerDataTeamPopup differ in who gets the first place, and share
 * SetPlayerData for the rest.
 */
namespace Worbix.Lobby;

/// <summary>A team with its place in the league and its six members, for the team's own screen and for a popup.</summary>
public sealed class TeamInfoController : BehaviourBase
{
    /// <summary>
    /// Must cover the lowest row of members, which starts at 756 and is 344 high, so it ends at
    /// 1100.
    /// </summary>
    public const float Height = 1104;

    private readonly Gradient _divisionBackgroundGradient = new() { Corner = Metrics.CellCorner };
    private readonly Picture _teamAvatar = new() { KeepsAspect = true };
    private readonly PlainLabel _teamName = Heading(alignment: Alignment.Left);
    private readonly PlainLabel _teamDescription = Note(alignment: Alignment.UpperLeft);
    private readonly PlainLabel _teamWinsLosses = Text("", Styles.Count);
    private readonly PlainLabel _place = Figure();
    private readonly PlainLabel _teamChips = Figure();
    private readonly PlainLabel _day = Figure();
    private readonly Card _placeTextObject;
    private readonly Card _dayFact;
    /// <summary>
    /// The layout takes places 0 to 2 and 3 to 5 from this array, so a MaxMemberCount below six
    /// would make AsSpan throw, and places beyond six would not be laid out.
    /// </summary>
    private readonly TeamPlayerAvatarController[] _members = [.. Enumerable.Range(0, TeamPlayHelper.MaxMemberCount).Select(static _ => new TeamPlayerAvatarController())];
    private int _position;
    private int _teams;
    private bool _isLoadingLeague;

    public TeamInfoController()
    {
        (_teamDescription.Style, _teamDescription.Wraps) = (Styles.Note with { IsTyped = true }, true);
        _placeTextObject = Fact("TEAM_INFO_PLACE", _place);
        _dayFact = Fact("TEAM_LEAGUE_DAY", _day);
        this.With(
            _divisionBackgroundGradient.At(0, 4, 200, 200).With(_teamAvatar.Centred(160, 160)),
            Area(Area(
                _teamName.Fill(right: 72, bottom: 148),
                _teamDescription.AlongTop(92, 62),
                _teamWinsLosses.AlongTop(44, 164)).Fill(left: 232)).AlongTop(208),
            Row(Metrics.Gap, _placeTextObject, Fact("TEAM_INFO_CHIPS", _teamChips), _dayFact).AlongTop(132, 232),
            Places(_members.AsSpan(0, 3)).AlongTop(344, 388),
            Places(_members.AsSpan(3, 3)).AlongTop(344, 756));
    }

    /// <summary>True in the popup about a team. There, the team's wins and losses and the current day of its league are hidden.</summary>
    public bool teamInfoPopup { get; init; }

    public void ResetTeamData()
    {
        // Makes ShowPlace draw … until SetLeagueData or StopSpinner clears the flag, so one of
        // them has to follow.
        _isLoadingLeague = true;
        (_position, _teams) = (0, 0);
        (_teamName.Text, _teamDescription.Text, _teamWinsLosses.Text, _day.Text, _teamChips.Text) = ("", "", "", "", "0");
        _teamAvatar.Sprite = SpriteManager.GetDefaultTeamShirt();
        _placeTextObject.SetActive(false);
        _dayFact.SetActive(false);
        _members[0].SetUserData(new TeamMember(), 0);
        foreach (var place in _members.AsSpan(1))
        {
            place.SetVacantPlayer();
        }
    }

    public void SetTeamData(Team team)
    {
        _teamName.DoEmojiText(team.name);
        _teamDescription.DoEmojiText(team.description);
        _teamAvatar.Sprite = SpriteManager.GetTeamShirtFromId(team.icon);
        if (!teamInfoPopup)
        {
            _teamWinsLosses.Text = Localize("TEAM_TABLE_WINS_NUMBER", team.stats?.won ?? 0) + "   "
                + Localize("TEAM_TABLE_LOSSES_NUMBER", team.stats?.lost ?? 0);
        }
        _teamChips.Text = Numbers.Text(team.stats?.score ?? 0);
        DivisionGradient.SetGradientToDivision(_divisionBackgroundGradient, team.division);
        _position = team.stats?.position ?? 0;
        _placeTextObject.SetActive(team.leagueId != -1);
        ShowPlace();
    }

    public void SetLeagueData(TeamLeague league)
    {
        // Cleared before ShowPlace runs, so a league whose team list is null or empty shows –
        // rather than …
        _isLoadingLeague = false;
        _teams = league.teams?.Count ?? 0;
        _placeTextObject.SetActive(true);
        ShowPlace();
        _dayFact.SetActive(!teamInfoPopup);
        _day.Text = $"{CommonHelper.GetCurrentDay(league.startDate)}/7";
    }

    /// <summary>Shows the player first, then the other members.</summary>
    public void SetPlayerDataTeamView()
    {
        var player = TeamPlayHelper.GetPlayerTeamMember();
        _members[0].SetUserData(player, player.stats?.score ?? 0);
        SetPlayerData(1, TeamPlayHelper.GetAllOtherMembers(), TeamPlayHelper.IsTeamCaptain());
    }

    /// <summary>
    /// Being a captain is not enough here, since the popup can show another team: the ids must
    /// match too. The captain check comes first, so the own team is read only for a captain.
    /// </summary>
    public void SetPlayerDataTeamPopup(Team team) => SetPlayerData(
        0, team.members ?? [], TeamPlayHelper.IsTeamCaptain() && team.teamId == Backend.Teams.Team!.teamId);

    /// <param name="isMyTeam">True if the player is the team's captain, and can invite somebody to its free places.</param>
    public void SetPlayerData(int startIndex, List<TeamMember> teamMembers, bool isMyTeam)
    {
        // Places past the end of the list get null from ElementAtOrDefault and so become free.
        // With startIndex 1 and three members, places 1 to 3 show them, and places 4 and 5 offer
        // an invitation or stay vacant. Members who don't fit are left out.
        for (var place = startIndex; place < _members.Length; place++)
        {
            if (teamMembers.ElementAtOrDefault(place - startIndex) is { } member)
            {
                _members[place].SetUserData(member, member.stats?.score ?? 0);
            }
            else if (isMyTeam)
            {
                _members[place].SetInvitePlayer();
            }
            else
            {
                _members[place].SetVacantPlayer();
            }
        }
    }

    /// <summary>Shows the members' scores from the team's league. They are newer than the scores that were shown before.</summary>
    public void UpdatePlayerScores(Team team)
    {
        foreach (var place in _members)
        {
            // Pairs places and members by username, so the order of the two lists doesn't matter.
            // A place without a name, or whose name the league's team lacks, keeps what it shows.
            if (place.Username() is { } name && team.members?.Find(member => member.user?.username == name) is { } member)
            {
                place.SetUserData(member, member.stats?.score ?? 0);
            }
        }
    }

    /// <summary>Called when the team has no league, or the league can't be loaded.</summary>
    public void StopSpinner()
    {
        _isLoadingLeague = false;
        ShowPlace();
    }

    private static PlainLabel Figure() => Text("", Styles.Title, Alignment.Centre);

    private static Card Fact(string name, PlainLabel figure) => Card(
        Caption(Localize(name).InCapitals(), Alignment.Centre).AlongTop(40, 18, 12),
        figure.AlongBottom(64, 10, 12)).Sized(0).Grow();

    private static Stack Places(ReadOnlySpan<TeamPlayerAvatarController> places)
    {
        var row = Row(Metrics.Gap);
        foreach (var place in places)
        {
            row.With(place.Sized(0).Grow());
        }
        return row;
    }

    /// <summary>
    /// A position of 3 among 10 teams gives 3/10. Without a count it is … while the league loads
    /// and – once loading has ended.
    /// </summary>
    private void ShowPlace() => _place.Text = _teams > 0 ? $"{_position}/{_teams}" : _isLoadingLeague ? "…" : "–";
}
