using Worbix.Lobby;

namespace Worbix.Account;

/// <summary>Blocks or unblocks the player whose details are shown.</summary>
public sealed class BlockButtonController : BehaviourBase
{
    private const float Height = 112;

    private readonly Button _button;
    private PlayerDetails _playerDetailController = null!;
    private bool _blocked;

    public BlockButtonController()
    {
        Object.Add(new Stack { IsHorizontal = true });
        this.With(_button = Kit.Button("", BlockClicked, Icons.Block).Sized(height: Height).Grow());
    }

    public void SetBlockState(bool isBlocked)
    {
        _blocked = isBlocked;
        _playerDetailController.SetBlockState(isBlocked);
        _button.Face.Text = isBlocked ? Localize("OPPONENT_STATS_UNBLOCK_BUTTON") : Localize("OPPONENT_STATS_BLOCK_BUTTON");
        // In some languages, this text is much longer than the texts of the buttons beside it.
        _button.Object.GetOrAdd<LayoutItem>().MinWidth = _button.Face.LeastWidth(Height);
    }

    /// <summary>Blocking an opponent ends all games and invitations with them. Unblocking can't bring these back, so the player is asked first.</summary>
    public void BlockClicked()
    {
        if (_playerDetailController.User is not { } user)
        {
            return;
        }
        var lists = Backend.Games.GetAllGameListsFromCache();
        if (_blocked || !lists.Games.Concat(lists.Invites).Concat(lists.Requests).Any(game => IsWith(game, user.GetUserId())))
        {
            ChangeState(user).LogFailure();
            return;
        }
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            IsWarning = true,
            titleText = Localize("BLOCK_ALERT_TITLE", user.GetUserNameStripped()),
            bodyText = Localize("BLOCK_ALERT_MESSAGE"),
            confirmButtonText = Localize("OPPONENT_STATS_BLOCK_BUTTON"),
            OnConfirm = () => ChangeState(user).LogFailure(),
        });
    }

    /// <summary>Shows at once that the player is blocked or unblocked. If the server refuses, the button returns to its earlier text.</summary>
    private async Task ChangeState(IWxUser user)
    {
        var (userId, wasBlocked) = (user.GetUserId(), _blocked);
        SetBlockState(!wasBlocked);
        var isDone = await (wasBlocked ? Backend.Player.UnblockUser(userId) : Backend.Player.BlockUser(userId)).OrConnectionError();
        if (isDone && !wasBlocked)
        {
            LeaveGamesWith(userId);
            await Backend.Friends.RemoveWxFriend(userId).OrConnectionError();
            _playerDetailController.ShowFriend(userId, isFriend: false);
        }
        if (this.IsAlive())
        {
            // By now, the screen may show another player. So this shows whether that player is blocked.
            ShowStoredState();
        }
    }

    protected override void OnCreated() => _playerDetailController = GetInParents<PlayerDetails>()!;

    protected override void OnEnabled() => ShowStoredState();

    private void ShowStoredState()
    {
        var userId = _playerDetailController.User?.GetUserId();
        // Players can't block themselves, nor their rivals in a campaign, because the campaign needs the rivals.
        _button.IsInteractable = userId is > 0 and var id && !_playerDetailController.IsPlayer && !Backend.Games.IsCampaignOpponent(id);
        SetBlockState(userId is { } shown && Backend.Player.corePlayerData.GetBlockedUsers().Contains(shown));
    }

    private static void LeaveGamesWith(long userId)
    {
        var lists = Backend.Games.GetAllGameListsFromCache();
        foreach (var game in lists.Games.FindAll(game => IsWith(game, userId)))
        {
            Backend.Games.ResignGame(game.id);
        }
        foreach (var game in lists.Invites.Concat(lists.Requests).Where(game => IsWith(game, userId)))
        {
            Backend.Games.DeclineGameInvite(game.id, game.language);
        }
    }

    private static bool IsWith(Game game, long userId) => game.player1User?.userId == userId || game.player2User?.userId == userId;
}
