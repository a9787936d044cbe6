using Worbix.Client.Rooms;
using Worbix.Lobby;

namespace Worbix.Events;

/// <summary>An event in a list, with a countdown. A click opens the event.</summary>
public sealed partial class EventCellController : ViewPartBase
{
    private const float RefreshDelay = 5;

    private bool _isUpcomingEvent;
    private DateTime _endDate;
    private Action? _refreshCallback;
    private Action? _open;

    /// <summary>Raised when the countdown has reached its end.</summary>
    public event Action? OnTickFinished;

    /// <summary>Shows the week's tournament.</summary>
    public void Init(Action? refreshCallback)
    {
        _refreshCallback = refreshCallback;
        var isOpen = TournamentHelper.IsTournamentAvailable();
        SetVisuals(EventVisualConfig.Tournament, isOpen ? ShowTournamentView : null);
        (_titleText.Text, _summaryText.Text) = (Localize("FEATURE_TOURNAMENTS_NAME"), Localize("EVENT_WEEKLY").InCapitals());
        _descriptionText.Text = Localize("WEEKLY_TOURNAMENT_EVENT_SUMMARY");
        if (TournamentHelper.IsTournamentFinished())
        {
            ShowReward();
        }
        else if (TournamentHelper.IsTournamentActive() && !TournamentHelper.StartedTournamentButNotPlayed()
            && TournamentHelper.GetRemainingTimeSpan() is var left && left >= TimeSpan.Zero)
        {
            CountDownTo(CommonHelper.GetCurrentServerTime() + left);
        }
        else if (TournamentHelper.IsTournamentProcessing())
        {
            _timeText.Text = Localize("TOURNAMENT_HAS_ENDED");
            this.FollowChanges(() => Guard.Raise(OnTickFinished));
        }
        else
        {
            _timeText.Text = isOpen
                ? Localize("PLAY_NOW")
                : Localize("RIBBON_TEXT_LONG", Backend.Features.GetLevelForFeature(GameFeature.Tournaments));
        }
        InitialiseBreadcrumb(null, null);
    }

    /// <summary>Shows an event that the player takes part in.</summary>
    public void Init(EventRoom room, EventData eventData, Action? refreshCallback)
    {
        SetCellControls(eventData, refreshCallback, () => Views.OpenViewOnClick(typeof(EventView), eventData, room));
        InitialiseBreadcrumb(room, eventData);
    }

    /// <summary>Shows an event that the player has not entered.</summary>
    /// <param name="isEventEnded">Despite its name, true for a running event, which a click opens, and false for one that hasn't begun.</param>
    public void Init(EventData eventData, Action? refreshCallback, bool isEventEnded) =>
        SetCellControls(eventData, refreshCallback, isEventEnded ? () => Views.OpenViewOnClick(typeof(EventView), eventData) : null);

    /// <summary>Shows an event that has ended. The player hasn't seen the result yet, or has rewards to claim.</summary>
    /// <param name="eventsData">A list that contains the event of the room.</param>
    /// <param name="onExpired">Called when the rewards can't be claimed any more.</param>
    public void Init(EventRoom room, IEnumerable<EventData> eventsData, Action? onExpired)
    {
        if (!EventUtils.TryFindEvent(room, eventsData, out var eventData))
        {
            Object.Destroy();
            return;
        }
        _refreshCallback = onExpired;
        SetVisuals(eventData, () => Views.OpenViewOnClick(typeof(EventView), eventData, room));
        if (EventUtils.HasReward(Backend.Player.GetUserId(), room, eventData, includeAllStates: false))
        {
            ShowReward();
        }
        else
        {
            _timeText.Text = Localize("EVENT_ENDED");
        }
        var expiry = room.GetFinishTime().ToUniversalTime();
        InvokeRepeating(() => EndedRoomTickControl(expiry), 0, 1);
        InitialiseBreadcrumb(room, eventData);
    }

    public void FireOnClick() => _open?.Invoke();

    public void ShowTournamentView() => TournamentEntrance.Open(Tracking.TrackTournamentTabClick);

    protected override void OnDisabled() => CancelInvoke();

    private void SetCellControls(EventData eventData, Action? refreshCallback, Action? open)
    {
        _refreshCallback = refreshCallback;
        SetVisuals(eventData, open);
        _isUpcomingEvent = eventData.StartDate > CommonHelper.GetCurrentServerTime();
        CountDownTo(
            _isUpcomingEvent ? eventData.StartDate
            : eventData.IsRecurring ? EventUtils.GetEndDate(eventData.StartDate, eventData.EventPeriod)
            : eventData.EndDate);
    }

    private void CountDownTo(DateTime end)
    {
        _endDate = end;
        InvokeRepeating(Tick, 0, 1);
    }

    private void Tick()
    {
        var left = _endDate - CommonHelper.GetCurrentServerTime();
        if (left > TimeSpan.Zero)
        {
            var time = EventUtils.GetFormattedTimeLeft(left);
            _timeText.Text = _isUpcomingEvent
                ? Localize("CHRISTMAS_EVENT_STARTS_IN_X_Y", time, "").Replace("  ", " ").TrimEnd()
                : Localize("TOURNAMENT_MAIN_ENDSIN", time);
            return;
        }
        CancelInvoke(Tick);
        _timeText.Text = Localize(_isUpcomingEvent ? "PLAY_NOW" : "EVENT_ENDED");
        RefreshList();
        Guard.Raise(OnTickFinished);
    }

    /// <summary>Loads the list again some seconds after a countdown has ended, because the server may still list the event until then.</summary>
    private void RefreshList()
    {
        if (_refreshCallback is { } refresh)
        {
            Invoke(refresh, RefreshDelay);
        }
    }

    private void EndedRoomTickControl(DateTime expiry)
    {
        if (expiry <= CommonHelper.GetCurrentServerTime())
        {
            CancelInvoke();
            RefreshList();
        }
    }

    private void InitialiseBreadcrumb(EventRoom? room, EventData? eventData) =>
        _breadcrumb.Initialize(eventData is null ? EventBreadcrumb.Mode.Tournament : EventBreadcrumb.Mode.Events, room, eventData);
}
