using Newtonsoft.Json;

namespace Worbix.Ads.CrossPromo;

/// <summary>The remote setting "CrossPromotionTimerSettings": how often the player may see advertisements for other games.</summary>
public sealed record CrossPromotionTimerSettings(
    [property: JsonProperty("m_Enable")] bool Enable,
    [property: JsonProperty("m_PacingMinutes")] int PacingMinutes,
    [property: JsonProperty("m_MaxCrossPromoAdsPerDay")] int MaxCrossPromoAdsPerDay);

public sealed class CrossPromoUsageData
{
    /// <summary>The number of promotions that were shown. After a whole day without a promotion, the count restarts at 0.</summary>
    [JsonProperty("m_ViewedAds")]
    public int ViewedAds { get; set; }

    /// <summary>When the last promotion was shown, in seconds since 1970.</summary>
    [JsonProperty("m_BlockingUnixTime")]
    public long BlockingUnixTime { get; set; }

    public void ResetTime() => BlockingUnixTime = DateTimeOffset.MinValue.ToUnixTimeSeconds();

    public void SetBlockingTime() => BlockingUnixTime = WallClock.Source.GetUtcNow().ToUnixTimeSeconds();
}
