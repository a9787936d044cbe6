/*
 * Builds the profile screen from an info area, a tab bar and four pages that share one content
 * area. A ProfileControllerV2Layout moves these three areas between their tall and wide places and
 * activates the matching info panel. A click on a tab goes through Open, which leaves one page
 * visible.
 */
namespace Worbix.Account;

public sealed partial class ProfileControllerV2
{
    private readonly ProfileViewPlayerInfo _portraitPlayerInfo = new ProfileViewPlayerInfo(isWide: true).Fill();
    private readonly ProfileViewPlayerInfo _landscapePlayerInfo = new ProfileViewPlayerInfo(isWide: false).Fill();
    private readonly StatContentControllerV2 _statsContent = new() { IsOfPlayer = true };
    private readonly RewardsContentContoller _rewardContent = new();
    private readonly TopListContentControllerV2 _topListContent = new();
    private readonly AchievementsContentControllerV2 _achievementsContent = new();
    private readonly Component[] _contents;
    private readonly Tabs _tabs;

    public ProfileControllerV2()
    {
        // The order must match the Content enum and the tab labels below, because a tab's number
        // is cast to Content and Show uses it as an index here.
        _contents = [_statsContent.Fill(), _rewardContent.Fill(), _topListContent.Fill(), _achievementsContent.Fill()];
        _tabs = Tabs(tab => Open((Content)tab), Localize("PROFILE_STATS"), Localize("PROFILE_REWARDS"), Localize("PROFILE_TOP_LIST"), Localize("PROFILE_ACHIEVEMENTS"));
        // The two buttons are 96 wide. They sit 112 apart in a tall window, which leaves a gap of
        // 16, and 120 apart in a wide one, which leaves 24.
        var info = Area(
            _portraitPlayerInfo,
            _landscapePlayerInfo,
            new BadgeSection().AtRight(Metrics.Margin + 112, 0, 96, 96).Wide(static part => part.Centred(96, 96, x: -60, y: -380)),
            new EditProfileButton().AtRight(Metrics.Margin, 0, 96, 96).Wide(static part => part.Centred(96, 96, x: 60, y: -380))).Fill();
        var tabs = Area(_tabs.AlongTop(104, 0, Metrics.Margin).Wide(static part => part.Centred(984, 104, y: -546))).Fill();
        var content = Area(_contents).Fill();
        this.With(Screen(Area(info, tabs, content).Fill(top: 208).WideAcross(top: 208)));
        Object.Add(new ProfileControllerV2Layout
        {
            m_portraitPlayerInfo = _portraitPlayerInfo,
            m_landscapePlayerInfo = _landscapePlayerInfo,
            m_playerInfoHolder = new(info.Box, new(0, 0.86f), new(1, 1), new(0, 0.3f), new(0.5f, 1)),
            m_tabs = new(tabs.Box, new(0, 0.76f), new(1, 0.85f), new(0, 0.3f), new(0.5f, 1)),
            m_bottomContent = new(content.Box, new(0, 0), new(1, 0.77f), new(0.5f, 0), new(1, 1)),
        });
    }
}
