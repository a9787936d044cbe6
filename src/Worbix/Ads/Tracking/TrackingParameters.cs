/*
 * Collects the name and variables of one advertisement event. A caller starts a Builder with the
 * event name, chains the With methods and passes the builder to AdTracking, which adds the
 * mediation network, calls Build and delivers the result. Build hands over the builder's own set
 * of variables, and EventMethods later adds the session and event ids to it, so a builder serves
 * for one event.
 */
using Worbix.Wire;

namespace Worbix.Ads.Core;

/// <summary>An event of an advertisement, as it is sent to the backend.</summary>
public sealed class TrackingParameters
{
    private TrackingParameters(string eventName, TrackVars trackVars) => (EventName, TrackVars) = (eventName, trackVars);

    public string EventName { get; }

    public TrackVars TrackVars { get; }

    public override string ToString() =>
        $"TrackingParameters: {EventName}\n{string.Concat(TrackVars.Select(static variable => $"Key: {variable.Key} | Value: {variable.Value}"))}";

    public sealed class Builder(string eventName)
    {
        private readonly TrackVars _trackVars = TrackVars.Create();

        /// <summary>
        /// AdTracking.TrackEvent calls this just before Build, so callers need not.
        /// </summary>
        public Builder WithMediationNetwork(MediationNetwork network) => With("MediationNetwork", $"{network}");

        public Builder WithPlacementId(string placementId) => With("PlacementId", placementId);

        public Builder WithRewarded() => With("Rewarded", true);

        public Builder WithInterstitial() => With("Interstitial", true);

        public Builder WithBanner() => With("Banner", true);

        public Builder WithAdInfo(string adInfo) => With("AdInfo", adInfo);

        public Builder WithLoadSuccessful(bool isSuccessful) => With("LoadSuccessful", isSuccessful);

        public Builder WithDisplaySuccessful(bool isSuccessful) => With("DisplaySuccessful", isSuccessful);

        public Builder WithAdClicked() => With("AdClicked", true);

        public Builder WithAdHidden() => With("AdHidden", true);

        public Builder WithAdCollapsed() => With("AdCollapsed", true);

        public Builder WithAdExpanded() => With("AdExpanded", true);

        public Builder WithInitSuccessful(bool isSuccessful) => With("InitSuccessful", isSuccessful);

        /// <summary>
        /// The reward's name is itself the key: WithReward("Coins", 3) adds Coins = 3.
        /// </summary>
        public Builder WithReward(string rewardName, double rewardAmount)
        {
            _trackVars.Add(rewardName, rewardAmount);
            return this;
        }

        public Builder WithRewardReceived(bool isReceived) => With("AdRewardReceived", isReceived);

        public TrackingParameters Build() => new(eventName, _trackVars);

        private Builder With(string key, string value)
        {
            _trackVars.Add(key, value);
            return this;
        }

        /// <summary>
        /// False is added too, so a failed load is reported as LoadSuccessful = false and not left
        /// out.
        /// </summary>
        private Builder With(string key, bool value)
        {
            _trackVars.Add(key, value);
            return this;
        }
    }
}
