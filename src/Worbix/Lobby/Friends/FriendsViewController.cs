using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>People to play with: the player's friends here and elsewhere, and everybody he has played with.</summary>
public sealed class FriendsViewController : BehaviourBase
{
    private readonly Tabs _tabs;
    private readonly IFriendsTab[] m_ViewToggles;
    private ViewNavigationManager m_NavigationManager = null!;
    private int m_PreviousView;

    public FriendsViewController()
    {
        var friends = new WorbixFriendsController();
        var opponents = new PreviousOpponentsController();
        var network = new FacebookFriendsController();
        m_ViewToggles = [friends, opponents, network];
        _tabs = Tabs(ToggleView, Localize("LIST_FRIENDS_FRIENDS_TITLE"), Localize("FRIENDS_PREVIOUS"), Localize("FRIENDS_FACEBOOK"));
        this.Fill().With(Screen(
            _tabs.AlongTop(104, 208, Metrics.Margin),
            friends.Fill(top: 344),
            opponents.Fill(top: 344).Hidden(),
            network.Fill(top: 344).Hidden()));
    }

    public void Open() => m_NavigationManager.Push(Get<RectViewController>()!);

    public void ToggleView(int index)
    {
        m_ViewToggles[m_PreviousView].Clear();
        m_PreviousView = index;
        for (var tab = 0; tab < m_ViewToggles.Length; tab++)
        {
            ((Component)m_ViewToggles[tab]).SetActive(tab == index);
        }
        m_ViewToggles[index].Initialize();
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        Get<RectViewController>()!.OnWillShow += () =>
        {
            _tabs.Selected = 0;
            ToggleView(0);
        };
    }
}

/// <summary>Filled when it is shown, and cleared when another one takes its place.</summary>
internal interface IFriendsTab
{
    void Initialize();

    void Clear();
}
