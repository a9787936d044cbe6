namespace Worbix.Ads.Core;

/// <summary>Reports to the backend what happens to advertisements.</summary>
public static class AdTracking
{
    public static MediationNetwork MediationNetwork => MediationNetwork.MaxSdk;

    /// <summary>Calls the game's listeners first, then reports the event to the backend.</summary>
    internal static void Report(Action? listeners, TrackingParameters.Builder parameters)
    {
        Guard.Raise(listeners);
        TrackEvent(parameters);
    }

    public static void TrackEvent(TrackingParameters.Builder trackingParametersBuilder)
    {
        var parameters = trackingParametersBuilder.WithMediationNetwork(MediationNetwork).Build();
        TrackingMethods.Delivery?.Invoke(parameters.EventName, parameters.TrackVars);
    }
}
