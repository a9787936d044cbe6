/*
 * Announces a campaign by its title and description, and lets the player open it or put it off.
 * Initialize must supply the campaign before StartCampaign can pass it to the manager.
 */
namespace Worbix.Events;

public sealed class CampaignStartedPopup : ViewBase, IInitializeView<CampaignData>
{
    private readonly PlainLabel _nameText = Heading();
    private readonly RichLabel _descriptionText = Paragraph(alignment: Alignment.Centre);
    private CampaignData _data = null!;

    public CampaignStartedPopup() => this.With(Scrim(ClosePopup), Popup(
        Crest(Icons.Event, Tone.Gold),
        _nameText.Sized(height: 84),
        _descriptionText,
        Buttons(Button(Localize("Later"), ClosePopup), PrimaryButton(Localize("CHRISTMAS_EVENT_CELL_PLAY_NOW"), StartCampaign))));

    public void Initialize(CampaignData campaign)
    {
        _data = campaign;
        (_nameText.Text, _descriptionText.Text) = (campaign.Title, campaign.Say("EVENT_DESCRIPTION"));
    }

    public void StartCampaign()
    {
        // Closing comes first, and the campaign waits until navigation is free, so the two changes
        // of view don't collide.
        ClosePopup();
        Navigation.WhenFree(() => Locator.Get<CampaignManager>().Open(_data, "StartedPopup"));
    }

    public void ClosePopup() => Navigation.Pop();

    /// <summary>
    /// Tracked when the popup is about to show, not when it is initialized.
    /// </summary>
    protected override void OnCreated() => Controller.OnWillShow += static () => Tracking.TrackCampaignStartedPopupView("show");
}
