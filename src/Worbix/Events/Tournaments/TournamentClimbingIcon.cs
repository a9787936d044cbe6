namespace Worbix.Events;

/// <summary>Somebody who climbs, or falls back, along the track of a round's summary. 150 × 126.</summary>
public sealed class TournamentClimbingIcon : BehaviourBase
{
    private const float Width = 150;
    private const float Face = 52;
    private const float Rim = 4;

    private readonly Plate _circleFrame = new() { Corner = 0.34f * Face };
    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel _username = Text("", Styles.Tag with { Weight = FontWeight.Medium, Tracking = 0 }, Alignment.Centre);
    private readonly PlainLabel _score = Text("", Styles.Note, Alignment.Centre);

    public TournamentClimbingIcon()
    {
        _username.Colour = Palette.Text2;
        this.Centred(Width, 126).With(
            _circleFrame.At((Width - Face) / 2 - Rim, 0, Face + 2 * Rim, Face + 2 * Rim),
            _avatarImage.At((Width - Face) / 2, Rim, Face, Face),
            _username.AlongTop(30, 58),
            _score.AlongTop(34, 86));
    }

    public TournamentParticipant? participant { get; private set; }

    public SimpleParticipant? SimpleParticipant { get; private set; }

    /// <summary>Where it comes to rest, from the left end of the track.</summary>
    public float targetPosition { get; set; }

    public void SetAsOpponent(TournamentParticipant opponent) => Show(opponent, Palette.Raised);

    public void SetAsOpponent(SimpleParticipant opponent) => Show(opponent, Palette.Raised);

    public void SetAsPlayer(TournamentParticipant player) => Show(player, Palette.Ivory);

    public void SetAsPlayer(SimpleParticipant player) => Show(player, Palette.Ivory);

    /// <summary>In place of a face, the leader shows the division that he leads.</summary>
    public void SetAsLeader(TournamentParticipant leader)
    {
        Show(leader, default);
        _avatarImage.SetSimpleSprite(BadgeUtils.GetDivisionBadge(TournamentHelper.GetMyDivision()).icon);
    }

    public void SetAsLeader(SimpleParticipant leader)
    {
        Show(leader, default);
        _avatarImage.SetSimpleSprite(SpriteManager.GetEventSprite());
    }

    /// <summary>The player's score before the round.</summary>
    public void SetAsGhostPlayer(TournamentParticipant ghost)
    {
        Show(ghost, Palette.Line);
        _username.Text = Localize("TOURNAMENT_ROUND_SUMMARY_PREVIOUS");
        _avatarImage.SetAvatarAlpha(0.5f);
    }

    /// <summary>One sees for a second who was where.</summary>
    public void AnimateMove() => Object.MoveAnchored(new System.Numerics.Vector2(targetPosition, 0), 1).After(1).With(Motion.Both);

    private void Show(TournamentParticipant shown, SkiaSharp.SKColor frame)
    {
        participant = shown;
        var user = new WxUserWrapper(shown.user ?? new WorbixUser());
        _avatarImage.SetAvatar(user, 0, -1);
        SetTexts(user.GetUserNameStripped(), shown.stats?.dailyScore ?? 0, user.GetUserId(), frame);
    }

    private void Show(SimpleParticipant shown, SkiaSharp.SKColor frame)
    {
        SimpleParticipant = shown;
        _avatarImage.SetAvatarImage(shown.AvatarId);
        SetTexts(shown.UserName, shown.Score, shown.UserId, frame);
    }

    private void SetTexts(string name, int points, long userId, SkiaSharp.SKColor frame)
    {
        _username.DoEmojiText(name);
        _score.Text = Numbers.Text(points);
        _score.Colour = userId == CoreSessionPlayerPersistedData.Instance.GetUserId() ? Tone.Accent.Top : Palette.Text;
        _circleFrame.Colour = frame;
    }
}
