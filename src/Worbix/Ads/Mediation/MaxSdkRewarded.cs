/*
 * Translates the reports of the mediator's ad network into the Invoke methods of Rewarded, which
 * inform the listeners and the tracking. The constructor subscribes and requests the first video
 * at once. Later requests come from a failed display, from a closed video if AutoLoad is on, or
 * from callers of Load. Follow keeps receiving reports until Unsubscribe is called.
 */
namespace Worbix.Ads;

public sealed class MaxSdkRewarded : Rewarded
{
    private readonly MaxSdkAdMediator _adMediator;

    public MaxSdkRewarded(MaxSdkAdMediator adMediator)
    {
        _adMediator = adMediator;
        adMediator.Network.Reported += Follow;
        // Comes after the subscription, so that no report about this first request is missed.
        Load();
    }

    public override void Load()
    {
        // Withdraws the offer before the request goes out; only a Loaded report makes it true
        // again.
        InvokeOnAdAvailabilityChanged(false);
        _adMediator.Network.Load(AdFormat.Rewarded, _adMediator.MediatorSpec.RewardedAdUnitId);
    }

    public override void Unsubscribe() => _adMediator.Network.Reported -= Follow;

    private void Follow(AdReport report)
    {
        if (report.Format != AdFormat.Rewarded)
        {
            return;
        }
        switch (report.Event)
        {
            case AdEvent.Loaded:
                InvokeOnAdAvailabilityChanged(true);
                InvokeOnAdLoaded();
                break;
            case AdEvent.LoadFailed:
                InvokeOnAdLoadFailed();
                Debug.LogWarning($"OnRewardedAdLoadFailedEvent:\n{report.Error}");
                break;
            case AdEvent.Displayed:
                InvokeOnAdDisplayed($"{report.Ad}");
                break;
            case AdEvent.DisplayFailed:
                // Runs before the listeners hear of the failure, so availability is already false
                // when they react.
                Load();
                InvokeOnAdShowFailed();
                Debug.LogWarning($"OnRewardedAdFailedToDisplayEvent:\n{report.Error}");
                break;
            case AdEvent.Clicked:
                InvokeOnAdClicked();
                break;
            case AdEvent.Hidden:
                InvokeOnAdHidden();
                if (_adMediator.AutoLoad)
                {
                    Load();
                }
                break;
            case AdEvent.RewardReceived:
                InvokeOnAdReceivedReward();
                break;
            case AdEvent.RevenuePaid:
                AdjustUtils.PassAdRevenueDataToAdjust(report.Ad);
                break;
        }
    }
}
