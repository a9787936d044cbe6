using System.Globalization;
using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

/// <summary>Brings the player into the rooms of events, and keeps there how far he has come.</summary>
public sealed class GameEventBackend(MultiplayerMethods multiplayerMethods)
    : MultiplayerEventBackend<EventPlayerState, EventRoom, Unused>(multiplayerMethods)
{
    /// <param name="roomTemplate">The kind of room, by the period of the event.</param>
    /// <param name="eventData">The event. Everybody plays a solo event in a room of their own.</param>
    /// <param name="maxParticipants">So many players compete with each other.</param>
    /// <param name="playerState">What the player begins with.</param>
    /// <param name="callback">Gets the room; not called when there is none.</param>
    /// <param name="failed">Called instead.</param>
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
    /// <param name="score">Takes the place of the score before.</param>
    /// <param name="userId">The player.</param>
    /// <param name="callback">Not called when the score did not arrive.</param>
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
