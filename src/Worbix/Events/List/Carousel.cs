using System.Numerics;
using Worbix.Client.Rooms;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>The events worth a look right now, side by side without an end. They move on by themselves.</summary>
public sealed class Carousel : BehaviourBase
{
    private readonly Loading m_Spinner = Loading();
    private readonly ScrollView m_ScrollRect;
    private readonly ScrollViewSnapper m_Snapper;
    private readonly InfiniteHorizontalScroll m_InfiniteScroll;
    private EventBackendBehaviour m_EventBackend = null!;
    private float m_TimeHolder = float.MaxValue;

    public Carousel()
    {
        var cells = Row(16);
        cells.Padding = new Insets(0, 18);
        m_ScrollRect = Scroll(cells);
        m_Snapper = m_ScrollRect.Object.Add(new ScrollViewSnapper { maxSnapAhead = 1 });
        m_InfiniteScroll = m_ScrollRect.Object.Add<InfiniteHorizontalScroll>();
        m_ScrollRect.DragStarted += ResetAnimationTimer;
        // As wide as the screen, so that neighbours come and go at its edges.
        this.Sized(height: EventCellController.Height).With(m_ScrollRect.Fill(-Metrics.Margin, -18, -Metrics.Margin, -18), m_Spinner.Centred(320, 110));
    }

    /// <summary>How much of the width a cell takes.</summary>
    public float m_CellSizePercent { get; init; } = 0.95f;

    /// <summary>Seconds of rest between two moves.</summary>
    public float m_TimeBetweenAnimations { get; init; } = 1;

    public float m_AnimationDuration { get; init; } = 0.3f;

    /// <summary>A player who drags the cells has the whole rest to look at them.</summary>
    public bool m_ResetAnimationOnDrag { get; init; }

    private Stack Cells => m_ScrollRect.Content!.Get<Stack>()!;

    protected override void OnCreated() => Locator.LocateFirst(out m_EventBackend);

    protected override void OnEnabled() => Build();

    protected override void OnDisabled() => Purge();

    protected override void OnUpdate()
    {
        if (m_Spinner.Object.IsActive || Cells.Object.Children.Count < 2 || m_ScrollRect.IsDragging)
        {
            return;
        }
        m_TimeHolder -= Host.Current.Clock.Delta;
        if (m_TimeHolder <= 0)
        {
            Move();
            m_TimeHolder = m_TimeBetweenAnimations + m_AnimationDuration;
        }
    }

    private void Build()
    {
        m_Spinner.SetActive(true);
        m_EventBackend.Refresh(OnRefreshEvents);
    }

    private void Purge()
    {
        m_InfiniteScroll.Stop();
        Cells.Clear();
    }

    /// <summary>Without an answer, the events are shown as far as they were known before.</summary>
    private void OnRefreshEvents(TessaryResult<RefreshResult> result)
    {
        if (!IsActiveAndEnabled)
        {
            return;
        }
        if (result.HasError())
        {
            Debug.LogError(result.Error!);
        }
        Show(m_EventBackend.GetAllEvents());
    }

    internal void Show(List<EventRoom> rooms)
    {
        Purge();
        CreateEventCells([.. EventScheduler.GetAllEvents()], rooms.FindAll(static room => room.GetStatus() != EventStatus.Finished));
        Host.Current.Layout.RunNow(Object);
        m_InfiniteScroll.Init(m_ScrollRect, Cells.Object.Children);
        m_TimeHolder = m_TimeBetweenAnimations;
        m_Snapper.ResetScroll();
        m_Snapper.OnBeginDrag();
        m_Snapper.OnEndDrag();
        m_Spinner.SetActive(false);
    }

    /// <summary>A reward that waits takes the place of the running events of its kind.</summary>
    private void CreateEventCells(EventData[] events, List<EventRoom> activeEventRooms)
    {
        var player = UserMethodsExtended.Instance.GetUserId();
        var rewarded = new HashSet<Mode>();
        foreach (var room in activeEventRooms)
        {
            if (EventUtils.TryFindEvent(room, events, out var data) && EventUtils.HasReward(player, room, data, includeAllStates: false))
            {
                rewarded.Add(data.Mode);
                CreateCell(data.Name, cell => cell.Init(room, [data], null));
            }
        }
        foreach (var data in events)
        {
            if (rewarded.Contains(data.Mode) || data.StartDate >= DateTime.UtcNow || data.EndDate <= DateTime.UtcNow)
            {
                continue;
            }
            var room = activeEventRooms.FindLast(room => room.GetEventId() == EventUtils.GetEventId(data));
            CreateCell(data.Name, cell =>
            {
                if (room?.GetStatus() == EventStatus.Ongoing)
                {
                    cell.Init(room, data, null);
                }
                else
                {
                    cell.Init(data, null, isEventEnded: true);
                }
            });
        }
        CreateCell("Tournament", static cell => cell.Init(null));
    }

    private void CreateCell(string name, Action<EventCellController> init)
    {
        var cell = new EventCellController().Named(name).Sized(width: Box.Width * m_CellSizePercent);
        Cells.With(cell);
        init(cell);
        cell.OnTickFinished += Build;
    }

    private void Move()
    {
        m_Snapper.OnBeginDrag();
        var content = m_ScrollRect.Content!;
        content.MoveAnchored(content.Box.Anchored - new Vector2(Box.Width * m_CellSizePercent, 0), m_AnimationDuration)
            .With(Motion.Both).Then(m_Snapper.OnEndDrag);
    }

    private void ResetAnimationTimer()
    {
        if (m_ResetAnimationOnDrag)
        {
            m_TimeHolder = m_TimeBetweenAnimations;
        }
    }
}
