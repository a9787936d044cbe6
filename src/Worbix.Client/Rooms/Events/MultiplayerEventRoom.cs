using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

public enum EventStatus
{
    Ongoing,

    /// <summary>Rewards can be claimed.</summary>
    Ended,
    Finished,
}

/// <summary>A room in which players take part in an event for some time, each with a state of their own.</summary>
public class MultiplayerEventRoom<TPlayerState, TSelf, TBytePayload>(MultiplayerMethods multiplayerMethods, IRoom room)
    : RoomObject<TSelf>(multiplayerMethods, room)
    where TPlayerState : notnull
    where TSelf : MultiplayerEventRoom<TPlayerState, TSelf, TBytePayload>
{
    /// <summary>The states by user id, in the room's order. A player who hasn't played yet has none.</summary>
    public OrderedDictionary<long, TPlayerState> GetAllPlayerStates() => new(
        GameState.ParticipantStates.GetAllParticipantState()
            .Where(static state => !state.State.Empty)
            .Select(static state => KeyValuePair.Create(state.UserId, BytePayloadUtil.FromJson<TPlayerState>(state.State))));

    /// <summary>The players who have a state. Those who have left come last.</summary>
    public List<MultiplayerEventParticipant<TPlayerState>> GetAllParticipants()
    {
        var states = GetAllPlayerStates();
        return
        [
            .. Room.AllParticipants.Where(participant => states.ContainsKey(participant.UserId)).Select(participant =>
                new MultiplayerEventParticipant<TPlayerState> { State = states[participant.UserId], RoomParticipant = participant }),
        ];
    }

    /// <summary>
    /// If the server's clock was fast for a while, the event may have ended too early. A player who is alone in the room can continue.
    /// </summary>
    private bool IsToGoOn => GameState.GameMetadata.ClientParameters.Get("maxParticipants") == "1"
        && GetEndTime().ToUniversalTime() > CommonHelper.GetCurrentServerTime().AddMinutes(1);

    public EventStatus GetStatus() =>
        Room.Status == MultiplayerMethods.FinishedGame ? EventStatus.Finished
        : GameState.CommandInvocationStack.EnumeratorFromTheEnd().Any(static done => done.Command == CommandName.EndEvent) && !IsToGoOn ? EventStatus.Ended
        : EventStatus.Ongoing;

    /// <param name="playerState">Replaces the state that the room holds for the player.</param>
    /// <param name="callback">Called with this room.</param>
    /// <param name="updateRoomWithResult">When false, the room keeps the state that the client has predicted.</param>
    public void UpdateMyPlayerState(TPlayerState playerState, Action<TessaryResult<TSelf>>? callback, bool updateRoomWithResult) =>
        InvokeEngineCommands([MultiplayerEventCommands.CreatePlayerUpdateCommand(playerState)], Answer(callback, updateRoomWithResult));

    public void Leave(Action<TessaryResult<TSelf>>? callback = null)
    {
        MultiplayerMethods.LeaveRoom(new LeaveRoomParameter { RoomId = Room.Id }, Answer(callback));
        Rebind(MultiplayerMethods.CurrentRefreshResult.Rooms);
    }

    /// <summary>The room's data that all players share.</summary>
    public TBytePayload GetBytePayload() => BytePayloadUtil.FromJson<TBytePayload>(GameState.State);

    public string? GetEventId() => GameState.GameMetadata.ClientParameters.Get("eventId");

    /// <summary>By the device's clock, like the other times.</summary>
    public DateTime GetStartedAtTime() => Utils.ToDateTime(GetDictionaryState().StartedEventAtUtc);

    public DateTime GetEndTime() => Utils.ToDateTime(GetDictionaryState().WillEndEventAtUtc);

    /// <summary>When the room closes. Rewards that weren't collected are lost then.</summary>
    public DateTime GetFinishTime() => Utils.ToDateTime(GetDictionaryState().WillFinishAtUtc);

    /// <summary>True for the same room of the same class, even if its state has changed.</summary>
    public override bool Equals(object? obj) =>
        obj?.GetType() == GetType() && GetRoomId() is { } id && ((MultiplayerEventRoom<TPlayerState, TSelf, TBytePayload>)obj).GetRoomId() == id;

    public override int GetHashCode() => GetRoomId()?.GetHashCode() ?? 0;

    private EventDictionaryState GetDictionaryState() => GameState.GenericState.GetPayloadOrNull<EventDictionaryState>() ?? new();
}

/// <summary>A player who takes part in an event, or has taken part.</summary>
public class MultiplayerEventParticipant<TPlayerState>
{
    public required TPlayerState State { get; set; }

    public required RoomParticipant RoomParticipant { get; set; }
}
