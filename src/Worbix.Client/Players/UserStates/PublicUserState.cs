using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The part of a player's state that everybody can see.</summary>
public sealed class PublicUserState : IDated
{
    /// <summary>The product of the badge the player wears; null or empty: none.</summary>
    [JsonProperty("m_BadgeProductId", NullValueHandling = NullValueHandling.Ignore)]
    public string? BadgeProductId { get; set; }

    [JsonProperty("m_BadgeTime", NullValueHandling = NullValueHandling.Ignore)]
    public DateTimeOffset? BadgeTime { get; set; }

    DateTimeOffset? IDated.ChangedAt => BadgeTime;

    /// <summary>An older name, which is only read.</summary>
    [JsonProperty("badgeProductId")]
    private string? OldBadgeProductId
    {
        set => BadgeProductId = value;
    }
}

/// <summary>The public state of the player at this machine.</summary>
public sealed class PublicUserStatePersistedData() : UserStatePersistedData<PublicUserState>(UserStateType.PublicClientReadWriteType)
{
    static PublicUserStatePersistedData() => Host.Resetting += static () => Instance = new PublicUserStatePersistedData();

    public static PublicUserStatePersistedData Instance { get; private set; } = new();

    public string? GetBadgeProductId() => GetOrCreateNew().BadgeProductId;

    public void SetBadgeProductId(string? badgeProductId) => UpdateData(
        state => (state.BadgeProductId, state.BadgeTime) = (badgeProductId, WallClock.UtcNow));
}
