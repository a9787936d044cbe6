using Worbix.Wire.Games;

namespace Worbix.Account;

/// <summary>Another player: who he is, what he has achieved, and what can be done about him.</summary>
public sealed partial class PlayerDetailControllerV2 : PlayerDetails
{
    private InstantiatedViews m_InstantiatedViews = null!;

    public void ViewBadges()
    {
        if (User is { } user)
        {
            Tracking.TrackInspectBadgeClick($"{user.GetUserId()}");
            m_InstantiatedViews.OpenAndReturnView(nameof(BadgeView)).Get<BadgeView>()!.UpdateView(user, isPlayer: false);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Locator.LocateFirst(out m_InstantiatedViews);
        Get<RectViewController>()!.OnHidden += m_StatsContent.DestroyPages;
    }

    protected override void ShowInfo()
    {
        m_portraitPlayerInfo.SetOtherUserData(User!);
        m_landscapePlayerInfo.SetOtherUserData(User!);
    }

    protected override void ShowStatistics(UserStatistics? statistics)
    {
        if (statistics is null)
        {
            m_StatsContent.SetupClassicStatsView(null);
        }
        else
        {
            m_StatsContent.SetupStatsView(statistics);
        }
    }
}
