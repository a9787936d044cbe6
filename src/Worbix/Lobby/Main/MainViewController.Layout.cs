using Worbix.Account;
using Worbix.Events;
using Worbix.Help;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

public sealed partial class MainViewController
{
    private readonly AvatarImage m_AvatarImage = new();
    private readonly PlainLabel m_Username = Heading(alignment: Alignment.Left);
    private readonly MainTableViewContoller m_TableView = new()
    {
        m_CrossPromotionButtonPrefab = new Template<CrossPromotionButton>(static () => new CrossPromotionButton()),
        m_CrossPromoHelper = CrossPromoHelper.Instance,
    };
    private readonly Badge m_ChatNotificationTeamPlay = Badge();
    private readonly Loading m_SpinningLoader = Loading();
    private readonly Button m_TournamentTab;
    private readonly Button m_EventsTab;
    private readonly Button _teamPlayTab;

    public MainViewController()
    {
        m_TournamentTab = IconButton(Icons.Leaderboard, ShowTournamentView);
        m_EventsTab = IconButton(Icons.Event, ShowEventListView);
        _teamPlayTab = IconButton(Icons.Teams, ShowTeamPlayView);
        var tabs = Row(
            Metrics.Gap,
            m_TournamentTab.Hidden(),
            m_EventsTab.With(Breadcrumb(GameFeature.Tournaments)),
            _teamPlayTab.With(Breadcrumb(GameFeature.TeamPlay), m_ChatNotificationTeamPlay.AtRight(-22, 56, 58, 58)),
            IconButton(Icons.Shop, ShowShopView),
            IconButton(Icons.Settings, ShowSettingsView));
        tabs.Alignment = Alignment.Right;
        var newGame = PrimaryButton(Localize("NEW_GAME"), ShowNewGameView, Icons.Add);
        newGame.Object.Add(new ATTPopupInvoker { m_AttPlacement = ATTPlacement.StartNewGame });
        this.Fill().With(Screen(
            m_TableView.Fill(top: 348),
            m_SpinningLoader.Centred(320, 110),
            m_AvatarImage.At(48, 196, 128, 128).OnClick(ShowProfileView),
            m_Username.At(200, 212, 400, 96),
            tabs.AtRight(48, 212, 460, 96),
            Foot(newGame)));
    }

    private static FeatureBreadcrumb Breadcrumb(GameFeature feature) => new FeatureBreadcrumb { m_Feature = feature }.AtRight(-22, -22, 58, 58);
}
