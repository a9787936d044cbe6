namespace Worbix.Client;

/// <summary>Measures how many players come through each campaign, and how much money advertisements earn.</summary>
public interface IAttribution
{
    void Start(AttributionSettings settings);

    void AddSessionParameter(string key, string value);

    void TrackAdRevenue(AdRevenue revenue);

    /// <summary>Reports which data may be shared with each partner.</summary>
    void TrackPartnerSharing(PartnerSharing sharing);

    void TrackMeasurementConsent(bool isGiven);
}

/// <param name="Environment">"sandbox" or "production".</param>
/// <param name="StartDelay">In seconds.</param>
public sealed record AttributionSettings(string AppToken, string Environment, bool SendsInBackground = false, float StartDelay = 0);

/// <param name="Source">The service that reports the revenue.</param>
public sealed record AdRevenue(string Source, double Revenue, string Currency, string Network, string AdUnit, string Placement);

public sealed record PartnerSharing(bool IsEnabled, IReadOnlyList<(string Partner, string Key, string Value)> Options);

/// <summary>Does nothing, because the desktop version doesn't record from which campaign players come.</summary>
public sealed class NoAttribution : IAttribution
{
    public void Start(AttributionSettings settings)
    {
    }

    public void AddSessionParameter(string key, string value)
    {
    }

    public void TrackAdRevenue(AdRevenue revenue)
    {
    }

    public void TrackPartnerSharing(PartnerSharing sharing)
    {
    }

    public void TrackMeasurementConsent(bool isGiven)
    {
    }
}
