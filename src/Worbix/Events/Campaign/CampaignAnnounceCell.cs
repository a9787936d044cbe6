namespace Worbix.Events;

/// <summary>A line that names the next campaign, and says how many days are left until it begins.</summary>
public sealed class CampaignAnnounceCell : ScreenBase
{
    private readonly Button _timeLeftText;
    private CampaignData _campaignData = null!;

    public CampaignAnnounceCell() => this.Sized(height: 96).With(_timeLeftText = Link("", CellTapped).Fill(Metrics.Margin, 0, Metrics.Margin));

    public void Initialize(CampaignData campaign)
    {
        _campaignData = campaign;
        _timeLeftText.Face.Text = $"{campaign.Title} · {Count("CAMPAIGN_X_DAYS_UNTIL_START", DaysUntilStart(campaign))}";
    }

    public void CellTapped() => Views.OpenViewOnClick(_campaignData.PrefabConfig.CampaignAnnouncePopupPrefab, _campaignData);

    internal static int DaysUntilStart(CampaignData campaign) => (int)campaign.GetTimeSpanLeftTillStart().TotalDays + 1;
}
