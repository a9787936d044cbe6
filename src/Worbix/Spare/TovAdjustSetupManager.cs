namespace Worbix.Spare;

/// <summary>
/// Starts to measure which advertisements bring players. Before that, the measuring service is told which data it may share with partners.
/// </summary>
public sealed class TovAdjustSetupManager(AttributionSettings adjustConfig)
{
    public bool AdjustStarted { get; set; }

    public static PartnerSharing GetAdjustThirdPartySharing() => new(
        IsEnabled: true,
        [("google_dma", "eea", "1"), ("google_dma", "ad_personalization", "1"), ("google_dma", "ad_user_data", "1")]);

    public void StartAdjust()
    {
        if (!AdjustStarted)
        {
            Outside.Attribution.TrackPartnerSharing(GetAdjustThirdPartySharing());
            Outside.Attribution.TrackMeasurementConsent(true);
            Outside.Attribution.Start(adjustConfig);
            AdjustStarted = true;
        }
    }
}
