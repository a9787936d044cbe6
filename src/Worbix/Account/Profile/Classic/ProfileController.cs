/*
 * Combines a header about the player with four tabs, of which one is visible at a time. Before the
 * page shows, OnWillShow fills the header, selects the first tab with cached statistics and starts
 * a request that replaces them. The ranking in the header isn't set there: it follows the
 * statistics page that statsContent reports through SnapFinished. Open depends on the references
 * that OnCreated has located.
 */
using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>The player's page with his ranking in view: how it stands in the language shown, and which way it went last.</summary>
public sealed class ProfileController : BehaviourBase
{
    private const string TrackedName = "ProfileView";

    private readonly AvatarImage _avatarImage = new() { ShowsLevel = true };
    private readonly PlainLabel username = Heading(alignment: Alignment.Left);
    private readonly PlainLabel rank = Score();
    private readonly PlainLabel rankChangeIndicator = Name();
    private readonly PlainLabel achievementsProgress = Note(alignment: Alignment.Right);
    private readonly StatContentController statsContent = new();
    /// <summary>
    /// The index is the tab's number, so the order must match the labels given to Tabs. SetUp runs
    /// whenever its tab is selected.
    /// </summary>
    private readonly (Component Content, Action SetUp)[] _contents;
    private readonly Tabs _tabs;
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private InstantiatedViews m_InstantiatedViews = null!;
    /// <summary>
    /// Holds cached statistics first and the loaded ones later. The first tab's SetUp reads the
    /// field when it runs, so returning to that tab shows the newest value.
    /// </summary>
    private UserStatistics? m_UserStats;

    public ProfileController()
    {
        var (rewards, achievements, ranking) = (new RewardsContentContoller(), new AchievementsContentController(), new TopListContentController());
        _contents =
        [
            (statsContent, () => statsContent.SetupStatsView(m_UserStats)),
            (rewards, rewards.SetupRewardsView),
            (achievements, achievements.SetupAchievementView),
            (ranking, ranking.SetupTopListView),
        ];
        // Connected before the page first shows, so the header can follow from the first report.
        statsContent.SnapFinished += SnapFinished;
        this.With(Screen(
            _avatarImage.At(Metrics.Margin, 208, 180, 180).OnClick(ChangeAvatar),
            username.At(268, 200, 760, 80),
            rank.At(268, 290, 260, 90),
            rankChangeIndicator.At(540, 306, 200, 60),
            achievementsProgress.AtRight(56, 312, 260, 48),
            _tabs = Tabs(Show, Localize("PROFILE_STATS"), Localize("PROFILE_REWARDS"), Localize("PROFILE_ACHIEVEMENTS"), Localize("PROFILE_TOP_LIST"))
                .AlongTop(104, 440, Metrics.Margin)).With([.. _contents.Select(static part => part.Content.Fill(top: 568))]));
    }

    public void Open() => m_NavigationManager.Push(m_ViewController);

    public void ChangeAvatar()
    {
        Tracking.TrackChangeAvatarButton(TrackedName);
        m_InstantiatedViews.OpenViewOnClick(SettingsMobileController.AccountView);
    }

    /// <summary>The difference between the last two days; null when nothing has changed.</summary>
    internal static long? ChangeOf(UserStatistic statistic) =>
        statistic.subsetOfRankingOverTime?.OrderByDescending(static day => day.timestamp).Take(2).ToArray() is [var latest, var previous]
        && latest.ranking != previous.ranking
            ? latest.ranking - previous.ranking
            : null;

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_InstantiatedViews);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
    }

    private void OnWillShow()
    {
        username.DoEmojiText(WxCoreUserWrapper.Default.GetUserNameStripped());
        _avatarImage.SetAvatar(WxCoreUserWrapper.Default, 0, -1);
        achievementsProgress.Text = $"{AchievementMethodsExtended.Instance.TotalProgress} %";
        // The cache fills the page at once, without waiting for the server.
        m_UserStats = StatisticMethodsExtended.Instance.GetAllPlayerStatsFromCache();
        Show(0);
        // Not awaited, so the page opens meanwhile. If the request fails, the failure is logged
        // and the cached values stay.
        LoadStatistics().LogFailure(nameof(ProfileController));
    }

    private async Task LoadStatistics()
    {
        m_UserStats = await StatisticMethodsExtended.Instance.GetAllPlayerStats();
        // Updates the statistics even if the player has moved to another tab by now; the selected
        // tab isn't changed.
        statsContent.SetupStatsView(m_UserStats);
    }

    private void Show(int tab)
    {
        _tabs.Selected = tab;
        for (var i = 0; i < _contents.Length; i++)
        {
            // Exactly one part stays active, as long as the number is that of a tab.
            _contents[i].Content.SetActive(i == tab);
        }
        _contents[tab].SetUp();
    }

    private void SnapFinished(int page)
    {
        // A page without a statistic, as with an empty list, gives null and clears both labels.
        var statistic = statsContent.Shown.ElementAtOrDefault(page);
        // Days are ordered by their timestamp, newest first. Rankings of 1210 and then 1195 give
        // −15; a single day or two equal rankings give null.
        var change = statistic is null ? null : ChangeOf(statistic);
        rank.Text = statistic is null ? "" : Numbers.Text(statistic.ranking);
        // The format has one part for gains and one for losses: 15 becomes +15. Zero doesn't reach
        // it, because ChangeOf gives null for no change.
        rankChangeIndicator.Text = change is { } points ? $"{points:+#;−#}" : "";
        // Null is not greater than 0, so it takes the second colour too, but the text is empty
        // then.
        rankChangeIndicator.Colour = change > 0 ? Palette.Good : Palette.Accent;
    }
}
