using Worbix.Account;
using Worbix.Round;

namespace Worbix.Lobby;

/// <summary>A player in a list, with a button such as "Play" or "Invite". A press beside the button opens the player's details.</summary>
public class UserCellController : TableCell
{
    public const float Height = 144;

    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel _playerName = Name();
    private readonly PlainLabel _note = Note();
    private readonly Button _playButton;
    private readonly Button _row;
    private IWxUser? _user;

    public UserCellController()
    {
        _playButton = Button(clicked: OnPlayClicked).Sized(250, 92);
        var card = ListRow(_avatarImage, _playerName, _note, _playButton).AlongTop(128, 0, Metrics.Margin).OnClick(CellClicked);
        _row = card.Get<Button>()!;
        this.With(card);
    }

    /// <summary>Called with the number of the row when its button is pressed.</summary>
    public Action<int>? onUserCellClicked { get; set; }

    public void SetCellForWxFriend(IWxUser user, bool alreadyInvited, bool addFriend)
    {
        SetGenericDataCell(user);
        Offer(addFriend ? "Add" : "Play", alreadyInvited ? "Invited" : IsUserBlocked(user.GetUserId()) ? "Blocked" : null, isWaiting: IsAdding(user));
        ShowPairing();
    }

    public void SetCellForBlockedWxFriend(IWxUser user, bool blocked)
    {
        SetGenericDataCell(user);
        Offer(blocked ? "OPPONENT_STATS_UNBLOCK_BUTTON" : "OPPONENT_STATS_BLOCK_BUTTON");
    }

    public void SetCellForWxTeamFriend(IWxUser user, bool alreadyInvited, bool alreadyInTeam, bool addFriend)
    {
        SetGenericDataCell(user);
        _row.IsInteractable = false;
        Offer(addFriend ? "Add" : "Invite", alreadyInvited ? "Invited"
            : alreadyInTeam ? "TEAM_FRIEND_IN_TEAM_ALREADY"
            : IsUserBlocked(user.GetUserId()) ? "Blocked"
            : null, isWaiting: IsAdding(user));
    }

    public void SetCellForFacebookFriend(WorbixUser user, bool alreadyInvited)
    {
        SetGenericDataCell(new WxUserWrapper(user));
        SetCellForFacebook(alreadyInvited, teamInvite: false);
        if (IsUserBlocked(user.userId))
        {
            Offer("Play", "Blocked");
        }
        ShowPairing();
    }

    public void SetCellForFacebook(bool alreadyInvited, bool teamInvite) => Offer(teamInvite ? "Invite" : "Play", alreadyInvited ? "Invited" : null);

    public void SetCellPreviousOpponent(IWxUser user, bool invited, bool isBlocked)
    {
        SetGenericDataCell(user);
        Offer("Play", invited ? "Invited" : isBlocked ? "Blocked" : null);
        ShowPairing();
    }

    public void SetGenericDataCell(IWxUser user)
    {
        _user = user;
        _row.IsInteractable = user.GetUserId() != -1;
        _avatarImage.SetAvatar(user, 0, -1);
        _playerName.DoEmojiText(user.GetUserNameStripped());
        _note.SetActive(false);
    }

    /// <summary>Shows the busy sign on the button until the server has answered.</summary>
    /// <returns>Whether the request was successful. If not, the player has seen a message.</returns>
    public Task<bool> Await(Task request) => _playButton.WaitFor(request.OrConnectionError());

    public void OnPlayClicked() => onUserCellClicked?.Invoke(Row);

    public void CellClicked()
    {
        if (_row.IsInteractable)
        {
            Locator.Get<PlayerDetailControllerV2>().Open(_user!);
        }
    }

    public static bool IsUserBlocked(long opponentId) => Backend.Player.GetBlockedUserIds().Contains(opponentId);

    private static bool IsAdding(IWxUser user) => Backend.Friends.IsAdding(user.GetUserId());

    /// <summary>Says below the name if the button leads to a running game, or accepts an invitation.</summary>
    private void ShowPairing()
    {
        var (pairing, game) = Backend.Games.FindPairing(_user!.GetUserId(), FilePersistantManager.GetCurrentLanguage());
        _note.SetActive(pairing is Pairing.IsInvited or Pairing.Playing);
        _note.Text = pairing == Pairing.Playing ? BaseGameSummaryController.DescribeNextStep(game!) : Localize("Game Invite");
    }

    /// <param name="obstacle">If the button can't be pressed, the translation key of the reason. The button then shows the reason.</param>
    /// <param name="isWaiting">True if the server hasn't answered an earlier press yet.</param>
    private protected void Offer(string key, string? obstacle = null, bool isWaiting = false)
    {
        _playButton.Face.Text = Localize(obstacle ?? key);
        (_playButton.IsInteractable, _playButton.IsWaiting) = (obstacle is null, isWaiting);
        _playButton.Sized(MathF.Max(250, _playButton.Face.LeastWidth(92)));
    }
}
