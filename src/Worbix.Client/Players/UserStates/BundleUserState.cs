using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>Stores when the player has seen and bought a bundle. The times are stored in seconds since 1970. 0 means that there is no time.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class BundleUserState(int purchaseCount, string? bundleId) : GrowingUserState, IKeyed
{
    /// <summary>For stored data. The other constructor needs all fields at once, so a single unreadable field would lose the bundle.</summary>
    [JsonConstructor]
    private BundleUserState()
        : this(0, null)
    {
    }

    [JsonProperty("m_PurchaseCount")]
    public int PurchaseCount { get; private set; } = purchaseCount;

    [JsonProperty("m_BundleId")]
    public string? BundleId { get; private set; } = bundleId;

    public DateTimeOffset? FirstDisplayTime { get; private set; }

    public DateTimeOffset? LastPurchaseDate { get; private set; }

    public DateTimeOffset? LastDisplayedTimeInPopup { get; private set; }

    object? IKeyed.Key => BundleId;

    [JsonProperty("m_FirstDisplayTime")]
    private long FirstDisplay { get => Write(FirstDisplayTime); set => FirstDisplayTime = Read(value); }

    [JsonProperty("m_LastPurchasedDate")]
    private long LastPurchase { get => Write(LastPurchaseDate); set => LastPurchaseDate = Read(value); }

    [JsonProperty("m_LastDisplayTimeInPopup")]
    private long LastDisplay { get => Write(LastDisplayedTimeInPopup); set => LastDisplayedTimeInPopup = Read(value); }

    /// <summary>A copy of <see cref="LastPurchase"/> under the name that other versions of the game use.</summary>
    [JsonProperty("m_LastPurchasedDateOffsetDateTimeOffset")]
    private long OtherLastPurchase { get => LastPurchase; set => LastPurchase = value; }

    [JsonProperty("m_LastDisplayedDisplayedTimeInPopup")]
    private long OtherLastDisplay { get => LastDisplay; set => LastDisplay = value; }

    public void Purchase() => (PurchaseCount, LastPurchaseDate) = (PurchaseCount + 1, WallClock.UtcNow);

    public void DisplayedInPopup() => LastDisplayedTimeInPopup = WallClock.UtcNow;

    public void FirstTimeDisplayed() => FirstDisplayTime = WallClock.UtcNow;

    public void ResetFirstTimeDisplay() => FirstDisplayTime = null;

    private static long Write(DateTimeOffset? time) => time?.ToUnixTimeSeconds() ?? 0;

    private static DateTimeOffset? Read(long seconds) =>
        seconds == 0 || seconds == DateTimeOffset.MinValue.ToUnixTimeSeconds() ? null : DateTimeOffset.FromUnixTimeSeconds(seconds);
}
