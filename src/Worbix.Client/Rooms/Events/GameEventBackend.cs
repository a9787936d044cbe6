using System.Globalization;
using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

/// <summary>Brings the player into the rooms of events, and stores the player's progress there.</summary>
public sealed class GameEventBackend(MultiplayerMethods multiplayerMethods)
    : MultiplayerEventBackend<EventPlayerState, EventRoom, Unused>(multiplayerMethods)
{
    /// <param name="roomTemplate">The kind of room, which depends on the event's period.</param>
    /// <param name="eventData">The event. Everybody plays a solo event in a room of their own.</param>
    /// <param name="maxParticipants">How many players compete in a room.</param>
    /// <param name="playerState">The player's state at the beginning.</param>
    /// <param name="callback">Called with the room. Not called when there is none.</param>
    /// <param name="failed">Called when there is no room.</param>
    public void JoinOrCreateRoom(
        string roomTemplate, EventData eventData, long maxParticipants, EventPlayerState playerState, Action<EventRoom> callback, Action? failed = null)
    {
        if (eventData.Mode is not (Mode.SoloMode or Mode.Accumulator or Mode.HighScore))
        {
            return;
        }

        CustomJoinMultiplayerEventAndUpdateState(
            roomTemplate, eventData.Id.ToString(CultureInfo.InvariantCulture), eventData.Mode == Mode.SoloMode ? 1 : maxParticipants,
            playerState, result =>
            {
                if (result.HasError())
                {
                    failed?.Invoke();
                }
                else
                {
                    callback(result.Result);
                }
            });
    }

    public void UpdatePlayerState(
        EventRoom eventRoom, EventPlayerState playerState, Action<EventRoom>? callback = null, Action? failed = null) =>
        Send(eventRoom, playerState, "ERROR: updating player state", room =>
        {
            callback?.Invoke(room);
            Log.Info($"Successfully updated player state {playerState.Score}");
        }, failed);

    /// <param name="eventRoom">The room of the event.</param>
    /// <param name="score">Replaces the last score.</param>
    /// <param name="callback">Called with the room. Not called when the score didn't reach the server.</param>
    public void SubmitScore(EventRoom eventRoom, int score, long userId, Action<EventRoom>? callback = null)
    {
        var state = eventRoom.GetAllPlayerStates().GetValueOrDefault(userId) ?? new();
        state.Score = score;
        UpdatePlayerState(eventRoom, state, callback);
    }

    public void ClaimLeaderboardRewards(EventRoom eventRoom, long userId, Action<EventRoom>? callback = null, Action? failed = null)
    {
        var state = eventRoom.GetAllPlayerStates()[userId];
        state.HasClaimedReward = true;
        Send(eventRoom, state, "", room =>
        {
            Log.Info($"Claimed rewards: {room.GetAllPlayerStates().Count}");
            callback?.Invoke(room);
        }, failed);
    }

    public EventRoom ToEventRoom(IRoom room) => CreateRoom(room);

    /// <summary>Asks the server for the rooms as they are now.</summary>
    public void Refresh(Action<TessaryResult<RefreshResult>>? callback = null) => MultiplayerMethods.Refresh(callback);

    private static void Send(EventRoom eventRoom, EventPlayerState playerState, string complaint, Action<EventRoom> done, Action? failed) =>
        eventRoom.UpdateMyPlayerState(playerState, result =>
        {
            if (result.HasError())
            {
                Log.Error(complaint + result.Error);
                failed?.Invoke();
            }
            else
            {
                done(result.Result);
            }
        }, updateRoomWithResult: true);
}
