/*
 * Keeps an interstitial loaded and passes the network's reports to the base class. The constructor
 * subscribes Follow and requests the first advertisement. After that, Follow decides when to load
 * again: through a retry timer when loading failed, and directly when a showing failed or ended.
 */
namespace Worbix.Ads;

public sealed class MaxSdkInterstitial : Interstitial
{
    private readonly MaxSdkAdMediator _adMediator;
    private MaxSdkInterstitialLoadRetryTimer? _loadRetryTimerCached;

    public MaxSdkInterstitial(MaxSdkAdMediator adMediator)
    {
        _adMediator = adMediator;
        adMediator.Network.Reported += Follow;
        // Comes after the subscription, so the result of this first load reaches Follow.
        Load();
    }

    private MaxSdkInterstitialLoadRetryTimer LoadRetryTimer
    {
        get
        {
            // Creates the timer on first use, and again if the earlier one was destroyed.
            if (!_loadRetryTimerCached.IsAlive())
            {
                _loadRetryTimerCached = new MaxSdkInterstitialLoadRetryTimer().Named(nameof(MaxSdkInterstitialLoadRetryTimer));
                // Lets a waiting retry outlast a change of scene.
                _loadRetryTimerCached.Object.SurvivesSceneLoads = true;
                Host.Current.Scenes.Active.Add(_loadRetryTimerCached);
            }
            return _loadRetryTimerCached;
        }
    }

    public override void Load() => _adMediator.Network.Load(AdFormat.Interstitial, _adMediator.MediatorSpec.InterstitialAdUnitId);

    public override void Unsubscribe()
    {
        _adMediator.Network.Reported -= Follow;
        // Checks the field, because the property would create a timer just to destroy it.
        if (_loadRetryTimerCached.IsAlive())
        {
            _loadRetryTimerCached.Object.Destroy();
        }
    }

    private void Follow(AdReport report)
    {
        if (report.Format != AdFormat.Interstitial)
        {
            return;
        }
        switch (report.Event)
        {
            case AdEvent.Loaded:
                InvokeOnAdLoaded($"{report.Ad}");
                // Success ends the series of failures, so the timer is reset.
                LoadRetryTimer.Reset();
                break;
            case AdEvent.LoadFailed:
                InvokeOnAdLoadFailed();
                // The timer gets Load itself to call, and another failure leads back here.
                LoadRetryTimer.StartRetryTimer(Load);
                Debug.LogWarning($"OnInterstitialLoadFailedEvent:\n{report.Error}");
                break;
            case AdEvent.Displayed:
                InvokeOnAdDisplayed($"{report.Ad}");
                break;
            case AdEvent.DisplayFailed:
                // Loads a replacement even when AutoLoad is off, unlike after a normal showing.
                Load();
                InvokeOnAdDisplayFailed($"{report.Ad}");
                Debug.LogWarning($"OnInterstitialAdFailedToDisplayEvent:\n{report.Error}");
                break;
            case AdEvent.Clicked:
                InvokeOnAdClicked(report.Ad.AdUnitIdentifier);
                break;
            case AdEvent.Hidden:
                // With AutoLoad off, the game has to call LoadInterstitial itself before the next
                // showing.
                if (_adMediator.AutoLoad)
                {
                    Load();
                }
                // Listeners run after the new request, so it is already under way when they are
                // called.
                InvokeOnAdHidden();
                break;
            case AdEvent.RevenuePaid:
                AdjustUtils.PassAdRevenueDataToAdjust(report.Ad);
                InvokeOnInterstitialAdRevenuePaid();
                break;
        }
    }
}
