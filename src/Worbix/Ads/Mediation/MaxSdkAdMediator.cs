/*
 * Connects the game to the network and holds the objects for its three kinds of advertisements.
 * The constructor starts the network; when that reports it is ready, OnMaxSdkInitialized creates
 * the three objects and tells AdMediatorApi. They listen to the same Network object, and
 * Unsubscribe detaches them all.
 */
using System.Globalization;

namespace Worbix.Ads;

/// <summary>Passes the network's reports on to the game's interstitials, rewarded videos and banners.</summary>
public sealed class MaxSdkAdMediator : AdMediator
{
    private readonly ITrackingConsent _consent;

    public MaxSdkAdMediator(AdMediatorSpec mediatorSpec, ITrackingConsent consent, IUserId userId) : base(mediatorSpec)
    {
        _consent = consent;
        // Subscribed before the start, so that a network which is ready at once isn't missed.
        Network.Initialised += OnMaxSdkInitialized;
        Network.Initialise(mediatorSpec.AppKey, userId.GetUserId().ToString(CultureInfo.InvariantCulture));
    }

    internal IAdNetwork Network { get; } = Outside.AdNetwork;

    /// <summary>
    /// The order matters. Consent goes first, because the interstitial starts loading in its
    /// constructor, and the game is told last, so that its listeners find all three objects.
    /// </summary>
    public void OnMaxSdkInitialized()
    {
        UpdateConsent();
        Interstitial = new MaxSdkInterstitial(this);
        Rewarded = new MaxSdkRewarded(this);
        Banner = new MaxSdkBanner(this);
        AdMediatorApi.InvokeOnNetworkInitialized();
    }

    public override bool IsInterstitialAdAvailable() => Network.IsReady(MediatorSpec.InterstitialAdUnitId);

    public override void ShowInterstitial(string placementId, bool muted) => Show(AdFormat.Interstitial, MediatorSpec.InterstitialAdUnitId, placementId, muted);

    public override bool IsRewardedAdAvailable() => Network.IsReady(MediatorSpec.RewardedAdUnitId);

    public override void ShowRewardedVideo(string placementId, bool muted) => Show(AdFormat.Rewarded, MediatorSpec.RewardedAdUnitId, placementId, muted);

    public override void ShowBanner() => Network.ShowBanner(MediatorSpec.BannerAdUnitId);

    public override void HideBanner() => Network.HideBanner(MediatorSpec.BannerAdUnitId);

    public override void DestroyBanner() => Network.DestroyBanner(MediatorSpec.BannerAdUnitId);

    public override void UpdateConsent() => Network.HasConsent = _consent.HasConsented();

    public override void Unsubscribe()
    {
        Network.Initialised -= OnMaxSdkInitialized;
        // These are still null if the network never became ready.
        Interstitial?.Unsubscribe();
        Rewarded?.Unsubscribe();
        Banner?.Unsubscribe();
    }

    private void Show(AdFormat format, string adUnit, string placementId, bool muted)
    {
        // Set before each showing, so the choice from an earlier advertisement doesn't carry over.
        Network.IsMuted = muted;
        Network.Show(format, adUnit, placementId);
    }
}
