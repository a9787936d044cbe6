/*
 * Forwards room calls to one GameEventBackend per instance, and adds its own handling only to
 * refreshes. Refresh reports a result to the event's subscribers and to its caller, and RefreshFor
 * builds on it to give a screen the list of rooms. ActiveEventRoom uses the same object to submit
 * scores and player states for the room in play.
 */
using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

/// <summary>Gives screens access to the rooms in which the player takes part in events.</summary>
public sealed class EventBackendBehaviour : BehaviourBase
{
    /// <summary>
    /// Raised only after a refresh without an error.
    /// </summary>
    public event Action<RefreshResult>? OnRefreshCompleted;

    /// <summary>
    /// Created at the first call and then kept. Skylance.Instance must be set by then, or that call
    /// throws.
    /// </summary>
    private GameEventBackend Events => field ??= new GameEventBackend(Skylance.Instance!.Multiplayer);

    public List<EventRoom> GetAllEvents() => Events.GetAllEvents();

    /// <summary>
    /// ActiveEventRoom.CatchUp keeps its present room if this returns null, and passes an empty id
    /// if it has none.
    /// </summary>
    public EventRoom? GetRoom(string roomId) => Events.GetRoom(roomId);

    public void CustomJoinMultiplayerEvent(
        string matchmakerName, string eventId, long maxParticipants, Action<TessaryResult<string>>? callback,
        IDictionary<string, string?>? parameters = null) =>
        Events.CustomJoinMultiplayerEvent(matchmakerName, eventId, maxParticipants, callback, parameters);

    public void CustomJoinMultiplayerEventAndUpdateState(
        string matchmakerName, string eventId, long maxParticipants, EventPlayerState playerState, Action<TessaryResult<EventRoom>>? callback) =>
        Events.CustomJoinMultiplayerEventAndUpdateState(matchmakerName, eventId, maxParticipants, playerState, callback);

    public void CustomPeekMultiplayerEvent(string matchmakerName, string eventId, Action<TessaryResult<EventRoom?>>? callback) =>
        Events.CustomPeekMultiplayerEvent(matchmakerName, eventId, callback);

    public void JoinOrCreateRoom(
        string roomTemplate, EventData eventData, long maxParticipants, EventPlayerState playerState, Action<EventRoom> callback, Action? failed = null) =>
        Events.JoinOrCreateRoom(roomTemplate, eventData, maxParticipants, playerState, callback, failed);

    public void UpdatePlayerState(
        EventRoom eventRoom, EventPlayerState playerState, Action<EventRoom>? callback = null, Action? failed = null) =>
        Events.UpdatePlayerState(eventRoom, playerState, callback, failed);

    public void SubmitScore(EventRoom eventRoom, int score, long userId, Action<EventRoom>? callback = null) =>
        Events.SubmitScore(eventRoom, score, userId, callback);

    public void ClaimLeaderboardRewards(EventRoom eventRoom, long userId, Action<EventRoom>? callback = null, Action? failed = null) =>
        Events.ClaimLeaderboardRewards(eventRoom, userId, callback, failed);

    public EventRoom ToEventRoom(IRoom room) => Events.ToEventRoom(room);

    /// <summary>Requests the present state of the rooms from the server.</summary>
    public void Refresh(Action<TessaryResult<RefreshResult>>? callback = null) => Events.Refresh(result =>
    {
        if (!result.HasError())
        {
            // Subscribers are told before the caller's callback runs.
            Guard.Raise(OnRefreshCompleted, result.Result);
        }
        // Runs after a failure too, so the callback must check HasError before it uses the result.
        callback?.Invoke(result);
    });

    /// <summary>Requests all events from the server, and shows them. If the request fails, shows the events that are stored on the device.</summary>
    /// <param name="screen">If this screen has closed, nothing is shown.</param>
    public void RefreshFor(BehaviourBase screen, Action<List<EventRoom>> show) => Refresh(result =>
    {
        // The answer may arrive after the player has left the screen. An error is then not logged
        // either.
        if (!screen.IsActiveAndEnabled)
        {
            return;
        }
        if (result.HasError())
        {
            // There is no return here, so a failed request still reaches show.
            Debug.LogError(result.Error!);
        }
        // The list comes from the backend and not from the result, which is why it is available
        // after an error.
        show(GetAllEvents());
    });
}
