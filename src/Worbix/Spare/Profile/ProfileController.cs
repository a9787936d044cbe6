/*
 * Shows the player's own page as a header above four tabs, of which one content is active at a
 * time. Each opening fills the header, shows cached statistics in the first tab, and replaces them
 * when the server's reply arrives. The ranking and its change follow the page of statistics in
 * view, through SnapFinished. _userStats holds the latest statistics, so that returning to the
 * first tab can build its pages again.
 */
namespace Worbix.Account;

/// <summary>The player's own page. When the player opens the statistics of another language, the ranking at the top changes, too.</summary>
public sealed class ProfileController : ScreenBase
{
    private const string TrackedName = "ProfileView";

    private readonly AvatarImage _avatarImage = new() { ShowsLevel = true };
    private readonly PlainLabel _username = Heading(alignment: Alignment.Left);
    private readonly PlainLabel _rank = Score();
    private readonly PlainLabel _rankChangeIndicator = Name();
    private readonly PlainLabel _achievementsProgress = Note(alignment: Alignment.Right);
    private readonly StatContentController _statsContent = new();
    /// <summary>
    /// The index is the number of the tab, so the order here must match the order of the titles
    /// given to Tabs. SetUp runs each time its tab is shown.
    /// </summary>
    private readonly (Component Content, Action SetUp)[] _contents;
    private readonly Tabs _tabs;
    private UserStatistics? _userStats;

    public ProfileController()
    {
        var (rewards, achievements, ranking) = (new RewardsContentContoller(), new AchievementsContentController(), new TopListContentController());
        _contents =
        [
            (_statsContent, () => _statsContent.SetupStatsView(_userStats)),
            (rewards, rewards.SetupRewardsView),
            (achievements, achievements.SetupAchievementView),
            (ranking, ranking.SetupTopListView),
        ];
        // Must be attached before the first SetupStatsView, which raises the event for page 0 and
        // so fills the ranking.
        _statsContent.SnapFinished += SnapFinished;
        this.With(Screen(
            RankedPlayer.Head(_avatarImage.OnClick(ChangeAvatar), _username, _rank),
            _rankChangeIndicator.At(564, 306, 200, 60).Wide(static part => part.At(200, 786, 200, 60)),
            _achievementsProgress.AtRight(56, 312, 260, 48).Wide(static part => part.AtRight(596, 792, 260, 48)),
            _tabs = Tabs(Show, Localize("PROFILE_STATS"), Localize("PROFILE_REWARDS"), Localize("PROFILE_ACHIEVEMENTS"), Localize("PROFILE_TOP_LIST"))
                .AlongTop(104, 440, Metrics.Margin).WideLeft(top: 920, height: 104, margin: Metrics.Margin)).With([.. _contents.Select(static part => part.Content.Fill(top: 568).WideRight(top: 208))]));
    }

    public void Open() => Navigation.Push(Controller);

    public void ChangeAvatar()
    {
        Tracking.TrackChangeAvatarButton(TrackedName);
        Views.OpenViewOnClick(SettingsMobileController.AccountView);
    }

    /// <summary>By how much the ranking differs between the last two days. Null if it is the same.</summary>
    internal static long? ChangeOf(UserStatistic statistic) =>
        statistic.subsetOfRankingOverTime?.OrderByDescending(static day => day.timestamp).Take(2).ToArray() is [var latest, var previous]
        && latest.ranking != previous.ranking
            ? latest.ranking - previous.ranking
            : null;

    protected override void OnCreated() => Controller.OnWillShow += OnWillShow;

    /// <summary>
    /// Runs at each opening, so a changed name, picture or progress appears without building the
    /// screen again.
    /// </summary>
    private void OnWillShow()
    {
        _username.DoEmojiText(WxCoreUserWrapper.Default.GetUserNameStripped());
        _avatarImage.SetAvatar(WxCoreUserWrapper.Default, 0, -1);
        _achievementsProgress.Text = Percent(Backend.Achievements.TotalProgress);
        // Must come before Show(0), whose set-up of the first tab reads this field.
        _userStats = Backend.Statistics.GetAllPlayerStatsFromCache();
        Show(0);
        // The reply updates the field and the pages directly, whichever tab is open by then. The
        // ranking in the header also returns to the first page, because SetupStatsView raises
        // SnapFinished with 0.
        Backend.Statistics.GetAllPlayerStats().Then(stats => _statsContent.SetupStatsView(_userStats = stats));
    }

    private void Show(int tab)
    {
        _tabs.Selected = tab;
        for (var i = 0; i < _contents.Length; i++)
        {
            _contents[i].Content.SetActive(i == tab);
        }
        // Comes after the loop, so the content is already active when it is set up.
        _contents[tab].SetUp();
    }

    /// <summary>
    /// Page 0 is also reported when there are no statistics; the lookup then gives null, and both
    /// the ranking and its change are cleared.
    /// </summary>
    private void SnapFinished(int page)
    {
        var statistic = _statsContent.Shown.ElementAtOrDefault(page);
        var change = statistic is null ? null : ChangeOf(statistic);
        _rank.Text = statistic is null ? "" : Numbers.Text(statistic.ranking);
        // A ranking of 1500 after 1480 gives "+20", and the reverse gives "−20". The format needs
        // no part for zero, because ChangeOf returns null when the rankings are equal.
        _rankChangeIndicator.Text = change is { } points ? $"{points:+#;−#}" : "";
        // A null change compares as false and takes the accent colour, which doesn't matter
        // because its text is empty.
        _rankChangeIndicator.Colour = change > 0 ? Palette.Good : Palette.Accent;
    }
}
