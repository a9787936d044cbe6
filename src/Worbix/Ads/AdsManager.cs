/*
 * Brings the advertising network up and then guards access to banners, interstitials and rewarded
 * videos. Login and settings may arrive in either order; UpdateBootState collects them and calls
 * Init, and the network's answer runs OnAdMediatorInitialised, which creates the managers and sets
 * Initiated. Until then ShowBanner and HideBanner do nothing, but blockers are already remembered.
 * The counters of played rounds live in the preferences and don't depend on this start-up.
 */
using System.Diagnostics.CodeAnalysis;
using Worbix.Ads.CrossPromo;
using Worbix.Wire;

namespace Worbix.Ads;

/// <summary>
/// Gives access to all advertisements. It is ready once the player is logged in, the server's settings have arrived and the advertising network has
/// answered. If that takes too long, the game opens without advertisements.
/// </summary>
public sealed class AdsManager : BehaviourBase
{
    private const string RoundsPlayedTotalKey = "ad_total_rounds_played";
    private const string RoundsPlayedForVersionKeyPrefix = "ad_total_rounds_played_";

    /// <summary>
    /// Blockers are compared by identity, so two objects that are equal still count as two, and
    /// each must be released itself.
    /// </summary>
    private readonly HashSet<object> _blockers = new(ReferenceEqualityComparer.Instance);
    private readonly CompositeDisposable _subscriptions = new();
    private AdsBannerManager? _adsBannerManager;
    private BootState _bootState;

    /// <summary>
    /// The values are bits: LoggedIn (2) and SettingsReceived (4) together give Completed (6). A
    /// further condition needs its own bit, and Completed must then include it.
    /// </summary>
    [Flags]
    public enum BootState
    {
        Idle = 0,
        LoggedIn = 2,
        SettingsReceived = 4,
        Completed = 6,
    }

    public enum State
    {
        Released,
        Blocked,
    }

    /// <summary>Raised when banners are blocked, or may be shown again.</summary>
    public event Action<State>? OnAdsManagerStateChanged;

    /// <summary>Null until <see cref="Initiated"/>.</summary>
    public AdsInterstitialManager? AdsInterstitialManager { get; private set; }

    /// <summary>Null until <see cref="Initiated"/>.</summary>
    public AdsRewardedVideoManager? AdsRewardedVideoManager { get; private set; }

    /// <summary>
    /// The attribute lets the compiler treat the three managers as present after a check of this
    /// property. It may therefore become true only once all of them are assigned.
    /// </summary>
    [MemberNotNullWhen(true, nameof(AdsInterstitialManager), nameof(AdsRewardedVideoManager), nameof(_adsBannerManager))]
    public bool Initiated { get; private set; }

    /// <summary>
    /// Follows the requests, not the network: it is true from ShowBanner on, even while the banner
    /// is still loading.
    /// </summary>
    public bool BannerShown { get; private set; }

    public AdsRewardedTriggerList m_RewardedTriggerList { get; init; } = new([]);

    public ICrossPromotion? m_CrossPromoHelper { get; init; } = CrossPromoHelper.Instance;

    public AdsConfig m_AdsConfig { get; init; } = AdsConfig.Load();

    protected override void OnCreated()
    {
        Backend.Settings.OnSettingsReceived
            .Subscribe(_ => UpdateBootState(BootState.SettingsReceived), static () => { }, static exception => Debug.LogError(exception))
            .AddTo(_subscriptions);
        SignalBroker.Default.Listen<Signals.OnUserLogIn>(_ => UpdateBootState(BootState.LoggedIn)).AddTo(_subscriptions);
    }

    protected override void OnPauseChanged(bool isPaused)
    {
        if (Initiated)
        {
            AdMediatorApi.OnApplicationPause(isPaused);
        }
    }

    /// <summary>
    /// The network's events belong to a static class and would keep this object reachable. Removing
    /// the handler does no harm if Init never added it.
    /// </summary>
    protected override void OnDestroyed()
    {
        _subscriptions.Dispose();
        _adsBannerManager?.Dispose();
        AdMediatorApi.OnNetworkInitialized -= OnAdMediatorInitialised;
        AdMediatorApi.Unsubscribe();
    }

    // ---- getting ready

    public void UpdateBootState(BootState newState)
    {
        // A login gives 2, and the settings then make it 2 | 4 = 6, which starts Init. The first
        // condition stops later logins or new settings from starting it again.
        if (_bootState != BootState.Completed && (_bootState |= newState) == BootState.Completed)
        {
            Init();
        }
    }

    public void Init()
    {
        if (!Initiated)
        {
            // The handler is attached before the start, so that even an immediate answer reaches
            // it.
            AdMediatorApi.OnNetworkInitialized += OnAdMediatorInitialised;
            AdMediatorApi.Init(
                AdMediatorSpecData.GetAdMediatorSpec(),
                new SkylanceUserId(Backend.Player),
                new CommonSettingsUpdated(Backend.Settings),
                new TovCenterTrackingConsent());
        }
    }

    public void OnAdMediatorInitialised()
    {
        var settings = ReadSettings();
        // Without readable settings the list of placements is empty, and the placement manager
        // would throw for any id. Interstitials and rewarded videos aren't enabled in that case.
        var placementManager = new AdPlacementManager(settings?.Placements ?? new AdsPlacements());
        _adsBannerManager = new AdsBannerManager(m_AdsConfig);
        AdsInterstitialManager = new AdsInterstitialManager(m_CrossPromoHelper, placementManager);
        AdsRewardedVideoManager = new AdsRewardedVideoManager(m_RewardedTriggerList, placementManager);
        _adsBannerManager.Initialise();
        // The settings limit how often interstitials appear. Without these limits, the game shows none.
        if (settings is not null)
        {
            AdsInterstitialManager.Enable();
        }
        if (settings?.Config.RewardedVideoEnabled == true)
        {
            AdsRewardedVideoManager.Enable();
        }
        // Comes after the managers are built and before the signal, so that listeners can use them
        // at once.
        Initiated = true;
        SignalBroker.Default.Publish(new Signals.OnAdsManagerInitiated());
    }

    private static AdConfig ReadConfig()
    {
        var key = SkylanceConfig.Instance.GetPlatform() == SkylanceConfig.Platform.Android ? "AdConfigV2_Android" : "AdConfigV2_iOS";
        var text = Backend.Settings.GetSetting(key, static text => text, "");
        // A blank setting gives a configuration in which all kinds are off. Broken JSON throws
        // instead, and ReadSettings catches that.
        return string.IsNullOrWhiteSpace(text) ? new AdConfig() : Json.Read<AdConfig>(text)!;
    }

    /// <summary>Returns null if the settings can't be read, so that the game still opens. The player then sees no advertisements.</summary>
    private static (AdConfig Config, AdsPlacements Placements)? ReadSettings()
    {
        try
        {
            // Both settings are read in one step. If either of them throws, neither is used.
            return (ReadConfig(), Backend.Settings.GetSetting<AdsPlacements>("AdPlacementConfig")!);
        }
        catch (Exception exception)
        {
            Guard.Report(exception);
            return null;
        }
    }

    // ---- banners

    /// <summary>Keeps banners away until the same object is passed to <see cref="Release"/>.</summary>
    public void Acquire(object blocker)
    {
        // Add returns false for an object that already blocks, so repeating the call raises no
        // second event. Before the start is complete the blocker is only stored, and ShowBanner
        // finds it later.
        if (_blockers.Add(blocker) && Initiated)
        {
            OnAdsManagerStateChanged?.Invoke(State.Blocked);
        }
    }

    public void Release(object blocker)
    {
        // Banners return only when the last blocker goes: with two blockers, the first release
        // raises nothing. Releasing an object that doesn't block has no effect, so callers may
        // release twice.
        if (_blockers.Remove(blocker) && _blockers.Count == 0)
        {
            OnAdsManagerStateChanged?.Invoke(State.Released);
        }
    }

    public void ShowBanner(string placement)
    {
        if (Initiated && _blockers.Count == 0)
        {
            _adsBannerManager.Display(placement);
            BannerShown = true;
        }
    }

    public void HideBanner()
    {
        if (Initiated)
        {
            _adsBannerManager.Hide();
            BannerShown = false;
        }
    }

    // ---- how much is played

    public void RoundPlayed()
    {
        // One round raises both counters: the one for all versions and the one for the running
        // version.
        var (total, version) = (GetRoundsPlayedInTotal() + 1, GetRoundsPlayedForCurrentVersion() + 1);
        Preferences.SetInt(RoundsPlayedTotalKey, total);
        Preferences.SetInt(GetRoundsPLayedForCurrentVersionKey(), version);
        Preferences.Save();
        Debug.LogWarning($"new values for round tracking total = {total} version = {version}");
    }

    public static int GetRoundsPlayedInTotal() => Preferences.GetInt(RoundsPlayedTotalKey);

    public static int GetRoundsPlayedForCurrentVersion() => Preferences.GetInt(GetRoundsPLayedForCurrentVersionKey());

    /// <summary>
    /// The app's version is part of the key, so each version counts its own rounds and the older
    /// counters stay untouched.
    /// </summary>
    public static string GetRoundsPLayedForCurrentVersionKey() => RoundsPlayedForVersionKeyPrefix + App.Version;

    public static bool ShouldLog() => Debug.IsDevelopment;

    public static bool SetDebugSegment() => Environment.Instance?.UseDebugSegment == true;
}
