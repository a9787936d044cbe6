/*
 * Describes a network and its ids as an immutable record, which the builder puts together step by
 * step. Each setter replaces the builder's record with a changed copy and returns the builder, so
 * calls can be chained.
 */
namespace Worbix.Ads;

public enum MediationNetwork
{
    IronSource,
    MaxSdk,
}

/// <summary>An advertising network, and the ids that the game has there.</summary>
public sealed record AdMediatorSpec
{
    public MediationNetwork MediationNetwork { get; init; }

    public string AppKey { get; init; } = "";

    public string InterstitialAdUnitId { get; init; } = "";

    public string RewardedAdUnitId { get; init; } = "";

    public string BannerAdUnitId { get; init; } = "";
}

/// <summary>
/// Ids that aren't set stay empty, and the network is then IronSource, the first value of the enum.
/// </summary>
public sealed class AdMediatorSpecBuilder
{
    private AdMediatorSpec _spec = new();

    public AdMediatorSpecBuilder SetMediationNetwork(MediationNetwork network) => Change(_spec with { MediationNetwork = network });

    public AdMediatorSpecBuilder SetAppKey(string key) => Change(_spec with { AppKey = key });

    public AdMediatorSpecBuilder SetInterstitialAdUnitId(string id) => Change(_spec with { InterstitialAdUnitId = id });

    public AdMediatorSpecBuilder SetRewardedAdUnitId(string id) => Change(_spec with { RewardedAdUnitId = id });

    public AdMediatorSpecBuilder SetBannerAdUnitId(string id) => Change(_spec with { BannerAdUnitId = id });

    public AdMediatorSpec Build() => _spec;

    /// <summary>
    /// Specs that Build returned earlier don't change when the builder is used again, because only
    /// the reference is replaced.
    /// </summary>
    private AdMediatorSpecBuilder Change(AdMediatorSpec spec)
    {
        _spec = spec;
        return this;
    }
}
