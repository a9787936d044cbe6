using Newtonsoft.Json;

namespace Worbix.Ads;

/// <summary>Which kinds of advertisements the server's settings allow. <see cref="AdsPlacements"/> limits how often they are shown.</summary>
public sealed class AdConfig
{
    [JsonProperty("bannerEnabled")]
    public bool BannerEnabled { get; init; }

    [JsonProperty("interstitialEnabled")]
    public bool InterstitialEnabled { get; init; }

    [JsonProperty("rewardedVideoEnabled")]
    public bool RewardedVideoEnabled { get; init; }

    [JsonProperty("adTessaryTags")]
    public List<string> AdTessaryTags { get; init; } = [];
}
