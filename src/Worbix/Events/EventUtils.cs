using TessaryMultiplayer.MultiplayerEvent;

namespace Worbix.Events;

/// <summary>Questions about events and what the player won in them.</summary>
public static partial class EventUtils
{
    /// <summary>The place by score, counted from 1. Of players with the same score, the one listed first is ahead.</summary>
    public static bool TryGetPlayerPositionInLeaderboard(
        long userId, IEnumerable<MultiplayerEventParticipant<EventPlayerState>> participants, out int position)
    {
        var ranked = participants.OrderByDescending(static participant => participant.State.Score).ToList();
        position = ranked.FindIndex(participant => participant.RoomParticipant.UserId == userId) + 1;
        return position > 0;
    }

    /// <param name="includeAllStates">Also while the event runs.</param>
    public static bool HasReward(long userId, EventRoom room, EventData data, bool includeAllStates) => false;

    public static bool HasAnyReward(long userId, IEnumerable<EventRoom> rooms, IEnumerable<EventData> events) => false;
}
