using System.Globalization;
using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

/// <summary>Lets the player join the rooms of events, and stores the player's progress in these rooms.</summary>
public sealed class GameEventBackend(MultiplayerMethods multiplayerMethods)
    : MultiplayerEventBackend<EventPlayerState, EventRoom, Unused>(multiplayerMethods)
{
    /// <param name="roomTemplate">The name of the room template, which depends on the event's period.</param>
    /// <param name="eventData">The event. In a solo event, each player has their own room.</param>
    /// <param name="maxParticipants">The highest number of players in the room.</param>
    /// <param name="playerState">The player's first state.</param>
    /// <param name="callback">Called with the room, if there is one.</param>
    /// <param name="failed">Called if there is no room.</param>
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
    /// <param name="score">The new score. It replaces the old score.</param>
    /// <param name="callback">Called with the room, if the server has stored the score.</param>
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

    /// <summary>Requests the present state of the rooms from the server.</summary>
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
