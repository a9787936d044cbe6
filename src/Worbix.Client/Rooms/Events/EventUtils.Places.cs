using System.Diagnostics.CodeAnalysis;
using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

/// <summary>Finds out who takes part in an event, and who leads.</summary>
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

    public static bool HasUser(EventRoom? room, long userId) => TryGetEventParticipant(userId, room, out _);

    public static bool HasOwnUser(EventRoom? room, long userId) => HasUser(room, userId);

    /// <summary>The place in the unsorted list, counted from 1. 0 for a player who isn't in the list.</summary>
    public static int GetUserPositionInLeaderboard(long userId, List<MultiplayerEventParticipant<EventPlayerState>> participants) =>
        participants.FindIndex(participant => participant.RoomParticipant.UserId == userId) + 1;

    /// <summary>The place by score, counted from 1. Of players with the same score, the one listed first is ahead.</summary>
    public static bool TryGetPlayerPositionInLeaderboard(
        long userId, IEnumerable<MultiplayerEventParticipant<EventPlayerState>> participants, out int position)
    {
        position = GetUserPositionInLeaderboard(userId, [.. participants.Order(EventParticipantComparer.Default)]);
        return position > 0;
    }

    /// <summary>The player's level is known here. Other players send theirs when they enter a room.</summary>
    public static int GetUserLevel(MultiplayerEventParticipant<EventPlayerState> participant) =>
        IsPlayer(participant) ? (int)WxCoreUserWrapper.Default.GetLevel() : GetNumber(participant, "userLevel");

    /// <inheritdoc cref="GetUserLevel"/>
    public static int GetAvatarId(MultiplayerEventParticipant<EventPlayerState> participant) =>
        IsPlayer(participant) ? CoreSessionPlayerPersistedData.Instance.GetAvatarId() : GetNumber(participant, "avatarId");

    private static bool IsPlayer(MultiplayerEventParticipant<EventPlayerState> participant) =>
        participant.RoomParticipant.UserId == CoreSessionPlayerPersistedData.Instance.GetUserId();

    private static int GetNumber(MultiplayerEventParticipant<EventPlayerState> participant, string key) =>
        int.TryParse(participant.RoomParticipant.Metadata?.GetValueOrDefault(key), out var number) ? number : 0;
}

/// <summary>The highest score first.</summary>
public sealed class EventParticipantComparer : IComparer<MultiplayerEventParticipant<EventPlayerState>>
{
    public static EventParticipantComparer Default { get; } = new();

    public int Compare(MultiplayerEventParticipant<EventPlayerState>? x, MultiplayerEventParticipant<EventPlayerState>? y) =>
        x is null || y is null ? 0 : y.State.Score.CompareTo(x.State.Score);
}
