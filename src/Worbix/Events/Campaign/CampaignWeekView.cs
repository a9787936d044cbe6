using System.Globalization;
using Worbix.Scenes;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>The chapters of a campaign.</summary>
public sealed class CampaignWeekView : ViewBase
{
    private readonly PlainLabel m_EventName = Heading();
    private readonly RichLabel m_Description = Paragraph(alignment: Alignment.Centre);
    private readonly Tag m_EventCountDown = Tag("", Tone.Gold, Icons.Clock);
    private readonly Stack m_VerticalLayoutGroup = Column(Metrics.Gap);
    private readonly Area m_SpecialOfferButton;
    private readonly Tag m_SpecialOfferFlair = Tag("", Tone.Good);
    private readonly List<WeekButton> m_WeekButtons = [];
    private CampaignData m_CampaignData = null!;
    private CampaignManager m_CampaignManager = null!;
    private InstantiatedViews m_InstantiatedViews = null!;

    public CampaignWeekView()
    {
        m_EventCountDown.Side = SkiaSharp.SKTextAlign.Center;
        m_SpecialOfferButton = Foot(PrimaryButton(Localize("FULL_EARLY_ACCESS"), OpenSpecialOfferPopup, Icons.Reward));
        m_SpecialOfferButton.With(m_SpecialOfferFlair.AtRight(Metrics.Margin + 36, 126, 240, 46));
        this.With(Screen(
            Scroll(Metrics.Gap, new Insets(Metrics.Margin, 24, Metrics.Margin, 300),
                m_EventName.Sized(height: 76),
                m_Description,
                Area(m_EventCountDown.Centred(440, 52)).Sized(height: 84),
                m_VerticalLayoutGroup).Fill(top: WorbixHeaderController.Height),
            m_SpecialOfferButton));
    }

    public void OpenSpecialOfferPopup()
    {
        m_InstantiatedViews.OpenViewOnClick<CampaignData, Action?>(
            m_CampaignData.PrefabConfig.CampaignSpecialOfferPopup, m_CampaignData, SpecialOfferPurchaseSuccessCallback);
        Tracking.TrackCampaignSpecialOfferPopup("ChapterSelectionView");
    }

    public void SpecialOfferPurchaseSuccessCallback() => ShowWeeks();

    protected override void OnCreated()
    {
        base.OnCreated();
        Locator.LocateFirst(out m_CampaignManager);
        Locator.LocateFirst(out m_InstantiatedViews);
        Controller.OnWillShow += Show;
    }

    private void Show()
    {
        if (m_CampaignManager.Campaign is not { } campaign)
        {
            return;
        }
        m_CampaignData = campaign;
        m_EventName.Text = Localize("CHRISTMAS_EVENT");
        m_Description.Text = Localize(campaign.Completed ? "CHRISTMAS_EVENT_DESCRIPTION_COMPLETED" : "CHRISTMAS_EVENT_DESCRIPTION");
        m_EventCountDown.Text = CampaignTime.Describe(campaign.GetTimeSpanLeftTillEnd(), "CHRISTMAS_EVENT_ENDS_IN_X_Y");
        m_SpecialOfferFlair.Text = string.Format(CultureInfo.InvariantCulture, Localize("SAVE_X_PERCENT"), campaign.SpecialOfferSalePercent);
        m_SpecialOfferFlair.SetActive(campaign.ShowEndsSoonFlair);
        ShowWeeks();
    }

    private void ShowWeeks()
    {
        m_SpecialOfferButton.SetActive(!m_CampaignData.SpecialOfferPurchased);
        while (m_WeekButtons.Count < m_CampaignData.Weeks.Count)
        {
            var button = new WeekButton();
            m_VerticalLayoutGroup.With(button);
            m_WeekButtons.Add(button);
        }
        foreach (var (index, button) in m_WeekButtons.Index())
        {
            button.SetActive(index < m_CampaignData.Weeks.Count);
            if (index < m_CampaignData.Weeks.Count)
            {
                button.Initialize(m_CampaignData, index);
            }
        }
    }
}
