namespace Worbix.Ads.Core;

/// <summary>Tells the backend what becomes of advertisements.</summary>
public static class AdTracking
{
    public static MediationNetwork MediationNetwork => MediationNetwork.MaxSdk;

    /// <summary>The game hears of it first.</summary>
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
