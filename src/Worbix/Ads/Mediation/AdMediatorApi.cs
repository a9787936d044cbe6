/*
 * Forwards each call to the one current mediator, which Init creates. Before Init, and after the
 * host resets, commands do nothing and questions are answered with false. Once the network is
 * ready, the mediator creates its advertisements and then calls InvokeOnNetworkInitialized, which
 * tells the game.
 */
namespace Worbix.Ads;

/// <summary>
/// Loads and shows advertisements. The game uses this class in the same way for every network. The three kinds of advertisements are null until the
/// network is ready.
/// </summary>
public static class AdMediatorApi
{
    /// <summary>
    /// A reset drops the mediator and the listeners together, so listeners from before it aren't
    /// called for the next network.
    /// </summary>
    static AdMediatorApi() => Host.Resetting += static () => (AdMediator, OnNetworkInitialized) = (null, null);

    public static event Action? OnNetworkInitialized;

    public static AdMediator? AdMediator { get; private set; }

    /// <summary>
    /// Looked up at each access, because the mediator fills it in later than Init. A null that was
    /// read early shouldn't be kept.
    /// </summary>
    public static Interstitial? Interstitial => AdMediator?.Interstitial;

    public static Rewarded? Rewarded => AdMediator?.Rewarded;

    public static Banner? Banner => AdMediator?.Banner;

    /// <summary>
    /// Creating the mediator already starts the network. The listener then sends the player's
    /// choice about tracking again whenever settings arrive.
    /// </summary>
    public static void Init(AdMediatorSpec mediatorSpec, IUserId userId, ISettingsUpdated settingsUpdated, ITrackingConsent consent)
    {
        AdMediator = new MaxSdkAdMediator(mediatorSpec, consent, userId);
        settingsUpdated.AddListener(AdMediator.UpdateConsent);
    }

    /// <summary>
    /// An event can be raised only by the class that declares it, so the mediator needs this
    /// method.
    /// </summary>
    public static void InvokeOnNetworkInitialized() => OnNetworkInitialized?.Invoke();

    public static void EnableAutoLoad(bool enable) => AdMediator?.EnableAutoLoad(enable);

    public static void LoadInterstitial() => AdMediator?.LoadInterstitial();

    public static void LoadRewarded() => AdMediator?.LoadRewarded();

    public static void LoadBanner(string placementId) => AdMediator?.LoadBanner(placementId);

    /// <summary>
    /// The comparison with true turns the null of a missing mediator into false.
    /// </summary>
    public static bool IsInterstitialAdAvailable() => AdMediator?.IsInterstitialAdAvailable() == true;

    public static void ShowInterstitial(string placementId, bool muted) => AdMediator?.ShowInterstitial(placementId, muted);

    public static bool IsInterstitialPlacementCapped(string placementId) => AdMediator?.IsInterstitialPlacementCapped(placementId) == true;

    public static bool IsRewardedAdAvailable() => AdMediator?.IsRewardedAdAvailable() == true;

    public static void ShowRewardedVideo(string placementId, bool muted) => AdMediator?.ShowRewardedVideo(placementId, muted);

    public static bool IsRewardedVideoPlacementCapped(string placementId) => AdMediator?.IsRewardedVideoPlacementCapped(placementId) == true;

    public static void ShowBanner() => AdMediator?.ShowBanner();

    public static void HideBanner() => AdMediator?.HideBanner();

    public static void DestroyBanner() => AdMediator?.DestroyBanner();

    public static void OnApplicationPause(bool isPaused) => AdMediator?.OnApplicationPause(isPaused);

    public static void Unsubscribe() => AdMediator?.Unsubscribe();
}
