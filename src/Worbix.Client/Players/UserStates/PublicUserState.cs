using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The part of a player's state that other players can see.</summary>
public sealed class PublicUserState : GrowingUserState, IDated
{
    /// <summary>The product id of the badge that the player wears. Null or empty if the player wears no badge.</summary>
    [JsonProperty("m_BadgeProductId", NullValueHandling = NullValueHandling.Ignore)]
    public string? BadgeProductId { get; set; }

    [JsonProperty("m_BadgeTime", NullValueHandling = NullValueHandling.Ignore)]
    public DateTimeOffset? BadgeTime { get; set; }

    DateTimeOffset? IDated.ChangedAt => BadgeTime;

    /// <summary>The old name of <see cref="BadgeProductId"/>. Data that was stored earlier may still contain it.</summary>
    [JsonProperty("badgeProductId")]
    private string? OldBadgeProductId
    {
        set => BadgeProductId = value;
    }
}

public sealed class PublicUserStatePersistedData() : UserStatePersistedData<PublicUserState>(UserStateType.PublicClientReadWriteType)
{
    public static PublicUserStatePersistedData Instance => OnePerGame<PublicUserStatePersistedData>.Instance;

    public string? GetBadgeProductId() => GetOrCreateNew().BadgeProductId;

    public void SetBadgeProductId(string? badgeProductId) => UpdateData(
        state => (state.BadgeProductId, state.BadgeTime) = (badgeProductId, WallClock.UtcNow));
}
