namespace Worbix.Client;

/// <summary>
/// Measures how many players come through each campaign, and how much money advertisements earn. The desktop version records none of this, so nothing
/// happens here.
/// </summary>
public class Attribution
{
    public virtual void Start(AttributionSettings settings)
    {
    }

    public virtual void AddSessionParameter(string key, string value)
    {
    }

    public virtual void TrackAdRevenue(AdRevenue revenue)
    {
    }

    /// <summary>Reports which data may be shared with each partner.</summary>
    public virtual void TrackPartnerSharing(PartnerSharing sharing)
    {
    }

    public virtual void TrackMeasurementConsent(bool isGiven)
    {
    }
}

/// <param name="Environment">"sandbox" or "production".</param>
/// <param name="StartDelay">In seconds.</param>
public sealed record AttributionSettings(string AppToken, string Environment, bool SendsInBackground = false, float StartDelay = 0);

/// <param name="Source">The service that reports the revenue.</param>
public sealed record AdRevenue(string Source, double Revenue, string Currency, string Network, string AdUnit, string Placement);

public sealed record PartnerSharing(bool IsEnabled, IReadOnlyList<(string Partner, string Key, string Value)> Options);
