namespace Worbix.Events;

/// <summary>Shows how many days are left until a campaign begins.</summary>
public sealed class CampaignAnnounceCell : ScreenBase
{
    private readonly PlainLabel _nameText = Name();
    private readonly PlainLabel _timeLeftText = Note();
    private CampaignData _campaignData = null!;

    public CampaignAnnounceCell() => this.Sized(height: 160).With(
        WideModeCell(Icon(Icons.Event, Tone.Gold), _nameText, _timeLeftText, Chevron()).Fill().OnClick(CellTapped));

    public void Initialize(CampaignData campaign)
    {
        _campaignData = campaign;
        _nameText.Text = campaign.Title;
        _timeLeftText.Text = Count("CAMPAIGN_X_DAYS_UNTIL_START", DaysUntilStart(campaign));
    }

    public void CellTapped() => Views.OpenViewOnClick(_campaignData.PrefabConfig.CampaignAnnouncePopupPrefab, _campaignData);

    internal static int DaysUntilStart(CampaignData campaign) => (int)campaign.GetTimeSpanLeftTillStart().TotalDays + 1;
}
