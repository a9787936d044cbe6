using System.Numerics;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>
/// The running events, and ended events with a reward to collect, in an endless row that moves by itself. A wide window shows the first few events,
/// one below the other.
/// </summary>
public sealed class Carousel : BehaviourBase
{
    private const int MostBelowEachOther = 4;

    private readonly Stack _column = Column(Metrics.Gap);
    private readonly ScrollView _scrollRect;
    private readonly ScrollViewSnapper _snapper;
    private readonly InfiniteHorizontalScroll _infiniteScroll;
    private float _timeHolder = float.MaxValue;
    private List<EventRoom>? _rooms;
    private bool _isWide;

    public Carousel()
    {
        var cells = Row(16);
        // Room for the cells' shadows.
        cells.Padding = new Insets(0, 18, 0, 48);
        _scrollRect = Scroll(cells);
        _snapper = _scrollRect.Object.Add(new ScrollViewSnapper { maxSnapAhead = 1 });
        _infiniteScroll = _scrollRect.Object.Add<InfiniteHorizontalScroll>();
        _scrollRect.DragStarted += ResetAnimationTimer;
        _snapper.onMoveToSnapFinished += _ => ResetAnimationTimer();
        this.Sized(height: EventCellController.Height).With(
            // The negative margins make the row as wide as the screen, so that cells come and go at the screen's edges.
            _scrollRect.Fill(-Metrics.Margin, -18, -Metrics.Margin, -48),
            new SideFade().Fill(-Metrics.Margin, -18, -Metrics.Margin, -48).UprightOnly(),
            _column.Fill());
        Object.Add(new ResponsiveLayout(Arrange));
    }

    /// <summary>The width of a cell, as a part of the screen's width.</summary>
    public float m_CellSizePercent { get; init; } = 0.95f;

    /// <summary>The pause between two moves, in seconds.</summary>
    public float m_TimeBetweenAnimations { get; init; } = 1;

    public float m_AnimationDuration { get; init; } = 0.3f;

    /// <summary>Whether the pause between two automatic moves restarts after the player has moved the cells.</summary>
    public bool m_ResetAnimationOnDrag { get; init; }

    private Stack Cells => _scrollRect.Content!.Get<Stack>()!;

    private EventBackendBehaviour EventBackend => field ??= Locator.Get<EventBackendBehaviour>();

    protected override void OnEnabled() => Refresh();

    protected override void OnDisabled() => Purge();

    protected override void OnUpdate()
    {
        // The row doesn't move while the pointer is over it or one of its cards has the focus: the player may be about to open an event.
        if (Cells.Object.Children.Count < 2 || _scrollRect.IsDragging || _scrollRect.Box.Contains(Host.Current.Pointer.Position)
            || (Host.Current.Keyboard.Focus is Component focused && focused.Object.IsBelow(_scrollRect.Object)))
        {
            return;
        }
        _timeHolder -= Host.Current.Clock.Delta;
        if (_timeHolder <= 0)
        {
            Move();
            _timeHolder = m_TimeBetweenAnimations + m_AnimationDuration;
        }
    }

    /// <summary>Makes the cells again, because their width depends on the carousel's width.</summary>
    protected override void OnResized()
    {
        if (_rooms is { } rooms && !_isWide)
        {
            Show(rooms);
        }
    }

    /// <summary>Shows the events that are stored on this device, until the server's response arrives.</summary>
    public void ShowKnown() => Show(EventBackend.GetAllEvents());

    private void Refresh() => EventBackend.RefreshFor(this, Show);

    private void Purge()
    {
        _infiniteScroll.Stop();
        Cells.Clear();
        _column.Clear();
    }

    private void Arrange(bool isWide)
    {
        if (_isWide != isWide)
        {
            _isWide = isWide;
            TakeRoom(isWide ? MostBelowEachOther : 1);
            if (_rooms is { } rooms)
            {
                Show(rooms);
            }
        }
    }

    private void TakeRoom(int rows) => this.Sized(height: rows * (EventCellController.Height + Metrics.Gap) - Metrics.Gap);

    internal void Show(List<EventRoom> rooms)
    {
        Purge();
        _rooms = rooms;
        CreateEventCells([.. EventScheduler.GetAllEvents()], rooms.FindAll(static room => room.GetStatus() != EventStatus.Finished));
        if (_isWide)
        {
            TakeRoom(_column.Object.Children.Count);
            return;
        }
        Host.Current.Layout.RunNow(Object);
        _infiniteScroll.Init(_scrollRect, Cells.Object.Children);
        _timeHolder = m_TimeBetweenAnimations;
        _snapper.ResetScroll();
        _snapper.OnBeginDrag();
        _snapper.OnEndDrag();
    }

    /// <summary>An ended event with a reward to collect replaces the running events of the same mode.</summary>
    private void CreateEventCells(EventData[] events, List<EventRoom> activeEventRooms)
    {
        var player = Backend.Player.GetUserId();
        var rewarded = new HashSet<Mode>();
        foreach (var room in activeEventRooms)
        {
            if (EventUtils.TryFindEvent(room, events, out var data) && EventUtils.HasReward(player, room, data, includeAllStates: false))
            {
                rewarded.Add(data.Mode);
                CreateAndInitCell(data.Name, cell => cell.Init(room, [data], null));
            }
        }
        foreach (var data in events)
        {
            if (rewarded.Contains(data.Mode) || data.StartDate >= CommonHelper.GetCurrentServerTime() || data.EndDate <= CommonHelper.GetCurrentServerTime())
            {
                continue;
            }
            var room = activeEventRooms.FindLast(room => room.GetEventId() == EventUtils.GetEventId(data));
            CreateAndInitCell(data.Name, cell =>
            {
                if (room?.IsRunning == true)
                {
                    cell.Init(room, data, null);
                }
                else
                {
                    cell.Init(data, null, isEventEnded: true);
                }
            });
        }
        CreateAndInitCell("Tournament", static cell => cell.Init(null));
    }

    private void CreateAndInitCell(string name, Action<EventCellController> init)
    {
        if (_column.Object.Children.Count == MostBelowEachOther)
        {
            return;
        }
        var cell = new EventCellController().Named(name);
        _ = _isWide ? _column.With(cell) : Cells.With(cell.Sized(width: Box.Width * m_CellSizePercent));
        init(cell);
        cell.OnTickFinished += Refresh;
    }

    private void Move()
    {
        _snapper.OnBeginDrag();
        var content = _scrollRect.Content!;
        content.MoveAnchored(content.Box.Anchored - new Vector2(Box.Width * m_CellSizePercent, 0), m_AnimationDuration)
            .With(Motion.Both).Then(_snapper.OnEndDrag);
    }

    private void ResetAnimationTimer()
    {
        if (m_ResetAnimationOnDrag)
        {
            _timeHolder = m_TimeBetweenAnimations;
        }
    }
}
