/*
 * Completes a new answer in place with players and game states from the cached one, matching rooms
 * by id. Rooms that are only in the cache are not added.
 */
namespace Worbix.Client.Rooms;

/// <summary>Adds the missing players from the copy on the device, because the server sends only the players who have changed.</summary>
public static class RoomParticipantMergeHelper
{
    public static MultiplayerRefreshResponse MergeLocallyCachedPlayersIntoResult(
        MultiplayerRefreshResponse cached, MultiplayerRefreshResponse answer)
    {
        var known = cached.GetAllRooms();
        foreach (var room in answer.GetAllRooms().OfType<MultiplayerRoom>())
        {
            if (known.Find(other => other?.id == room.id) is { } before)
            {
                MergeRoomParticipants(before, room);
                MultiplayerGameStateUtils.MergeRoomStates(before, room);
            }
        }
        return answer;
    }

    public static void MergeRoomParticipants(MultiplayerRoom cached, MultiplayerRoom refreshed)
    {
        refreshed.participants ??= [];
        refreshed.participantHistory ??= [];
        // Former players count too, otherwise someone who has left would return as a participant.
        // With cached players 1, 2, 3 and an answer with participant 1 and former player 3, only 2
        // is added.
        var told = refreshed.participants.Concat(refreshed.participantHistory).Select(static participant => participant.userId).ToHashSet();
        refreshed.participants.AddRange(cached.participants?.Where(participant => !told.Contains(participant.userId)) ?? []);
    }
}
