using System.Diagnostics.CodeAnalysis;
using Worbix.Wire.Games;

namespace Worbix.Client.Rooms;

/// <summary>Finds the participants of an event and their places.</summary>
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

    /// <summary>Returns the player's place in a sorted list, counted from 1. Returns 0 if the player isn't in the list.</summary>
    public static int GetUserPositionInLeaderboard(long userId, List<MultiplayerEventParticipant<EventPlayerState>> participants) =>
        participants.FindIndex(participant => participant.RoomParticipant.UserId == userId) + 1;

    /// <summary>Finds the player's place by score, counted from 1. With equal scores, the first player in the list has the best place.</summary>
    public static bool TryGetPlayerPositionInLeaderboard(
        long userId, IEnumerable<MultiplayerEventParticipant<EventPlayerState>> participants, out int position)
    {
        position = GetUserPositionInLeaderboard(userId, [.. participants.Order(EventParticipantComparer.Default)]);
        return position > 0;
    }

    /// <summary>Uses the device's data for the logged-in player, and for other players the data that they sent when they entered the room.</summary>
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

/// <summary>Sorts participants by score. The highest score comes first.</summary>
public sealed class EventParticipantComparer : IComparer<MultiplayerEventParticipant<EventPlayerState>>
{
    public static EventParticipantComparer Default { get; } = new();

    public int Compare(MultiplayerEventParticipant<EventPlayerState>? x, MultiplayerEventParticipant<EventPlayerState>? y) =>
        x is null || y is null ? 0 : y.State.Score.CompareTo(x.State.Score);
}
