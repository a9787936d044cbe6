/*
 * Builds the home screen's fixed layout once, in the constructor: a top area with picture, name
 * and tabs, the list of games, and the button for a new game. Clicks go to the class's Show
 * methods. No player data is read here; SetTopbarProfile and SetChatNotificationTeamPlay fill in
 * the name, picture and badge when the screen is about to show and on later updates.
 */
using Worbix.Ads.CrossPromo;
using Worbix.Events;
using Worbix.Help;
using Worbix.Scenes;

namespace Worbix.Lobby;

public sealed partial class MainViewController
{
    private readonly AvatarImage _avatarImage = new();
    private readonly PlainLabel _username = Heading(alignment: Alignment.Left);
    private readonly MainTableViewContoller _tableView = new()
    {
        m_CrossPromotionButtonPrefab = new Template<CrossPromotionButton>(static () => new CrossPromotionButton()),
        m_CrossPromoHelper = CrossPromoHelper.Instance,
    };
    /// <summary>
    /// Counts the team's unread messages, and is set to 0 while team play is locked.
    /// </summary>
    private readonly Badge _chatNotificationTeamPlay = Badge();
    private readonly Button _tournamentTab;
    /// <summary>
    /// Shown only while tournaments are available, which SetChatNotificationTeamPlay checks again
    /// on each update.
    /// </summary>
    private readonly Button _eventsTab;
    private readonly Button _teamPlayTab;

    public MainViewController()
    {
        _tournamentTab = IconButton(Icons.Leaderboard, ShowTournamentView);
        _eventsTab = IconButton(Icons.Event, ShowEventListView);
        _teamPlayTab = IconButton(Icons.Teams, ShowTeamPlayView);
        _username.SmallestSize = Styles.Body.Size;
        // The name leads to the same screen as the picture beside it, so only the picture takes the keyboard's focus.
        _username.OnClick(ShowProfileView).Get<Button>()!.TakesFocus = false;
        _avatarImage.Object.Add<FocusRing>();
        var tabs = Row(
            Metrics.Gap,
            _username.Grow(),
            _tournamentTab.Hidden(),
            _eventsTab.With(Breadcrumb(GameFeature.Tournaments)),
            _teamPlayTab.With(Breadcrumb(GameFeature.TeamPlay), _chatNotificationTeamPlay.AtRight(-22, 56, 58, 58)),
            IconButton(Icons.Shop, ShowShopView),
            IconButton(Icons.Settings, ShowSettingsView));
        var newGame = PrimaryButton(Localize("NEW_GAME"), ShowNewGameView, Icons.Add);
        newGame.Object.Add(new ATTPopupInvoker { m_AttPlacement = ATTPlacement.StartNewGame });
        // The picture spans 48 to 176 (48 + 128), so the tabs start at 200 to leave a gap of 24.
        this.Fill().With(Screen(
            _tableView.Fill(top: 348).WideAcross(WorbixHeaderController.Height),
            Area(
                _avatarImage.At(48, 4, 128, 128).OnClick(ShowProfileView),
                tabs.Fill(200, 20, Metrics.Margin, 40)).AlongTop(156, WorbixHeaderController.Height).WideLeft(),
            Foot(newGame).WideLeft()));
    }

    /// <summary>
    /// Needs no field, because RefreshGameLists finds each breadcrumb among the screen's children.
    /// </summary>
    private static FeatureBreadcrumb Breadcrumb(GameFeature feature) => new FeatureBreadcrumb { m_Feature = feature }.AtRight(-22, -22, 58, 58);
}
