using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Says on the main screen that team play or the tournaments have something for the player to collect.</summary>
public sealed class FeatureBreadcrumb : BehaviourBase
{
    private readonly Badge _breadcrumb = Kit.Badge().Fill();

    public FeatureBreadcrumb() => this.Sized(58, 58).With(_breadcrumb);

    /// <summary>Team play or tournaments.</summary>
    public required GameFeature m_Feature { get; init; }

    public void Refresh()
    {
        if (m_Feature == GameFeature.TeamPlay)
        {
            Show(TeamPlayHelper.CanClaimReward());
        }
        else if (m_Feature == GameFeature.Tournaments)
        {
            RefreshEvents(canRefresh: true);
        }
    }

    public void RefreshEvents(bool canRefresh) => Show(canRefresh && ShouldShowEventsBreadcrumb());

    protected override void OnEnabled()
    {
        if (m_Feature == GameFeature.TeamPlay)
        {
            Backend.Teams.RegisterTeamLeagueListener(OnTeamLeagueRefreshed);
            Refresh();
        }
        else if (m_Feature == GameFeature.Tournaments)
        {
            FetchEvents();
            // Events end with the day, also while the main screen stands open.
            WallClock.DateChanged += FetchEvents;
            Backend.Tournaments.LeaderboardRefreshed += Refresh;
        }
    }

    protected override void OnDisabled()
    {
        Backend.Teams.UnregisterTeamLeagueListener(OnTeamLeagueRefreshed);
        WallClock.DateChanged -= FetchEvents;
        Backend.Tournaments.LeaderboardRefreshed -= Refresh;
    }

    private static bool ShouldShowEventsBreadcrumb()
    {
        var events = Locator.Get<EventBackendBehaviour>();
        return TournamentHelper.IsTournamentFinished()
            || EventUtils.HasAnyReward(Backend.Player.GetUserId(), events.GetAllEvents(), EventScheduler.GetAllEvents());
    }

    private void FetchEvents()
    {
        Locator.Get<EventBackendBehaviour>().Refresh(result =>
        {
            if (this.IsAlive())
            {
                RefreshEvents(!result.HasError());
            }
        });
    }

    private void OnTeamLeagueRefreshed(TeamLeague? league) => Refresh();

    private void Show(bool hasReward) => _breadcrumb.Count = hasReward ? 1 : 0;
}
