using System.Diagnostics.CodeAnalysis;
using TessaryMultiplayer.MultiplayerEvent;
using Worbix.Services;

namespace Worbix.Events;

/// <summary>Who takes part, and what their places bring.</summary>
public static partial class EventUtils
{
    public static bool TryGetEventParticipant(
        long playerId, EventRoom? room, [NotNullWhen(true)] out MultiplayerEventParticipant<EventPlayerState>? participant) =>
        TryGetEventParticipant(playerId, room?.GetAllParticipants() ?? [], out participant);

    public static bool TryGetEventParticipant(
        long userId, IEnumerable<MultiplayerEventParticipant<EventPlayerState>> participants,
        [NotNullWhen(true)] out MultiplayerEventParticipant<EventPlayerState>? participant)
    {
        participant = participants.FirstOrDefault(other => other.RoomParticipant.UserId == userId);
        return participant is not null;
    }

    /// <summary>The place in the list as it stands, counted from 1; 0 for somebody who isn't there.</summary>
    public static int GetUserPositionInLeaderboard(long userId, List<MultiplayerEventParticipant<EventPlayerState>> participants) =>
        participants.FindIndex(participant => participant.RoomParticipant.UserId == userId) + 1;

    /// <summary>The last range also pays for all places behind it.</summary>
    public static bool TryGetPlayerRangeReward(
        int position, IReadOnlyList<RangedReward> rangedRewards, [NotNullWhen(true)] out RangedReward? reward)
    {
        reward = rangedRewards.FirstOrDefault(ranged => ranged.Range.Start <= position && (position <= ranged.Range.End || ranged == rangedRewards[^1]));
        return reward is not null;
    }

    /// <summary>Others tell theirs when they enter a room.</summary>
    public static int GetAvatarId(MultiplayerEventParticipant<EventPlayerState> participant) =>
        participant.RoomParticipant is var other && other.UserId == CoreSessionPlayerPersistedData.Instance.GetUserId()
            ? CoreSessionPlayerPersistedData.Instance.GetAvatarId()
            : int.TryParse(other.Metadata?.GetValueOrDefault("avatarId"), out var avatar) ? avatar : 0;
}
