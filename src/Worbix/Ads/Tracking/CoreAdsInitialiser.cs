/*
 * Hands the backend's request queue to AdsApi, which drops events until it has one.
 */
using Worbix.Ads.Core;

namespace Worbix.Ads;

public sealed class CoreAdsInitialiser : BehaviourBase
{
    protected override void OnStarted() => AdsApi.Instance?.Init(Skylance.Instance?.QueueExecutor);
}
