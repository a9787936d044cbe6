namespace Worbix.Events;

/// <summary>Announces a campaign, and offers early access to it.</summary>
public sealed class ChristmasCampaignAnnouncePopup : ViewBase, IInitializeView<CampaignData>
{
    private readonly PlainLabel _nameText = Heading();
    private readonly PlainLabel _startsText = Name(alignment: Alignment.Centre);
    private readonly RichLabel _description = Paragraph(alignment: Alignment.Centre);
    private CampaignData _campaignData = null!;

    public ChristmasCampaignAnnouncePopup() => this.With(Scrim(), Popup(
        Crest(Icons.Event, Tone.Gold),
        _nameText.Sized(height: 84),
        _startsText.Sized(height: 56),
        _description,
        Buttons(Button(Localize("Later"), ClosePopup), PrimaryButton(Localize("GET_EARLY_ACCESS"), GetEarlyAccess))));

    public void Initialize(CampaignData campaign)
    {
        _campaignData = campaign;
        _nameText.Text = campaign.Title;
        _startsText.Text = CampaignTime.Describe(campaign.GetTimeSpanLeftTillStart(), "CHRISTMAS_NEXT_EVENT_STARTS_IN_X_Y");
        // A campaign has the same rivals each time. If the player already has the avatars of all rivals, the text doesn't promise new avatars.
        var isKnown = campaign.Weeks.SelectMany(static week => week.Bots).All(CampaignPrices.HasAvatar);
        _description.Text = isKnown ? campaign.Say("EVENT_DESCRIPTION") : Localize("CHRISTMAS_EVENT_ANNOUNCEMENT_DESCRIPTION");
        Tracking.TrackCampaignAnnouncePopupView("show");
    }

    public void GetEarlyAccess()
    {
        ClosePopup();
        Navigation.WhenFree(() => Locator.Get<CampaignManager>().OpenChapters(_campaignData, "AnnouncePopup"));
    }

    public void ClosePopup() => Navigation.Pop();
}
