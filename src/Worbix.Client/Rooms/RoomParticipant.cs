/*
 * Describes a player, created from a room's participant record or from a user record. The values
 * can be set only during creation. Equals and GetHashCode both use the Identity tuple, so they
 * can't disagree, and RoomUtils relies on them to notice changed players.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>A player in a room. Two objects are equal if they have the same player and the same state. Their metadata isn't compared.</summary>
public sealed class RoomParticipant : IParticipant, IEquatable<RoomParticipant>
{
    /// <summary>If a player has this avatar id, their picture is at the address in <see cref="AvatarUrl"/>.</summary>
    private const int PictureFromUrl = 1;

    public RoomParticipant()
    {
    }

    public RoomParticipant(MultiplayerRoomParticipant participant)
    {
        UserId = participant.userId;
        Username = participant.username;
        UsernameDigitTag = participant.usernameDigitTag;
        UsernameForTag = participant.usernameForTag;
        AvatarId = participant.avatarId;
        AvatarUrl = participant.avatarUrl;
        PublicReadState = participant.publicReadState;
        PublicWriteState = participant.publicWriteState;
        // The full name is needed, because plain Utils means the class in this namespace.
        Metadata = Worbix.Wire.Utils.ToDictionary(participant.metadata);
    }

    /// <summary>
    /// Leaves Metadata null. The object can still equal one made from a participant record, because
    /// Metadata isn't part of Identity.
    /// </summary>
    public RoomParticipant(User user)
    {
        UserId = user.userId;
        Username = user.username;
        UsernameDigitTag = user.userNameDigitTag;
        UsernameForTag = user.userNameForTag;
        AvatarId = user.avatarId2;
        AvatarUrl = user.applicationAvatarUrl;
        PublicReadState = user.publicClientReadState;
        PublicWriteState = user.publicClientReadWriteState;
    }

    public long UserId { get; init; }

    public string? Username { get; init; }

    public string? UsernameDigitTag { get; init; }

    public string? UsernameForTag { get; init; }

    public int AvatarId { get; init; }

    public string? AvatarUrl { get; init; }

    public string? PublicReadState { get; init; }

    public string? PublicWriteState { get; init; }

    public Dictionary<string, string?>? Metadata { get; init; }

    public bool UrlAvatar => AvatarId == PictureFromUrl;

    /// <summary>
    /// A new property that should count as a change must be added here, and then both equality and
    /// hash code use it. The same user with another PublicReadState is unequal, but with other
    /// Metadata equal. A dictionary in this tuple would be compared by reference, so equal contents
    /// would look different.
    /// </summary>
    private (long, string?, string?, string?, int, string?, string?, string?) Identity =>
        (UserId, Username, UsernameDigitTag, UsernameForTag, AvatarId, AvatarUrl, PublicReadState, PublicWriteState);

    public bool Equals(RoomParticipant? other) => other != null && Identity.Equals(other.Identity);

    public override bool Equals(object? obj) => Equals(obj as RoomParticipant);

    public override int GetHashCode() => Identity.GetHashCode();
}
