namespace Worbix.Events;

/// <summary>Says that a campaign has begun.</summary>
public sealed class CampaignStartedPopup : ViewBase, IInitializeView<CampaignData>
{
    private CampaignData _data = null!;

    public CampaignStartedPopup() => this.With(Scrim(), Popup(
        Crest(Icons.Event, Tone.Gold),
        Heading(Localize("CHRISTMAS_EVENT")).Sized(height: 84),
        Paragraph(Localize("CHRISTMAS_EVENT_DESCRIPTION"), Alignment.Centre),
        Buttons(Button(Localize("Later"), ClosePopup), PrimaryButton(Localize("CHRISTMAS_EVENT_CELL_PLAY_NOW"), StartCampaign))));

    public void Initialize(CampaignData campaign) => _data = campaign;

    public void StartCampaign()
    {
        ClosePopup();
        Navigation.WhenFree(() => Locator.Get<CampaignManager>().Open(_data, "StartedPopup"));
    }

    public void ClosePopup() => Navigation.Pop();

    protected override void OnCreated()
    {
        Controller.OnWillShow += static () => Tracking.TrackCampaignStartedPopupView("show");
    }
}
