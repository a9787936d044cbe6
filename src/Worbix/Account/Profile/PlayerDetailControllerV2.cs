namespace Worbix.Account;

/// <summary>The details of another player: who they are, what they have achieved, and buttons to invite, befriend or block them.</summary>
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
