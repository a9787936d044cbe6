using SkylanceApi;
using Tov.Core.Ads;

namespace Ads;

public sealed class CoreAdsInitialiser : BehaviourBase
{
    protected override void OnStarted() => AdsApi.Instance?.Init(Skylance.Instance?.QueueExecutor);
}
