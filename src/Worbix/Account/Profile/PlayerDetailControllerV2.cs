namespace Worbix.Account;

/// <summary>Another player: who he is, what he has achieved, and what can be done about him.</summary>
public sealed partial class PlayerDetailControllerV2 : PlayerDetails
{
    public void ViewBadges()
    {
        if (User is { } user)
        {
            Tracking.TrackInspectBadgeClick($"{user.GetUserId()}");
            Views.OpenAndReturnView(nameof(BadgeView)).Get<BadgeView>()!.UpdateView(user, isPlayer: false);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Controller.OnHidden += _statsContent.DestroyPages;
    }

    protected override void ShowInfo()
    {
        _portraitPlayerInfo.SetOtherUserData(User!);
        _landscapePlayerInfo.SetOtherUserData(User!);
    }

    protected override void ShowStatistics(UserStatistics? statistics)
    {
        if (statistics is null)
        {
            _statsContent.SetupClassicStatsView(null);
        }
        else
        {
            _statsContent.SetupStatsView(statistics);
        }
    }
}
