/*
 * Sends room requests and keeps the local CurrentRefreshResult in step with them. Invite, decline
 * and join first hand a prediction to Predict and then send the matching wire request with the
 * caller's commands and callback. Creating a room makes no prediction: it builds the room from the
 * record that Send passes to its last argument.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>Requests for rooms that players create, and to which they invite each other.</summary>
public sealed partial class MultiplayerMethods
{
    public void CreateRoom(CreateRoomParameter parameter, Action<TessaryResult<IRoom>>? callback = null)
    {
        if (parameter.RoomTemplateName is not { } template)
        {
            // Thrown before anything is sent or changed. Invitees and GameInitParameter, in
            // contrast, may be null.
            throw new InvalidOperationException("roomType is null");
        }

        var request = new RequestMultiplayerCreateRoom
        {
            roomTemplateName = template.Identifier,
            invitees = GetIds(parameter.Invitees),
            initEngineParameters = new() { clientParameters = Worbix.Wire.Utils.ToKeyValueArray(parameter.GameInitParameter?.ClientParameters) },
            commands = ToEngineCommands(parameter.InvokedCommands),
        };
        Send(request, parameter.InvokedCommands, callback, record =>
        {
            var room = new RoomFromTessaryConnector(record);
            // The room and its invites go into a new RefreshResult built from the current one, and
            // it becomes the current one only when both are in.
            var result = new RefreshResult(CurrentRefreshResult);
            result.Rooms.Add(room);
            // Invitees that aren't RoomParticipant objects are still sent by id, but get no local
            // SentInvite. A null list counts as empty.
            result.SentInvites.AddRange((parameter.Invitees ?? []).OfType<RoomParticipant>().Select(invitee => new SentInvite(room, invitee)));
            CurrentRefreshResult = result;
        });
    }

    public void InviteToRoom(InviteToRoomParameter parameter, Action<TessaryResult<IRoom>>? callback = null)
    {
        Predict(current => AsyncPredictionHandler.InviteToRoom(current, GetSelfUserId(), parameter));
        Send(new RequestMultiplayerInviteToRoom { invitees = GetIds(parameter.Invitees) }, parameter.RoomId, parameter.InvokedCommands, callback);
    }

    public void DeclineInviteToRoom(DeclineInviteToRoomParameter parameter, Action<TessaryResult<IRoom>>? callback = null)
    {
        Predict(current => AsyncPredictionHandler.DeclineInviteToRoom(current, parameter));
        Send(
            new RequestMultiplayerDeclineRoomInvite { inviterUserId = parameter.Inviter }, parameter.RoomId, parameter.InvokedCommands, callback);
    }

    public void JoinRoom(JoinRoomParameter parameter, Action<TessaryResult<IRoom>>? callback = null)
    {
        Predict(current => AsyncPredictionHandler.JoinRoom(current, GetSelfUserId(), parameter));
        Send(new RequestMultiplayerJoinRoom(), parameter.RoomId, parameter.InvokedCommands, callback);
    }

    /// <summary>Replaces the old copy of a room. If there is none, adds the room at the end.</summary>
    public void ReplaceRoomInCurrentRefresh(IRoom room)
    {
        var rooms = CurrentRefreshResult.Rooms;
        // FindIndex gives -1 if no room has this id; that fails the pattern, so the room is added.
        // Index 0 is a normal match.
        if (rooms.FindIndex(other => other.Id == room.Id) is >= 0 and var index)
        {
            rooms[index] = room;
        }
        else
        {
            rooms.Add(room);
        }
    }

    /// <summary>
    /// Keeps the order of the participants. A null list stays null and doesn't become an empty one.
    /// </summary>
    private static List<long>? GetIds(List<IParticipant>? participants) => participants?.ConvertAll(static participant => participant.UserId);
}
