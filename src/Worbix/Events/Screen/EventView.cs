using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>The screen of one event, and the only way into its rounds. Even while hidden, it keeps the event and the player's room.</summary>
public sealed partial class EventView : ViewBase<EventView, EventViewControls>, IInitializeView<EventData>, IInitializeView<EventData, EventRoom>
{
    private const int MaxParticipants = 20;
    private const float RefreshFrequency = 60;

    private readonly List<SoloModeBotCell> _botCells = [];
    private Action? _onClaimInternal;

    /// <summary>The row that the list opens at.</summary>
    private SceneObject? _target;

    /// <summary>The players and scores that the list shows. This is a copy, because late responses of the server change the room itself.</summary>
    private List<(long Player, int Score)> _standings = [];

    /// <summary>True while the boosters are shown. The next press then begins the round.</summary>
    private bool _isChoosingBoosters;

    /// <summary>The event of the last round, until this screen is shown again.</summary>
    private EventData? _played;

    /// <summary>When the event ends for the player, in UTC. After they have entered, this is the end of their room, a group of players.</summary>
    private DateTime _endsAt;

    static EventView() => Host.Resetting += static () => (s_EventData, s_Room, s_PlayerState) = (null, null, null);

    public EventView() => Object.Add(new EventViewControls(this));

    public static EventData? s_EventData { get; private set; }

    /// <summary>Null as long as the player has not entered the event.</summary>
    public static EventRoom? s_Room { get; private set; }

    public static EventPlayerState? s_PlayerState { get; private set; }

    private static EventData Data => s_EventData!;

    private static bool IsSolo => Data.Mode == Mode.SoloMode;

    private static int Ticket => Array.Find(Data.TicketCost, static cost => cost.Currency == Currency.Chips)?.Amount ?? 0;

    private static long UserId => Backend.Player.GetUserId();

    private TimeSpan RemainingTime => _endsAt - CommonHelper.GetCurrentServerTime();

    private EventBackendBehaviour EventBackend => field ??= Locator.Get<EventBackendBehaviour>();

    // ---- what is shown

    public void Initialize(EventData eventData) => Show(eventData, null);

    public void Initialize(EventData eventData, EventRoom room) => Show(eventData, room);

    /// <summary>Stores the event's new state after a round, so that the screen shows it.</summary>
    public void UpdateSettings(EventData eventData, EventRoom room)
    {
        Show(eventData, room);
        _played = eventData;
    }

    private static void Show(EventData eventData, EventRoom? room) =>
        (s_EventData, s_Room, s_PlayerState) = (eventData, room, FilterPlayerState(eventData, room));

    /// <summary>The player's state in the room, or the state that they begin with.</summary>
    private static EventPlayerState FilterPlayerState(EventData data, EventRoom? room)
    {
        var state = EventUtils.TryGetEventParticipant(UserId, room, out var participant) ? participant.State : new EventPlayerState();
        if (data.Mode == Mode.SoloMode)
        {
            state.SoloProgresses ??= EventPlayerStateMethods.InitializeSoloProgress(data);
        }
        return state;
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += PreRenderView;
        Controller.OnShown += RenderView;
        Controller.OnShown += OfferNextRound;
        Controller.OnWillHide += Hide;
        this.FollowChanges(Follow);
    }

    private void PreRenderView()
    {
        _isChoosingBoosters = false;
        Controller.HeaderTitle = Data.Summary;
        if (s_Room is null)
        {
            Tracking.TrackEventVisited(Data);
        }
        SoloAnnouncementView.SetKnown(Data);
        _endsAt = s_Room?.GetEndTime().ToUniversalTime() ?? CommonHelper.GetCurrentServerTime() + EventUtils.CalculateRemainingTime(Data);
        Controls.EventHeader.SetEventData(Data, s_PlayerState?.SoloProgresses);
        Controls.EventHeader.SetVisualConfig(EventUtils.GetVisualConfig(Data.VisualConfigName));
        Controls.Ticket = Ticket;
        Controls.ScrollRectGrid.NormalisedPosition = System.Numerics.Vector2.One;
        BuildList();

        ToIdleConfig();
        if (s_Room is not null && s_Room.GetStatus() != EventStatus.Ongoing)
        {
            ToEndState();
        }
        else
        {
            InvokeRepeating(Tick, 0, 1);
            InvokeRepeating(RefreshStandings, 0, RefreshFrequency);
        }
    }

    private void RenderView() => ScrollTo(_target);

    private void ScrollTo(SceneObject? row)
    {
        if (row is not null)
        {
            Controls.ScrollRectTargetMover.AnimateToTarget(row);
        }
    }

    private void Hide()
    {
        _joining.TrySetResult();
        (_onClaimInternal, _target) = (null, null);
        CancelInvoke();
        Controls.ScrollRectTargetMover.KillAnimation();
    }

    private void ToIdleConfig()
    {
        if (IsSolo)
        {
            Controls.ToSoloModeConfig();
        }
        else
        {
            Controls.ToPlayEventConfig();
        }
    }

    /// <summary>Updates the screen after the player has played on another device, or after a delayed payment has unlocked the next bot.</summary>
    private void Follow()
    {
        _botCells.ForEach(static cell => cell.UseTicket());
        if (s_Room is not { IsRunning: false })
        {
            RefreshStandings();
        }
    }

    /// <summary>Updates the list, because other players can score while this screen is open. The player can also score on another device.</summary>
    private void RefreshStandings()
    {
        var room = s_Room;
        EventBackend.Refresh(WhileHere<TessaryResult<RefreshResult>>(result =>
        {
            // If the server hasn't received the player's last round yet, its response is older than the list on the screen, and is ignored.
            if (!result.HasError() && !IsJoining && FindRoom(room) is { } refreshed
                && refreshed.GetStatus() == EventStatus.Ongoing && Reached(FilterPlayerState(Data, refreshed)) is var reached
                && reached >= Reached(s_PlayerState!)
                && (IsSolo ? reached > Reached(s_PlayerState!) : !GetStandings(GetShownParticipants(refreshed)).SequenceEqual(_standings)))
            {
                _endsAt = refreshed.GetEndTime().ToUniversalTime();
                Show(Data, refreshed);
                BuildList();
                // The player's row stays visible, unless the player has scrolled away.
                if (!Controls.ScrollRectTargetMover.IsMovedByPlayer)
                {
                    RenderView();
                }
            }
        }));
    }

    /// <summary>Returns the latest state of the room. If no room is known, finds the room that the player has entered on another device.</summary>
    private EventRoom? FindRoom(EventRoom? known) => known is not null
        ? EventBackend.GetRoom(known.GetRoomId()!)
        : EventBackend.GetAllEvents().Find(static room => room.IsRunning && room.GetEventId() == EventUtils.GetEventId(Data) && EventUtils.HasOwnUser(room, UserId));

    /// <summary>The player's progress as a number, which never becomes smaller.</summary>
    private static int Reached(EventPlayerState state) => state.Score + (state.SoloProgresses ?? []).Sum(static stage =>
        (stage.Claimed ? 1 : 0) + stage.BotProgresses.Sum(static bot => 1 + 2 * bot.TryCount + (bot.IsBeat ? 2 : 0) + (bot.Unlocked ? 1 : 0)));

    // ---- the end of the event

    private void Tick()
    {
        if (RemainingTime is { TotalSeconds: > 0 } left)
        {
            Controls.EventHeader.SetTimeText(Localize("TOURNAMENT_MAIN_ENDSIN", EventUtils.GetFormattedTimeLeft(left)));
            return;
        }
        CancelInvoke();
        ShowEnd();
        Controls.ToSoloModeConfig();
        Invoke(OnEventFinished, 1);
    }

    /// <summary>Shows what the player has won, according to the server.</summary>
    private void OnEventFinished()
    {
        if (s_Room is not { } room)
        {
            Navigation.Pop(Controller);
            return;
        }
        EventBackend.Refresh(WhileHere<TessaryResult<RefreshResult>>(_ =>
        {
            if (FindRewarded(room) is { } refreshed)
            {
                Initialize(Data, refreshed);
                PreRenderView();
                RenderView();
            }
            else
            {
                Navigation.Pop(Controller);
            }
        }));
    }

    /// <summary>The latest state of the room; null if it has no reward for the player to collect.</summary>
    private EventRoom? FindRewarded(EventRoom room) =>
        EventBackend.GetRoom(room.GetRoomId()!) is { } known && EventUtils.HasReward(UserId, known, Data, includeAllStates: false) ? known : null;

    private void ShowEnd()
    {
        Controls.EventHeader.SetTimeText(Localize("EVENT_ENDED"));
        _botCells.ForEach(static cell => cell.ToEndedState());
    }

    private void ToEndState()
    {
        ShowEnd();
        if (IsSolo)
        {
            return;
        }
        if (s_Room!.GetStatus() != EventStatus.Finished && EventUtils.GetLeaderboardPlayerReward(UserId, s_Room, Data) is { } rewards)
        {
            Controls.EventHeader.ShowReward();
            _onClaimInternal = () => OpenRewards(rewards);
            Controls.ToClaimConfig();
        }
        else
        {
            // Only a claim removes the room from the list of events, even if the player has won nothing.
            EventBackend.ClaimLeaderboardRewards(s_Room!, UserId);
            Controls.ToBackToEventConfig();
        }
    }

    public void OnClaim() => _onClaimInternal?.Invoke();

    public void OnBackToEventsWithoutRewards() => EventListView.Return(Navigation);

    private void OpenRewards(List<Reward> rewards) =>
        Views.OpenViewOnClick<EventRoom, EventData, List<Reward>, string>(typeof(EventRewardView), s_Room!, Data, rewards, "");
}
