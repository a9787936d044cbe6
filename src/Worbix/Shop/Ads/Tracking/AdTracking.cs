/*
 * Adds the mediation network to an event, builds it and hands name and values to the delivery
 * delegate; while none is set, the event is dropped.
 */
using Core.Ads.Runtime;

namespace Tov.Core.Ads;

/// <summary>Tells the backend what becomes of advertisements.</summary>
public static class AdTracking
{
    public static MediationNetwork MediationNetwork => MediationNetwork.MaxSdk;

    public static void TrackEvent(TrackingParameters.Builder trackingParametersBuilder)
    {
        var parameters = trackingParametersBuilder.WithMediationNetwork(MediationNetwork).Build();
        TrackingMethods.Delivery?.Invoke(parameters.EventName, parameters.TrackVars);
    }
}
