namespace Worbix.Ads;

/// <summary>The game's access to one advertising network.</summary>
public abstract class AdMediator(AdMediatorSpec mediatorSpec)
{
    public AdMediatorSpec MediatorSpec => mediatorSpec;

    /// <summary>Whether the next advertisement is loaded as soon as one has been shown.</summary>
    public bool AutoLoad { get; private set; } = true;

    // Null until the network is ready.

    public Interstitial? Interstitial { get; protected set; }

    public Rewarded? Rewarded { get; protected set; }

    public Banner? Banner { get; protected set; }

    public void EnableAutoLoad(bool enable) => AutoLoad = enable;

    public void LoadInterstitial() => Interstitial?.Load();

    public void LoadRewarded() => Rewarded?.Load();

    public void LoadBanner(string placementId) => Banner?.Load(placementId);

    public abstract bool IsRewardedAdAvailable();

    public abstract void ShowRewardedVideo(string placementId, bool muted);

    public abstract bool IsInterstitialAdAvailable();

    public abstract void ShowInterstitial(string placementId, bool muted);

    public abstract void ShowBanner();

    public abstract void HideBanner();

    public abstract void DestroyBanner();

    public virtual void OnApplicationPause(bool isPaused)
    {
    }

    /// <summary>Whether the network itself refuses further advertisements at the placement.</summary>
    public virtual bool IsRewardedVideoPlacementCapped(string placementId) => false;

    /// <inheritdoc cref="IsRewardedVideoPlacementCapped"/>
    public virtual bool IsInterstitialPlacementCapped(string placementId) => false;

    /// <summary>Sends the player's current choice about tracking to the network.</summary>
    public abstract void UpdateConsent();

    public abstract void Unsubscribe();
}
