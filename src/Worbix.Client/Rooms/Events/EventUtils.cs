using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Worbix.Client.Rooms;

/// <summary>Methods that all screens of events use. This part checks whether the player has rewards to collect.</summary>
public static partial class EventUtils
{
    /// <param name="includeAllStates">True to include rewards while the event is still running.</param>
    public static bool HasReward(long userId, EventRoom room, EventData data, bool includeAllStates)
    {
        if (room.GetEventId() != GetEventId(data))
        {
            throw new InvalidOperationException("The room ID and the provided eventData Id should match");
        }
        return (includeAllStates || room.GetStatus() == EventStatus.Ended)
            && TryGetEventParticipant(userId, room, out var participant)
            && (data.Mode == Mode.SoloMode
                ? participant.State.SoloProgresses?.Exists(static stage => stage.IsClaimable()) == true
                : !participant.State.HasClaimedReward && GetLeaderboardPlayerReward(userId, room, data) is not null);
    }

    /// <summary>True if an event has ended with a reward for the player.</summary>
    public static bool HasAnyReward(long userId, IEnumerable<EventRoom> rooms, IEnumerable<EventData> events)
    {
        foreach (var room in rooms)
        {
            if (room.GetStatus() != EventStatus.Ended || !TryGetEventParticipant(userId, room, out var participant))
            {
                continue;
            }
            if (participant.State.SoloProgresses is { } stages)
            {
                if (stages.Exists(static stage => stage.IsClaimable()))
                {
                    return true;
                }
            }
            else if (!participant.State.HasClaimedReward && TryFindEvent(room, events, out var data)
                && GetLeaderboardPlayerReward(userId, room, data) is not null)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Finds the event of a room. If <paramref name="events"/> doesn't contain the event, logs an error.</summary>
    public static bool TryFindEvent(EventRoom room, IEnumerable<EventData> events, [NotNullWhen(true)] out EventData? data)
    {
        data = events.FirstOrDefault(data => GetEventId(data) == room.GetEventId());
        if (data is null)
        {
            CrashlyticsWrapper.LogException(
                new MissingEventIdException($"Could not find room with ID: {room.GetEventId()} (endTime: {room.GetEndTime()})"));
        }
        return data is not null;
    }

    public static string GetEventId(EventData data) => data.Id.ToString(CultureInfo.InvariantCulture);

    public static void LeaveRoom(EventRoom room) => room.Leave(result =>
    {
        if (result.HasError())
        {
            Debug.LogError($"Error while leaving room: {result.Error}");
        }
        else
        {
            Debug.Log($"Left room successfully: {result.Result}");
        }
    });
}

/// <summary>Reported if the player is in the room of an event that the server's settings no longer contain.</summary>
public sealed class MissingEventIdException(string message) : Exception(message);
