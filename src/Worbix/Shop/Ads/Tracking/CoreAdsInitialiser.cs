/*
 * Initialises the ads API with the backend's queue executor on start.
 */
using Worbix.Shop.Ads.Core;

namespace Worbix.Shop.Ads;

public sealed class CoreAdsInitialiser : BehaviourBase
{
    protected override void OnStarted() => AdsApi.Instance?.Init(Skylance.Instance?.QueueExecutor);
}
