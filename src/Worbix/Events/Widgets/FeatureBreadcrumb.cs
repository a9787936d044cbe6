using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Marks team play or tournaments on the home screen when the player has a reward to collect there.</summary>
public sealed class FeatureBreadcrumb : BehaviourBase
{
    private readonly Badge _breadcrumb = Kit.Badge().Fill();

    public FeatureBreadcrumb()
    {
        this.Sized(58, 58).With(_breadcrumb);
        this.FollowChanges(Refresh);
        this.FollowTeamLeague(OnTeamLeagueRefreshed);
    }

    /// <summary>The feature whose unclaimed rewards are counted: team play or tournaments.</summary>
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

    private void OnTeamLeagueRefreshed(TeamLeague? league) => Refresh();

    public void RefreshEvents(bool canRefresh) => _breadcrumb.Count = canRefresh ? CountRewards() : 0;

    protected override void OnEnabled()
    {
        // Shows the rewards that are stored on this device, until the server's response arrives.
        Refresh();
        if (m_Feature == GameFeature.Tournaments)
        {
            FetchEvents();
            // Events end with the day, even while the home screen stays open.
            WallClock.DateChanged += FetchEvents;
        }
    }

    protected override void OnDisabled() => WallClock.DateChanged -= FetchEvents;

    private static int CountRewards()
    {
        var rooms = Locator.Get<EventBackendBehaviour>().GetAllEvents();
        // Each call builds the list of planned events anew. A player who has entered no event needs none.
        EventData[] events = rooms.Count > 0 ? [.. EventScheduler.GetAllEvents()] : [];
        return rooms.Count(room => EventUtils.HasAnyReward(Backend.Player.GetUserId(), [room], events)) + (TournamentHelper.IsTournamentFinished() ? 1 : 0);
    }

    private void FetchEvents() => Locator.Get<EventBackendBehaviour>().Refresh(result =>
    {
        if (this.IsAlive())
        {
            RefreshEvents(!result.HasError());
        }
    });
}
