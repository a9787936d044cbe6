using Worbix.Lobby;

namespace Worbix.Account;

/// <summary>Lets the player invite, befriend or block another player.</summary>
public abstract class PlayerDetails : ScreenBase
{
    private protected readonly Loading m_Spinner = Kit.Loading();
    private readonly Button _playHolder;
    private readonly Button _addHolder;
    private readonly BlockButtonController _blockHolder = new();

    /// <summary>The navigation's stack can contain this screen several times. These are its players, the latest last.</summary>
    private readonly List<IWxUser> _shownPlayers = [];

    private bool _blocked;
    private bool _isFriend;

    private protected PlayerDetails()
    {
        _playHolder = Kit.PrimaryButton("", PlayClicked, Icons.Play);
        _addHolder = Kit.Button(clicked: AddClicked);
    }

    public IWxUser? User { get; private set; }

    internal bool IsPlayer => User?.GetUserId() == Backend.Player.GetUserId();

    /// <summary>True if the player has an account on the server. New tournaments are filled up with invented players, who have only a name.</summary>
    internal bool IsReal => User?.GetUserId() > 0;

    /// <summary>Shows a player. The player's own name leads to their profile instead, because nobody can befriend or invite themselves.</summary>
    public void Open(IWxUser newUser)
    {
        if (newUser.GetUserId() == Backend.Player.GetUserId())
        {
            Locator.Get<ProfileControllerV2>().Open();
            return;
        }
        Navigation.Push(Controller, () =>
        {
            var place = Places - (Navigation.IsActiveView(Controller) ? 1 : 0);
            _shownPlayers.RemoveRange(place, _shownPlayers.Count - place);
            _shownPlayers.Add(User = newUser);
        });
    }

    public void PlayClicked()
    {
        if (User is { } user)
        {
            GameInvitation.InvitePlayerToGame(user.GetUserId(), user.GetUserNameStripped(), sent: WhileHere(() => Navigation.Pop()));
        }
    }

    /// <summary>Shows at once that the friend is added or removed. If the server refuses, the button returns to its earlier text.</summary>
    public async void AddClicked()
    {
        if (User is not { } user)
        {
            return;
        }
        var wasFriend = _isFriend;
        SetFriend(!wasFriend);
        Task request = wasFriend ? Backend.Friends.RemoveWxFriend(user.GetUserId()) : Backend.Friends.AdWxFriend(user.GetUserId());
        if (!await request.OrConnectionError())
        {
            ShowFriend(user.GetUserId(), wasFriend);
        }
    }

    public void SetBlockState(bool isBlocked)
    {
        _blocked = isBlocked;
        UpdateButtons();
    }

    /// <summary>Shows whether a player is a friend, unless the screen shows another player by now.</summary>
    internal void ShowFriend(long userId, bool isFriend)
    {
        if (this.IsAlive() && User?.GetUserId() == userId)
        {
            SetFriend(isFriend);
        }
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += Show;
        this.FollowChanges(UpdateButtons);
        GameInvitation.Follow(Controller);
    }

    /// <summary>Shows the player's name, avatar and level, as soon as they are loaded.</summary>
    protected abstract void ShowInfo();

    /// <param name="statistics">Null while nothing is known.</param>
    protected abstract void ShowStatistics(UserStatistics? statistics);

    private protected Stack Actions() => Engine.Ui.Row(
        Metrics.Gap,
        _playHolder.Sized(height: 112).Grow(3),
        _addHolder.Sized(height: 112).Grow(),
        _blockHolder.Sized(height: 112).Grow());

    private int Places => Navigation.ViewControllerStack.Count(view => view == Controller);

    private void Show()
    {
        if (Navigation.IsOnScreen(Controller))
        {
            // The navigation's stack may contain this screen several times, each time for another player. The topmost screen shows the last player.
            User = _shownPlayers[Places - 1];
        }
        var user = User!;
        ShowInfo();
        var known = Backend.Statistics.GetAllUserStatsFromCache(user.GetUserId());
        ShowStatistics(known);
        m_Spinner.SetActive(known is null);
        var language = FilePersistantManager.GetCurrentLanguage();
        _blocked = Backend.Player.corePlayerData.GetBlockedUsers().Contains(user.GetUserId());
        SetFriend(IsAmong(Backend.Friends.GetMyWxFriendsFromCache(language)));
        LoadStatistics(user).LogFailure();
        LoadFriends(user, language).LogFailure();
        // LoadRecord searches for the player by name. The search doesn't find rivals in a campaign.
        if (IsReal && !Backend.Games.IsCampaignOpponent(user.GetUserId()))
        {
            LoadRecord(user).LogFailure();
        }
    }

    /// <summary>Loads the player's statistics. They are only shown if the screen still shows the same player when they arrive.</summary>
    private async Task LoadStatistics(IWxUser user)
    {
        try
        {
            var statistics = await Backend.Statistics.GetAllUserStats(user.GetUserId());
            if (Shows(user))
            {
                ShowStatistics(statistics);
            }
        }
        finally
        {
            if (Shows(user))
            {
                m_Spinner.SetActive(false);
            }
        }
    }

    private async Task LoadFriends(IWxUser user, int language)
    {
        var friends = await Backend.Friends.GetWxFriends(language);
        if (Shows(user))
        {
            SetFriend(IsAmong(friends));
        }
    }

    /// <summary>Loads the player's level, team and badges, which are missing if the screen was opened from a ranking.</summary>
    private async Task LoadRecord(IWxUser user)
    {
        var record = await Backend.Friends.FindWxFriend(user.GetUserNameStripped());
        if (Shows(user) && record.userId == user.GetUserId())
        {
            User = new WxUserWrapper(record);
            ShowInfo();
            UpdateButtons();
        }
    }

    private bool Shows(IWxUser user) => User?.GetUserId() == user.GetUserId();

    private bool IsAmong(WorbixUserList? friends) =>
        Backend.Friends.IsAdding(User!.GetUserId()) || friends?.users?.Exists(friend => friend.userId == User.GetUserId()) == true;

    private void SetFriend(bool isFriend)
    {
        _isFriend = isFriend;
        UpdateButtons();
    }

    private void UpdateButtons()
    {
        _addHolder.Face.Text = Localize(_isFriend ? "OPPONENT_STATS_REMOVE_FRIEND_BUTTON" : "OPPONENT_STATS_ADD_FRIEND_BUTTON");
        // Blocking a player takes back the invitation to them.
        var isInvited = !_blocked && User is { } user && GameInvitation.AlreadyInvited(user.GetUserId());
        (_playHolder.Face.Text, _playHolder.Face.Icon) = isInvited ? (Localize("Invited"), Icons.Waiting) : (Localize("Play"), Icons.Play);
        _addHolder.IsInteractable = IsReal && !IsPlayer && !_blocked;
        _playHolder.IsInteractable = _addHolder.IsInteractable && !isInvited;
        // Bots can't be added as friends or blocked. If a bot is already a friend, or is blocked, the player can undo this.
        var isBot = User?.IsBot() == true;
        _addHolder.SetActive(!isBot || _isFriend);
        _blockHolder.SetActive(!isBot || _blocked);
    }
}
