using Worbix.Wire.Games;

namespace Worbix.Account;

/// <summary>The player's own page: statistics, what each level brings, rankings and achievements.</summary>
public sealed partial class ProfileControllerV2 : BehaviourBase
{
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private UserStatistics? m_UserStats;
    private Content m_ActiveContent;

    /// <summary>What the next showing returns to.</summary>
    private Content m_SavedActiveContent;

    private enum Content
    {
        Stats,
        Reward,
        TopList,
        Achievements,
    }

    public void Open() => m_NavigationManager.Push(m_ViewController);

    public void ShowStatsContent()
    {
        Show(Content.Stats);
        m_StatsContent.SetupClassicStatsView(m_UserStats);
    }

    public void ShowRewardsContent()
    {
        Show(Content.Reward);
        m_RewardContent.SetupRewardsView();
    }

    public void ShowTopListContent()
    {
        Show(Content.TopList);
        m_TopListContent.SetupTopListView();
    }

    public void ShowAchievementsContent()
    {
        Show(Content.Achievements);
        m_AchievementsContent.SetupAchievementView();
    }

    /// <summary>For somebody who leads the player away for a moment: the way back ends where he was.</summary>
    public void SaveActiveContent() => m_SavedActiveContent = m_ActiveContent;

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += Show;
    }

    private void Show()
    {
        m_portraitPlayerInfo.SetMyUserData(WxCoreUserWrapper.Default);
        m_landscapePlayerInfo.SetMyUserData(WxCoreUserWrapper.Default);
        m_UserStats = StatisticMethodsExtended.Instance.GetAllPlayerStatsFromCache();
        Open(m_SavedActiveContent);
        m_SavedActiveContent = Content.Stats;
        LoadStatistics().LogFailure(nameof(ProfileControllerV2));
    }

    private async Task LoadStatistics()
    {
        m_UserStats = await StatisticMethodsExtended.Instance.GetAllPlayerStats();
        m_StatsContent.SetupStatsView(m_UserStats);
    }

    private void Open(Content content)
    {
        switch (content)
        {
            case Content.Reward:
                ShowRewardsContent();
                break;
            case Content.TopList:
                ShowTopListContent();
                break;
            case Content.Achievements:
                ShowAchievementsContent();
                break;
            default:
                ShowStatsContent();
                break;
        }
    }

    private void Show(Content content)
    {
        m_ActiveContent = content;
        _tabs.Selected = (int)content;
        for (var i = 0; i < _contents.Length; i++)
        {
            _contents[i].SetActive(i == (int)content);
        }
    }
}
