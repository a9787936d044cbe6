using SkylanceApi;
using Worbix.Look;
using Worbix.Services;
using Worbix.Ui;
using static Worbix.Foundation.LocalizationManager;

namespace Worbix.Account;

/// <summary>Another player: who he is, what he has achieved, and what can be done about him.</summary>
public sealed partial class PlayerDetailControllerV2 : BehaviourBase
{
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private InstantiatedViews m_InstantiatedViews = null!;
    private bool m_HasFriends;
    private bool m_Blocked;
    private bool m_Invited;

    public IWxUser? User { get; private set; }

    private static FriendMethodsExtended Friends => FriendMethodsExtended.Instance;

    private bool IsPlayer => User?.GetUserId() == CoreSessionPlayerPersistedData.Instance.GetUserId();

    public void Open(IWxUser newUser)
    {
        User = newUser;
        m_NavigationManager.Push(m_ViewController);
    }

    public void PlayClicked()
    {
        if (m_Invited || User is not { } user)
        {
            return;
        }
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            titleText = string.Format(Localize("Invite X to a game?"), user.GetUserNameStripped()),
            confirmButtonText = Localize("Invite"),
            cancelButtonText = Localize("Cancel"),
            OnConfirm = () =>
            {
                GameMethodsExtended.Instance.SendGameInvite(user.GetUserId(), FilePersistantManager.GetCurrentLanguage());
                m_NavigationManager.Pop();
            },
        });
    }

    /// <summary>Shows the new state at once, and the old one again when the server refuses.</summary>
    public async void AddClicked()
    {
        if (User is not { } user)
        {
            return;
        }
        var wasFriend = m_HasFriends;
        SetFriend(!wasFriend);
        try
        {
            await (wasFriend ? Friends.RemoveWxFriend(user.GetUserId()) : Friends.AdWxFriend(user.GetUserId()));
        }
        catch (SkylanceRequestException exception)
        {
            Debug.LogError(exception.Message);
            if (this.IsAlive() && Shows(user))
            {
                SetFriend(wasFriend);
            }
        }
    }

    public void ViewBadges()
    {
        if (User is { } user)
        {
            Tracking.TrackInspectBadgeClick($"{user.GetUserId()}");
            m_InstantiatedViews.OpenAndReturnView(nameof(BadgeView)).Get<BadgeView>()!.UpdateView(user, isPlayer: false);
        }
    }

    public void SetBlockState(bool isBlocked)
    {
        m_Blocked = isBlocked;
        UpdateButtons();
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_InstantiatedViews);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += Show;
        m_ViewController.OnHidden += m_StatsContent.DestroyPages;
    }

    private void Show()
    {
        var user = User!;
        ShowInfo();
        m_StatsContent.SetupClassicStatsView(null);
        m_Invited = GameMethodsExtended.Instance.GetAllGameListsFromCache().Requests.Exists(game => game.Opponent?.userId == user.GetUserId());
        var language = FilePersistantManager.GetCurrentLanguage();
        SetFriend(IsAmong(Friends.GetMyWxFriendsFromCache(language)));
        LoadStatistics(user).LogFailure(nameof(PlayerDetailControllerV2));
        LoadFriends(user, language).LogFailure(nameof(PlayerDetailControllerV2));
        LoadRecord(user).LogFailure(nameof(PlayerDetailControllerV2));
    }

    private async Task LoadStatistics(IWxUser user)
    {
        m_Spinner.SetActive(true);
        try
        {
            var statistics = await StatisticMethodsExtended.Instance.GetAllUserStats(user.GetUserId());
            // By now somebody else may be shown.
            if (Shows(user))
            {
                m_StatsContent.SetupStatsView(statistics);
            }
        }
        finally
        {
            m_Spinner.SetActive(!Shows(user));
        }
    }

    private async Task LoadFriends(IWxUser user, int language)
    {
        var friends = await Friends.GetWxFriends(language);
        if (Shows(user))
        {
            SetFriend(IsAmong(friends));
        }
    }

    /// <summary>Rankings tell little more than a name. Level, team and badges stand in the player's own record.</summary>
    private async Task LoadRecord(IWxUser user)
    {
        var record = await Friends.FindWxFriend(user.GetUserNameStripped());
        if (Shows(user) && record.userId == user.GetUserId())
        {
            User = new WxUserWrapper(record);
            ShowInfo();
        }
    }

    private bool Shows(IWxUser user) => User?.GetUserId() == user.GetUserId();

    private void ShowInfo()
    {
        m_portraitPlayerInfo.SetOtherUserData(User!);
        m_landscapePlayerInfo.SetOtherUserData(User!);
    }

    private bool IsAmong(WorbixUserList? friends) => friends?.users?.Exists(friend => friend.userId == User!.GetUserId()) == true;

    private void SetFriend(bool isFriend)
    {
        m_HasFriends = isFriend;
        UpdateButtons();
    }

    private void UpdateButtons()
    {
        m_AddHolder.Face.Text = Localize(m_HasFriends ? "OPPONENT_STATS_REMOVE_FRIEND_BUTTON" : "OPPONENT_STATS_ADD_FRIEND_BUTTON");
        m_PlayHolder.Face.Text = Localize(m_Invited ? "Invited" : "Play");
        m_AddHolder.IsInteractable = !IsPlayer && !m_Blocked;
        m_PlayHolder.IsInteractable = m_AddHolder.IsInteractable && !m_Invited;
    }
}
