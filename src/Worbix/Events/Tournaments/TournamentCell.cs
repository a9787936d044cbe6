/*
 * Fills a leaderboard row from a participant and remembers the user behind it, who decides the
 * highlight and what a click does. The full Initialize stores the user, draws avatar, name and
 * score, and leaves the place to ReInitialise, which can be repeated alone when ranks shift. The
 * overload for an event's room sets only name and score and doesn't touch the stored user, so a
 * new cell filled that way has nobody to open on a click.
 */
using Worbix.Account;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>A participant's place and points. The player's own row is highlighted. A click on another row opens that participant's details.</summary>
public sealed class TournamentCell : BehaviourBase
{
    private readonly RankPlate _rank = new();
    private readonly AvatarImage _avatar = new() { ShowsLevel = true };
    private readonly PlainLabel _txtName = Name();
    private readonly PlainLabel _txtScore = Text("", Styles.Count, Alignment.Right);
    private readonly Card _card;
    private PlayerDetailControllerV2? _playerDetailController;
    private WorbixUser? _user;
    private int _score;

    public TournamentCell() => this.Sized(height: 112).With(_card = Card(
        _rank.At(16, 20, 72, 72),
        _avatar.At(108, 16, 80, 80),
        _txtName.Fill(216, 0, 190, 0),
        _txtScore.AtRight(28, 0, 160, 112)).Fill());

    private bool IsPlayer => _user?.userId == Backend.Player.GetUserId();

    public void Initialize(TournamentParticipant a_participant, int a_rank, int a_score)
    {
        // An empty user stands in for a missing one. It must be stored before ReInitialise runs,
        // because IsPlayer compares its id with the player's.
        _user = a_participant.user ?? new WorbixUser();
        SetAvatar(_user);
        SetTexts(IWxUser.Of(_user).GetUserNameStripped(), a_score);
        ReInitialise(a_rank);
        if (!IsPlayer)
        {
            _card.OnClick(OnCellClicked);
        }
    }

    /// <summary>Shows only the name and score of a participant in an event's room.</summary>
    public void Initialize(MultiplayerEventParticipant<EventPlayerState> participant) =>
        SetTexts(participant.RoomParticipant.Username, participant.State.Score);

    /// <summary>Updates the place that the row shows.</summary>
    public void ReInitialise(int a_rank)
    {
        // Ranks count from 0, so an a_rank of 0 is written as 1.
        _rank.Show(a_rank, Numbers.Text(a_rank + 1));
        _card.IsLive = IsPlayer;
        if (IsPlayer)
        {
            _card.InkContent();
        }
    }

    public int GetScore() => _score;

    public void SetAvatar(WorbixUser user) => _avatar.SetAvatar(IWxUser.Of(user), 0, -1);

    /// <summary>Shows the participant's avatar, even if they use a photo.</summary>
    public void SetAvatarImage() => _avatar.SetAvatarImage(_user!);

    public void SetFacebookProfileImage(WorbixUser user) => _avatar.ForceFacebookAvatar(new WxUserWrapper(user));

    public void OnCellClicked()
    {
        // Checked again at click time, because another Initialize may have changed the user since
        // the handler was added.
        if (_user is not null && !IsPlayer)
        {
            _playerDetailController?.Open(new WxUserWrapper(_user));
        }
    }

    protected override void OnCreated() => _playerDetailController = Locator.FindReference<PlayerDetailControllerV2>();

    private void SetTexts(string? name, int score)
    {
        _txtName.DoEmojiText(name);
        _score = score;
        _txtScore.Text = Numbers.Text(score);
    }
}
