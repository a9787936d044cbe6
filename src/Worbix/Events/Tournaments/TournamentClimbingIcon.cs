using System.Numerics;

namespace Worbix.Events;

/// <summary>
/// A participant's icon in a round's summary. It stands on a step, and moves to the participant's new place. Better places are further to the right,
/// and have higher steps.
/// </summary>
public sealed class TournamentClimbingIcon : BehaviourBase
{
    public const float Width = 184;

    private const float AvatarSide = 104;
    private const float LowestStep = 112;
    private const float HighestStep = 240;

    private readonly Slab _step = new() { Tone = Tone.Second, Corner = Metrics.PlateCorner };
    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel _username = Note(alignment: Alignment.Centre);
    private readonly PlainLabel _score = Name(alignment: Alignment.Centre);

    public TournamentClimbingIcon() => this.With(_avatarImage, _step.With(_username.AlongTop(40, 12, 8), _score.AlongTop(50, 50, 8)));

    public TournamentParticipant? participant { get; private set; }

    public SimpleParticipant? SimpleParticipant { get; private set; }

    /// <summary>The place that the icon moves to, measured from the left end of the track.</summary>
    public float targetPosition { get; set; }

    /// <summary>The icon's current place, measured from the left end of the track.</summary>
    public float Position
    {
        get => Box.Anchored.X;
        set
        {
            Box.Anchored = new Vector2(value, 0);
            var height = float.Lerp(LowestStep, HighestStep, value / Math.Max(1, Object.Parent!.Box.Width));
            _step.AlongBottom(height);
            _avatarImage.AlongBottom(AvatarSide, height + 8, (Width - AvatarSide) / 2);
        }
    }

    public void SetAsOpponent(TournamentParticipant opponent) => Show(opponent, Tone.Second);

    public void SetAsOpponent(SimpleParticipant opponent) => Show(opponent, Tone.Second);

    public void SetAsPlayer(TournamentParticipant player) => Show(player, Tone.Accent);

    public void SetAsPlayer(SimpleParticipant player) => Show(player, Tone.Accent);

    /// <summary>Shows the division's badge in place of the leader's avatar.</summary>
    public void SetAsLeader(TournamentParticipant leader)
    {
        Show(leader, Tone.Gold);
        _avatarImage.SetSimpleSprite(BadgeUtils.GetDivisionBadge(TournamentHelper.GetMyDivision()).icon);
    }

    public void SetAsLeader(SimpleParticipant leader)
    {
        Show(leader, Tone.Gold);
        _avatarImage.SetSimpleSprite(SpriteManager.GetEventSprite());
    }

    /// <summary>Shows the player a second time, with their score before the round.</summary>
    public void SetAsGhostPlayer(TournamentParticipant ghost)
    {
        Show(ghost, Tone.Disabled);
        _username.Text = Localize("TOURNAMENT_ROUND_SUMMARY_PREVIOUS");
        _avatarImage.SetAvatarAlpha(0.5f);
    }

    /// <summary>Moves the icon after a second, so that the player first sees the old places.</summary>
    public void AnimateMove() =>
        Tweens.Value(this, () => Position, position => Position = position, targetPosition, 1).After(1).With(Motion.Both);

    private void Show(TournamentParticipant shown, Tone tone)
    {
        participant = shown;
        var user = IWxUser.Of(shown.user ?? new WorbixUser());
        _avatarImage.SetAvatar(user, 0, -1);
        Show(user.GetUserNameStripped(), shown.stats?.dailyScore ?? 0, tone);
    }

    private void Show(SimpleParticipant shown, Tone tone)
    {
        SimpleParticipant = shown;
        _avatarImage.SetAvatarImage(shown.AvatarId);
        Show(shown.UserName, shown.Score, tone);
    }

    private void Show(string name, int points, Tone tone)
    {
        _username.DoEmojiText(name);
        _score.Text = Numbers.Text(points);
        _username.Colour = _score.Colour = tone.Label;
        _step.Tone = tone;
    }
}
