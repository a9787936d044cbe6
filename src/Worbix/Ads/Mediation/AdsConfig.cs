using Worbix.Wire;

namespace Worbix.Ads;

/// <summary>The ids that the game has at the advertising networks, on each platform.</summary>
public class AdsConfig
{
    public string ironSourceIosAppKey { get; init; } = "";

    public string ironSourceAndroidAppKey { get; init; } = "";

    public string maxSdkAppKey { get; init; } = "";

    public string maxSdkIosInterstitialAdUnitId { get; init; } = "";

    public string maxSdkIosRewardedAdUnitId { get; init; } = "";

    public string maxSdkIosBannerAdUnitId { get; init; } = "";

    public string maxSdkAndroidInterstitialAdUnitId { get; init; } = "";

    public string maxSdkAndroidRewardedAdUnitId { get; init; } = "";

    public string maxSdkAndroidBannerAdUnitId { get; init; } = "";

    public static AdsConfig Load() => Assets.Text("Resources/Core/Ads/AdsConfig") is { } json ? Json.Read<AdsConfigExtended>(json)! : new AdsConfigExtended();

    public virtual AdMediatorSpec GetMaxSdkIos() =>
        Spec(MediationNetwork.MaxSdk, maxSdkAppKey, maxSdkIosInterstitialAdUnitId, maxSdkIosRewardedAdUnitId, maxSdkIosBannerAdUnitId);

    public virtual AdMediatorSpec GetMaxSdkAndroid() =>
        Spec(MediationNetwork.MaxSdk, maxSdkAppKey, maxSdkAndroidInterstitialAdUnitId, maxSdkAndroidRewardedAdUnitId, maxSdkAndroidBannerAdUnitId);

    public virtual AdMediatorSpec GetIronSourceIos() => Spec(MediationNetwork.IronSource, ironSourceIosAppKey);

    public virtual AdMediatorSpec GetIronSourceAndroid() => Spec(MediationNetwork.IronSource, ironSourceAndroidAppKey);

    private static AdMediatorSpec Spec(MediationNetwork network, string appKey, string interstitial = "", string rewarded = "", string banner = "") =>
        new AdMediatorSpecBuilder()
            .SetMediationNetwork(network)
            .SetAppKey(appKey)
            .SetInterstitialAdUnitId(interstitial)
            .SetRewardedAdUnitId(rewarded)
            .SetBannerAdUnitId(banner)
            .Build();
}

/// <summary>
/// The ids that this game uses. All games of the maker share the base class, so changes for this game alone belong here.
/// </summary>
public sealed class AdsConfigExtended : AdsConfig;

public static class AdMediatorSpecData
{
    /// <summary>The desktop has no ids of its own, so it uses the ids for Android phones.</summary>
    public static AdMediatorSpec GetAdMediatorSpec() => AdsConfig.Load().GetMaxSdkAndroid();
}
