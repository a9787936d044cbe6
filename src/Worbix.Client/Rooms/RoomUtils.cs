/*
 * Compares rooms, joins their lists of players and converts the server's times.
 */
namespace Worbix.Client.Rooms;

public static class RoomUtils
{
    /// <summary>True if both rooms have the same players and the same game state object.</summary>
    public static bool IsDeepEqual(IRoom room1, IRoom room2) =>
        ReferenceEquals(room1, room2)
        || (GetFields(room1).Equals(GetFields(room2))
            && ReferenceEquals(room1.GameState, room2.GameState)
            && room1.Participants.SequenceEqual(room2.Participants)
            && room1.ParticipantHistory.SequenceEqual(room2.ParticipantHistory));

    /// <summary>
    /// A player in both lists appears once, with the current record: participants 1, 2 and history
    /// 2, 3 give 1, 2, 3.
    /// </summary>
    internal static List<RoomParticipant> Combine(List<RoomParticipant> participants, List<RoomParticipant> history) =>
        [.. participants, .. history.Where(former => !participants.Exists(participant => participant.UserId == former.UserId))];

    /// <summary>
    /// Times and the chat thread are left out, so rooms that differ only in LastUpdated count as
    /// equal.
    /// </summary>
    private static (string?, string?, string?, string?, string?, string?) GetFields(IRoom room) =>
        (room.Id, room.Type, room.Status, room.Visibility, room.GameId, room.GameType);
}

public sealed record RoomTemplateName(string Identifier);

public static class Utils
{
    /// <summary>
    /// The result is in the device's time zone, so don't compare it with UTC times.
    /// </summary>
    public static DateTime ToDateTime(long epochMilliseconds) => DateTimeOffset.FromUnixTimeMilliseconds(epochMilliseconds).LocalDateTime;
}
