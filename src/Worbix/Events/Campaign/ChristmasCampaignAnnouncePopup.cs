/*
 * Presents a campaign with its title, the time left until its start and a description, and leads
 * to its chapters. Initialize must run before GetEarlyAccess, which hands the stored campaign to
 * CampaignManager. Tapping the scrim or the "Later" button only closes the popup.
 */
namespace Worbix.Events;

/// <summary>Announces a campaign, and offers early access to it.</summary>
public sealed class ChristmasCampaignAnnouncePopup : ViewBase, IInitializeView<CampaignData>
{
    private readonly PlainLabel _nameText = Heading();
    private readonly PlainLabel _startsText = Name(alignment: Alignment.Centre);
    private readonly RichLabel _description = Paragraph(alignment: Alignment.Centre);
    private CampaignData _campaignData = null!;

    public ChristmasCampaignAnnouncePopup() => this.With(Scrim(ClosePopup), Popup(
        Crest(Icons.Event, Tone.Gold),
        _nameText.Sized(height: 84),
        _startsText.Sized(height: 56),
        _description,
        Buttons(Button(Localize("Later"), ClosePopup), PrimaryButton(Localize("GET_EARLY_ACCESS"), GetEarlyAccess))));

    public void Initialize(CampaignData campaign)
    {
        _campaignData = campaign;
        _nameText.Text = campaign.AddGame(campaign.PrefabConfig.AnnouncedTitle);
        _startsText.Text = CampaignTime.Describe(campaign.GetTimeSpanLeftTillStart(), "CHRISTMAS_EVENT_STARTS_IN_X_Y");
        _description.Text = CampaignAnnouncePopup.Describe(campaign);
        Tracking.TrackCampaignAnnouncePopupView("show");
    }

    public void GetEarlyAccess()
    {
        ClosePopup();
        // Waits until navigation is free, because the popup is still being closed when this is
        // called.
        Navigation.WhenFree(() => Locator.Get<CampaignManager>().OpenChapters(_campaignData, "AnnouncePopup"));
    }

    public void ClosePopup() => Navigation.Pop();
}
