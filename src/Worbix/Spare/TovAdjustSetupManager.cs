namespace Worbix.Spare;

/// <summary>Starts the service that measures which advertisements bring players. Before that, tells the service which data it may share.</summary>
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
