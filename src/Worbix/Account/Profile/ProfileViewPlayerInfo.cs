namespace Worbix.Account;

/// <summary>Shows a player's picture and name, and their tournament league and team.</summary>
public sealed class ProfileViewPlayerInfo : BehaviourBase
{
    private readonly AvatarImage _avatarImage = new() { ShowsLevel = true, ShowsBadge = true };
    private readonly PlainLabel _username;
    private readonly Standing _tournamentLeague = new(Icons.Leaderboard);
    private readonly Standing _teamPlayTeam = new(Icons.Teams);

    /// <summary>The player of this device, or null while another player is shown.</summary>
    private IWxUser? _own;

    /// <param name="isWide">True for a row across the screen, false for a column beside the other content.</param>
    public ProfileViewPlayerInfo(bool isWide)
    {
        _username = Heading(alignment: isWide ? Alignment.Left : Alignment.Centre);
        _username.SmallestSize = Styles.Body.Size;
        if (isWide)
        {
            this.With(
                _avatarImage.At(Metrics.Margin, 8, 180, 180),
                _username.At(292, 0, 512, 80),
                Row(16, _tournamentLeague.Grow(), _teamPlayTeam.Grow()).At(292, 100, 740, 96));
        }
        else
        {
            var standings = Row(0, Column(Metrics.Gap, _tournamentLeague.Sized(height: 96), _teamPlayTeam.Sized(height: 96)));
            standings.Alignment = Alignment.Centre;
            this.With(
                _avatarImage.Centred(360, 360, y: 290),
                _username.Centred(984, 80, y: -32),
                standings.Centred(500, 216, y: -200));
        }
    }

    public void SetMyUserData(IWxUser user)
    {
        SetName(user);
        var division = TournamentHelper.GetMyDivision();
        var isPlaying = TournamentHelper.IsTournamentActive() || TournamentHelper.IsTournamentFinished();
        _tournamentLeague.Show(
            division == -1 ? null : BadgeUtils.GetDivisionBadge(division).icon,
            isPlaying ? TournamentHelper.GetDivisionName(division) : Localize("STATS_NO_TOURNAMENT"),
            isPlaying ? Localize("FEATURE_TOURNAMENTS_NAME") : "");
        _own = user;
        OnTeamReceived(Backend.Teams.Team);
    }

    /// <summary>Shows no tournament league, because the leagues of other players aren't known.</summary>
    public void SetOtherUserData(IWxUser user)
    {
        _own = null;
        SetName(user);
        if (user.IsBot())
        {
            _teamPlayTeam.Show(Icons.Info, Localize("PLAYED_BY_COMPUTER"), "");
        }
        else
        {
            ShowTeam(user, user.GetTeamName(), user.GetTeamDivision());
        }
        _tournamentLeague.SetActive(false);
    }

    protected override void OnCreated() => this.FollowTeam(OnTeamReceived);

    /// <summary>Shows the team's own data, which is newer than the copy stored with the player.</summary>
    private void OnTeamReceived(Team? team)
    {
        if (_own is { } user)
        {
            ShowTeam(user, team?.name ?? user.GetTeamName(), team?.division ?? user.GetTeamDivision());
        }
    }

    private void SetName(IWxUser user)
    {
        _username.DoEmojiText(user.GetUserNameStripped());
        _avatarImage.SetAvatar(user, 0, -1);
    }

    private void ShowTeam(IWxUser user, string? name, int division)
    {
        if (user.IsOnATeam())
        {
            _teamPlayTeam.Show(SpriteManager.GetTeamShirtFromId(user.GetTeamIcon()), name ?? "", TeamPlayHelper.GetDivisionName(division));
        }
        else
        {
            _teamPlayTeam.Show(null, Localize("STATS_NO_TEAM"), "");
        }
    }

    private sealed class Standing : Component
    {
        private readonly Picture _picture = new() { KeepsAspect = true };
        private readonly PlainLabel _title = Text("", Styles.Count);
        private readonly PlainLabel _note = Note();
        private readonly Sprite _none;

        public Standing(Sprite none)
        {
            _none = none;
            _title.SmallestSize = Styles.Note.Size;
            var lines = Column(0, _title.Sized(height: 48), _note.Sized(height: 42)).Grow();
            lines.Alignment = Alignment.Left;
            Object.Add(new Stack { IsHorizontal = true, Gap = 20, Alignment = Alignment.Left });
            this.With(_picture.Sized(84, 84), lines);
        }

        /// <param name="picture">If this is null, a faint placeholder is shown.</param>
        /// <param name="note">The second line. If this is empty, there is no second line.</param>
        public void Show(Sprite? picture, string title, string note)
        {
            (_picture.Sprite, _picture.Colour) = (picture ?? _none, picture is null ? Palette.Text3 : SkiaSharp.SKColors.White);
            (_title.Text, _note.Text) = (title, note);
            _note.SetActive(note.Length > 0);
        }
    }
}
