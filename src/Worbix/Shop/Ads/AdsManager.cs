using System.Diagnostics.CodeAnalysis;
using Worbix.Services;

namespace Ads;

/// <summary>The way to everything about advertisements. It is ready once the player is logged in and the server's settings are there.</summary>
public sealed class AdsManager : BehaviourBase
{
    private readonly HashSet<object> m_Blockers = new(ReferenceEqualityComparer.Instance);
    private IDisposable? _settings;

    public enum State
    {
        Released,
        Blocked,
    }

    /// <summary>Banners are held off, or may show again.</summary>
    public event Action<State>? OnAdsManagerStateChanged;

    /// <summary>Null until <see cref="Initiated"/>.</summary>
    public AdsInterstitialManager? AdsInterstitialManager { get; private set; }

    /// <summary>Null until <see cref="Initiated"/>.</summary>
    public AdsRewardedVideoManager? AdsRewardedVideoManager { get; private set; }

    [MemberNotNullWhen(true, nameof(AdsInterstitialManager), nameof(AdsRewardedVideoManager))]
    public bool Initiated { get; private set; }

    public bool BannerShown { get; private set; }

    public ICrossPromotion? m_CrossPromoHelper { get; init; }

    protected override void OnStarted() => _settings = CommonMethodsExtended.Instance.OnSettingsReceived.Subscribe(_ =>
    {
        _settings?.Dispose();
        var placements = new AdPlacementManager(new AdsPlacements());
        AdsInterstitialManager = new AdsInterstitialManager(m_CrossPromoHelper, placements);
        AdsRewardedVideoManager = new AdsRewardedVideoManager(new AdsRewardedTriggerList([]), placements);
        Initiated = true;
        SignalBroker.Default.Publish(new Signals.OnAdsManagerInitiated());
    });

    protected override void OnDestroyed() => _settings?.Dispose();

    /// <summary>Holds banners off until the same blocker is released.</summary>
    public void Acquire(object blocker)
    {
        if (m_Blockers.Add(blocker) && Initiated)
        {
            OnAdsManagerStateChanged?.Invoke(State.Blocked);
        }
    }

    public void Release(object blocker)
    {
        if (m_Blockers.Remove(blocker) && m_Blockers.Count == 0)
        {
            OnAdsManagerStateChanged?.Invoke(State.Released);
        }
    }

    public void ShowBanner(string placement) => BannerShown = false;

    public void HideBanner() => BannerShown = false;

    public void RoundPlayed()
    {
    }
}
