/*
 * Predicts how inviting, declining and joining change the player's rooms and invites. Each method
 * builds a new RefreshResult from the current one, edits its lists and returns it through Report.
 * If GetRoomAndMakeMutable gives no room, inviting and joining return early, without running
 * commands or calling Report.
 */
namespace Worbix.Client.Rooms;

public static partial class AsyncPredictionHandler
{
    public static RefreshResult InviteToRoom(RefreshResult current, long invokerUserId, InviteToRoomParameter parameter)
    {
        var result = new RefreshResult(current);
        if (GetRoomAndMakeMutable(result, parameter.RoomId) is not { } room)
        {
            return result;
        }

        foreach (var invitee in (parameter.Invitees ?? []).OfType<RoomParticipant>())
        {
            // Checks the list that is being filled, so an invitee who is named twice in one call,
            // or already invited to this room, isn't added again.
            if (!result.SentInvites.Exists(invite => invite.Room.Id == room.Id && invite.Invitee.UserId == invitee.UserId))
            {
                result.SentInvites.Add(new SentInvite(room, invitee));
            }
        }
        InvokeCommands(room, invokerUserId, parameter.InvokedCommands);
        return Report(result, nameof(InviteToRoom));
    }

    public static RefreshResult DeclineInviteToRoom(RefreshResult current, DeclineInviteToRoomParameter parameter)
    {
        var result = new RefreshResult(current);
        // Room and inviter must both match, so another player's invite to the same room stays.
        RemoveFirst(result.ReceivedInvites, invite => invite.Room.Id == parameter.RoomId && invite.Inviter.UserId == parameter.Inviter);
        return Report(result, nameof(DeclineInviteToRoom));
    }

    public static RefreshResult JoinRoom(RefreshResult current, long invokerUserId, JoinRoomParameter parameter)
    {
        var result = new RefreshResult(current);
        if (GetRoomAndMakeMutable(result, parameter.RoomId) is not { } room)
        {
            return result;
        }

        result.ReceivedInvites.RemoveAll(invite => invite.Room.Id == room.Id);
        // Removed before it is added, so that a room already in the list moves to the end instead
        // of appearing twice.
        RemoveFirst(result.Rooms, other => other.Id == room.Id);
        result.Rooms.Add(room);
        InvokeCommands(room, invokerUserId, parameter.InvokedCommands);
        return Report(result, nameof(JoinRoom));
    }
}
