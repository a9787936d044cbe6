/*
 * Switches between the four pages of the profile and remembers the chosen one while the screen is
 * hidden. OnWillShow reads the cached statistics and opens the saved tab, whose method first makes
 * the page visible and then fills it. OnWillHide saves the active tab again. ShowPlayer requests
 * the statistics separately and shares the result through _userStats.
 */
namespace Worbix.Account;

/// <summary>The player's own page: statistics, what each level brings, rankings and achievements.</summary>
public sealed partial class ProfileControllerV2 : ScreenBase
{
    private UserStatistics? _userStats;
    private Content _activeContent;

    /// <summary>The tab that opens when the screen is shown again.</summary>
    private Content _savedActiveContent;

    /// <summary>
    /// The numeric values are the tab numbers and the indexes into _contents.
    /// </summary>
    private enum Content
    {
        Stats,
        Reward,
        TopList,
        Achievements,
    }

    public void Open()
    {
        // Must come before the push, because OnWillShow opens the saved tab. A return to the
        // screen without this method keeps the tab that OnWillHide saved.
        _savedActiveContent = Content.Stats;
        Navigation.Push(Controller);
    }

    public void ShowStatsContent()
    {
        Show(Content.Stats);
        _statsContent.SetupClassicStatsView(_userStats);
    }

    public void ShowRewardsContent()
    {
        Show(Content.Reward);
        _rewardContent.SetupRewardsView();
    }

    public void ShowTopListContent()
    {
        Show(Content.TopList);
        _topListContent.SetupTopListView();
    }

    public void ShowAchievementsContent()
    {
        Show(Content.Achievements);
        _achievementsContent.SetupAchievementView();
    }

    public void SaveActiveContent() => _savedActiveContent = _activeContent;

    protected override void OnCreated()
    {
        Controller.OnWillShow += () =>
        {
            // Set before Open, because ShowStatsContent passes this value on, even if it is null.
            _userStats = Backend.Statistics.GetAllPlayerStatsFromCache();
            Open(_savedActiveContent);
        };
        Controller.OnWillHide += SaveActiveContent;
        ShowAndFollow(ShowPlayer);
    }

    private void ShowPlayer()
    {
        _portraitPlayerInfo.SetMyUserData(WxCoreUserWrapper.Default);
        _landscapePlayerInfo.SetMyUserData(WxCoreUserWrapper.Default);
        // The result is also stored, so that ShowStatsContent can use it when the player comes
        // back to the first tab.
        Backend.Statistics.GetAllPlayerStats().Then(stats => _statsContent.SetupStatsView(_userStats = stats));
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
        _activeContent = content;
        _tabs.Selected = (int)content;
        ShowOnly(_contents[(int)content], _contents);
    }
}
