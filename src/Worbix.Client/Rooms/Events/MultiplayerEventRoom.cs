using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

public enum EventStatus
{
    Ongoing,

    /// <summary>The event has ended, and players can claim their rewards.</summary>
    Ended,
    Finished,
}

/// <summary>A room for an event. The room stores a state for each player.</summary>
public class MultiplayerEventRoom<TPlayerState, TSelf, TBytePayload>(MultiplayerMethods multiplayerMethods, IRoom room)
    : RoomObject<TSelf>(multiplayerMethods, room)
    where TPlayerState : notnull
    where TSelf : MultiplayerEventRoom<TPlayerState, TSelf, TBytePayload>
{
    /// <summary>Returns the players' states by user id, in the room's order. Players who haven't played yet have no state.</summary>
    public OrderedDictionary<long, TPlayerState> GetAllPlayerStates() => new(
        GameState.ParticipantStates.GetAllParticipantState()
            .Where(static state => !state.State.Empty)
            .Select(static state => KeyValuePair.Create(state.UserId, BytePayloadUtil.FromJson<TPlayerState>(state.State))));

    /// <summary>Returns the players who have already played. Players who have left the room are at the end.</summary>
    public List<MultiplayerEventParticipant<TPlayerState>> GetAllParticipants()
    {
        var states = GetAllPlayerStates();
        return
        [
            .. Room.AllParticipants.Where(participant => states.ContainsKey(participant.UserId)).Select(participant =>
                new MultiplayerEventParticipant<TPlayerState> { State = states[participant.UserId], RoomParticipant = participant }),
        ];
    }

    public EventStatus GetStatus() =>
        Room.Status == MultiplayerMethods.FinishedGame ? EventStatus.Finished
        : GameState.CommandInvocationStack.EnumeratorFromTheEnd().Any(static done => done.Command == CommandName.EndEvent) ? EventStatus.Ended
        : EventStatus.Ongoing;

    /// <param name="playerState">The player's new state. It replaces the old state in the room.</param>
    /// <param name="callback">Called with this room.</param>
    /// <param name="updateRoomWithResult">True to update this room with the server's answer.</param>
    public void UpdateMyPlayerState(TPlayerState playerState, Action<TessaryResult<TSelf>>? callback, bool updateRoomWithResult) =>
        InvokeEngineCommands([MultiplayerEventCommands.CreatePlayerUpdateCommand(playerState)], Answer(callback, updateRoomWithResult));

    public void Leave(Action<TessaryResult<TSelf>>? callback = null)
    {
        MultiplayerMethods.LeaveRoom(new LeaveRoomParameter { RoomId = Room.Id }, Answer(callback));
        Rebind(MultiplayerMethods.CurrentRefreshResult.Rooms);
    }

    /// <summary>Returns the data that all players in the room share.</summary>
    public TBytePayload GetBytePayload() => BytePayloadUtil.FromJson<TBytePayload>(GameState.State);

    public string? GetEventId() => GameState.GameMetadata.ClientParameters.Get("eventId");

    /// <summary>The start of the event. This and the other times are in the device's time zone.</summary>
    public DateTime GetStartedAtTime() => Utils.ToDateTime(GetDictionaryState().StartedEventAtUtc);

    public DateTime GetEndTime() => Utils.ToDateTime(GetDictionaryState().WillEndEventAtUtc);

    /// <summary>The time at which the room closes. After that, players can't collect their rewards.</summary>
    public DateTime GetFinishTime() => Utils.ToDateTime(GetDictionaryState().WillFinishAtUtc);

    /// <summary>True if both objects have the same class and the same room id. Their states may be different.</summary>
    public override bool Equals(object? obj) =>
        obj?.GetType() == GetType() && GetRoomId() is { } id && ((MultiplayerEventRoom<TPlayerState, TSelf, TBytePayload>)obj).GetRoomId() == id;

    public override int GetHashCode() => GetRoomId()?.GetHashCode() ?? 0;

    private EventDictionaryState GetDictionaryState() => GameState.GenericState.GetPayloadOrNull<EventDictionaryState>() ?? new();
}

/// <summary>A present or former participant of an event.</summary>
public class MultiplayerEventParticipant<TPlayerState>
{
    public required TPlayerState State { get; set; }

    public required RoomParticipant RoomParticipant { get; set; }
}
