/*
 * Pairs a room with the other player of an invitation, both converted from wire objects; a missing
 * player becomes an empty participant, while the room is required.
 */
namespace Worbix.Client.Rooms;

public sealed record SentInvite(IRoom Room, RoomParticipant Invitee)
{
    public SentInvite(MultiplayerSentInvite invite)
        : this(new RoomFromTessaryConnector(invite.room!), new RoomParticipant(invite.invitee ?? new()))
    {
    }
}

public sealed record ReceivedInvite(IRoom Room, RoomParticipant Inviter)
{
    public ReceivedInvite(MultiplayerReceivedInvite invite)
        : this(new RoomFromTessaryConnector(invite.room!), new RoomParticipant(invite.inviter ?? new()))
    {
    }
}
