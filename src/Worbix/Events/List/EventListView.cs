/*
 * Lists the player's events in up to three sections. Stored rooms are shown first, and
 * RefreshEvents asks the backend for newer ones each time the view has been shown. Both ways lead
 * to Show, where FilterEvents sorts the rooms into two lists and PopulateEvents builds all
 * sections again from them. A change of layout repeats only the second step. Cells receive
 * RefreshEvents as their callback, so that an expired countdown loads the list again.
 */
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>All events: first events with rewards to collect, then running events, then events that begin soon.</summary>
public sealed class EventListView : ViewBase
{
    /// <summary>
    /// An event that begins in exactly 14 days is still listed; a later one is left out.
    /// </summary>
    private static readonly TimeSpan Foresight = TimeSpan.FromDays(14);

    private readonly Stack _cellsContainer = Column(Metrics.Gap);
    private readonly List<EventRoom> _endedEvents = [];
    private readonly List<EventRoom> _onGoingRooms = [];

    public EventListView()
    {
        _cellsContainer.Padding = new Insets(Metrics.Margin, 8, Metrics.Margin, 60);
        this.With(Screen(Scroll(_cellsContainer).Fill(top: 200).WideAcross(top: 200)));
        Object.Add(new ResponsiveLayout(_ => Rearrange()));
    }

    private static long UserId => Backend.Player.GetUserId();

    private EventBackendBehaviour EventBackend => field ??= Locator.Get<EventBackendBehaviour>();

    /// <summary>Goes back to the list of events if the player came from there, or else to the home screen.</summary>
    internal static void Return(ViewNavigationManager navigation)
    {
        if (navigation.ViewControllerStack.Find(static view => view.Get<EventListView>() is not null) is { } list)
        {
            navigation.PopToViewController(list);
        }
        else
        {
            navigation.PopToRoot();
        }
    }

    public void RefreshEvents()
    {
        CancelInvoke(RefreshEvents);
        EventBackend.RefreshFor(this, Show);
    }

    protected override void OnCreated()
    {
        // Shows the events that are stored on this device, until the server's response arrives.
        ShowAndFollow(() => Show(EventBackend.GetAllEvents()));
        Controller.OnWillShow += () => _cellsContainer.RiseRows();
        Controller.OnShown += RefreshEvents;
        this.FollowChanges(RefreshEvents);
    }

    internal void Show(IEnumerable<EventRoom> rooms)
    {
        FilterEvents(rooms);
        PopulateEvents();
    }

    private void FilterEvents(IEnumerable<EventRoom> rooms)
    {
        // The lists outlive a call, because Rearrange builds the cells from them again without new
        // rooms.
        _endedEvents.Clear();
        _onGoingRooms.Clear();
        foreach (var room in rooms)
        {
            if (!EventUtils.TryGetEventParticipant(UserId, room, out var participant))
            {
                continue;
            }
            if (room.IsRunning)
            {
                _onGoingRooms.Add(room);
            }
            else if (room.GetStatus() == EventStatus.Ended
                && (participant.State.SoloProgresses?.Exists(static stage => stage.IsClaimable()) ?? !participant.State.HasClaimedReward))
            {
                // Reached only by an ended room that still has something to claim. If
                // SoloProgresses exists, one claimable stage is enough, and an empty list counts
                // as nothing to claim. If it is null, HasClaimedReward decides.
                _endedEvents.Add(room);
            }
        }
    }

    private void Rearrange()
    {
        // The layout may report before the first Show. After it the container is never empty,
        // since the live section adds its header even without cells.
        if (_cellsContainer.Object.Children.Count > 0)
        {
            PopulateEvents();
        }
    }

    private void PopulateEvents()
    {
        _cellsContainer.Clear();
        // One array serves all three sections, so they work with the same set of events.
        var events = EventScheduler.GetAllEvents().ToArray();
        CreateEndedSection(events);
        CreateLiveSection(events);
        CreateUpcomingSection(events);
    }

    private void CreateEndedSection(EventData[] events)
    {
        var cells = new List<EventCellController>();
        foreach (var room in _endedEvents)
        {
            // Without its event, a cell would destroy itself in Init and still be counted in the
            // section, so such a room is skipped here.
            if (EventUtils.TryFindEvent(room, events, out _))
            {
                cells.Add(Cell(cell => cell.Init(room, events, RefreshEvents)));
            }
        }
        if (TournamentHelper.IsTournamentFinished())
        {
            cells.Add(Cell(cell => cell.Init(RefreshEvents)));
        }
        if (cells.Count > 0)
        {
            CreateSection("ENDED_EVENTS", EventState.Ended, cells);
        }
    }

    private void CreateLiveSection(EventData[] events)
    {
        var now = CommonHelper.GetCurrentServerTime();
        var cells = new List<EventCellController>();
        foreach (var data in events)
        {
            // A running room that the player has joined counts as live without a look at the
            // event's dates. Only events without such a room are checked against the clock.
            if (_onGoingRooms.Find(room => room.GetEventId() == EventUtils.GetEventId(data)) is { } room)
            {
                cells.Add(Cell(cell => cell.Init(room, data, RefreshEvents)));
            }
            else if (data.StartDate <= now && data.EndDate > now)
            {
                cells.Add(Cell(cell => cell.Init(data, RefreshEvents, isEventEnded: true)));
            }
        }
        // A finished tournament stands in the ended section instead. While its result is being
        // processed and it isn't finished, it appears in neither.
        if (!TournamentHelper.IsTournamentFinished() && !TournamentHelper.IsTournamentProcessing())
        {
            cells.Add(Cell(cell => cell.Init(RefreshEvents)));
        }
        CreateSection("LIVE_EVENTS", EventState.Ongoing, cells);
    }

    private void CreateUpcomingSection(EventData[] events)
    {
        var now = CommonHelper.GetCurrentServerTime();
        // The start must lie after now, whereas the live section accepts a start equal to now. An
        // event that begins at this very moment is therefore live, not upcoming.
        var cells = events
            .Where(data => data.StartDate > now && data.StartDate - now <= Foresight)
            .Select(data => Cell(cell => cell.Init(data, RefreshEvents, isEventEnded: false)))
            .ToList();
        if (cells.Count > 0)
        {
            CreateSection("UPCOMING_EVENTS", EventState.Upcoming, cells);
        }
    }

    private void CreateSection(string title, EventState state, List<EventCellController> cells)
    {
        var header = new EventsHeaderCellController();
        header.Initialize(Localize(title), state);
        _cellsContainer.With(header);
        var columns = OrientationHelper.IsLandscape ? 2 : 1;
        foreach (var row in cells.Chunk(columns))
        {
            // With two columns, five cells give rows of 2, 2 and 1. The empty area takes the other
            // half of the last row, so that its cell doesn't stretch across both columns.
            _cellsContainer.With(Row(Metrics.Gap, row).With(row.Length < columns ? Area().Sized(width: 0).Grow() : null));
        }
    }

    private static EventCellController Cell(Action<EventCellController> init)
    {
        // Width 0 together with Grow lets the cells of a row share its width equally, whatever
        // they contain.
        var cell = new EventCellController().Sized(width: 0).Grow();
        init(cell);
        return cell;
    }
}

public enum EventState
{
    /// <summary>
    /// The values are used as indexes into the header's Sprites, so both must keep the same order
    /// and length.
    /// </summary>
    Ended,
    Ongoing,
    Upcoming,
}

public sealed class EventsHeaderCellController : BehaviourBase, IInitializeViewPart<string, EventState>
{
    private static readonly (Sprite Icon, SkiaSharp.SKColor Colour)[] Sprites =
        [(Icons.Reward, Palette.Gold), (Icons.Play, Palette.Good), (Icons.Calendar, Palette.Text3)];

    private readonly Icon _background = new();
    private readonly PlainLabel _titleText = Text("", Styles.Section);

    public EventsHeaderCellController()
    {
        _titleText.Colour = Palette.Text2;
        this.Sized(height: 64).With(_background.At(8, 14, 40, 40), _titleText.Fill(62, 4));
    }

    public void Initialize(string title, EventState state)
    {
        _titleText.Text = title.InCapitals();
        (_background.Shape, _background.Colour) = Sprites[(int)state];
    }
}
