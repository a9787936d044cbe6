using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Says on the main screen that team play or the tournaments have something for the player to collect.</summary>
public sealed class FeatureBreadcrumb : BehaviourBase
{
    private readonly Badge _breadcrumb = Kit.Badge().Fill();

    public FeatureBreadcrumb()
    {
        this.Sized(58, 58).With(_breadcrumb);
        this.FollowChanges(Refresh);
    }

    /// <summary>Team play or tournaments.</summary>
    public required GameFeature m_Feature { get; init; }

    public void Refresh()
    {
        if (m_Feature == GameFeature.TeamPlay)
        {
            _breadcrumb.Count = TeamPlayHelper.CanClaimReward() ? 1 : 0;
        }
        else if (m_Feature == GameFeature.Tournaments)
        {
            RefreshEvents(canRefresh: true);
        }
    }

    public void RefreshEvents(bool canRefresh) => _breadcrumb.Count = canRefresh ? CountRewards() : 0;

    protected override void OnEnabled()
    {
        // What is known, until the server tells the news.
        Refresh();
        if (m_Feature == GameFeature.TeamPlay)
        {
            Backend.Teams.RegisterTeamLeagueListener(OnTeamLeagueRefreshed);
        }
        else if (m_Feature == GameFeature.Tournaments)
        {
            FetchEvents();
            // Events end with the day, also while the main screen stands open.
            WallClock.DateChanged += FetchEvents;
        }
    }

    protected override void OnDisabled()
    {
        Backend.Teams.UnregisterTeamLeagueListener(OnTeamLeagueRefreshed);
        WallClock.DateChanged -= FetchEvents;
    }

    private static int CountRewards()
    {
        var events = EventScheduler.GetAllEvents().ToArray();
        return Locator.Get<EventBackendBehaviour>().GetAllEvents().Count(room => EventUtils.HasAnyReward(Backend.Player.GetUserId(), [room], events))
            + (TournamentHelper.IsTournamentFinished() ? 1 : 0);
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
}
