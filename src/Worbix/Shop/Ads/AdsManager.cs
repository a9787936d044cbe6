using Worbix.Services;

namespace Ads;

/// <summary>Keeps count of what the player does between advertisements.</summary>
public sealed class AdsManager : BehaviourBase
{
    private readonly HashSet<object> _blockers = [];
    private IDisposable? _settings;

    public AdsInterstitialManager AdsInterstitialManager { get; } = new();

    public AdsRewardedVideoManager AdsRewardedVideoManager { get; } = new();

    /// <summary>What may be shown stands in the server's settings, which follow the login.</summary>
    protected override void OnStarted() => _settings = CommonMethodsExtended.Instance.OnSettingsReceived.Subscribe(_ =>
    {
        _settings?.Dispose();
        SignalBroker.Default.Publish(new Signals.OnAdsManagerInitiated());
    });

    protected override void OnDestroyed() => _settings?.Dispose();

    /// <summary>Something is on the screen that no advertisement may cover.</summary>
    public bool IsBlocked => _blockers.Count > 0;

    public void Acquire(object blocker) => _blockers.Add(blocker);

    public void Release(object blocker) => _blockers.Remove(blocker);

    public void RoundPlayed()
    {
    }

    /// <summary>A desktop shows none.</summary>
    public bool BannerShown => false;

    public void HideBanner()
    {
    }
}

/// <summary>Full-screen advertisements.</summary>
public sealed class AdsInterstitialManager
{
    public void Load()
    {
    }
}

/// <summary>Videos that the player watches for a reward.</summary>
public sealed class AdsRewardedVideoManager
{
    /// <summary>Whether a video can be shown now.</summary>
    public bool Available(string placement) => false;
}
