using System.Globalization;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>Opens a chapter of a campaign, or sells it before its time.</summary>
public sealed class WeekButton : BehaviourBase
{
    private readonly Card _card;
    private readonly Avatar avatarIcon = new();
    private readonly PlainLabel TitleText = Name();
    private readonly RichLabel DescriptionText = Paragraph(alignment: Alignment.UpperLeft);
    private readonly Icon ArrowImage = Chevron();
    private readonly Button UnlockButton;
    private int m_WeekIndex;
    private CampaignData m_CampaignData = null!;
    private CampaignWeek m_CampaignWeek = null!;
    private PurchaseAssistant m_PurchaseAssistant = null!;

    public WeekButton()
    {
        UnlockButton = PriceButton(0, PurchaseWeek);
        DescriptionText.Style = Styles.Note;
        this.Sized(height: 184).With(_card = Card(
            avatarIcon.At(28, 28, 120, 120),
            TitleText.Fill(180, 28, 260, 96),
            DescriptionText.Fill(180, 84, 260, 8),
            ArrowImage.AtRight(28, 62, 52, 52),
            UnlockButton.AtRight(28, 42, 208, 96)).Fill().OnClick(OpenWeek));
    }

    public void Initialize(CampaignData campaign, int weekIndex)
    {
        (m_CampaignData, m_WeekIndex, m_CampaignWeek) = (campaign, weekIndex, campaign.Weeks[weekIndex]);
        TitleText.Text = string.Format(CultureInfo.InvariantCulture, Localize("CHRISTMAS_EVENT_CELL_TITLE"), weekIndex + 1);
        DescriptionText.Text = Describe();
        var early = CommerceMethodsExtended.Instance.GetProductWithName(m_CampaignWeek.EarlyAccessProductName);
        UnlockButton.Face.Price = (int?)early?.Prices.FirstOrDefault()?.Amount;
        avatarIcon.Picture = SpriteManager.GetAvatarFromId(m_CampaignWeek.CurrentBot.AvatarId);
        SetAvailable(campaign.SpecialOfferPurchased || m_CampaignWeek.Active());
    }

    public void SetAvailable(bool available)
    {
        ArrowImage.SetActive(available);
        UnlockButton.SetActive(!available);
        _card.IsLive = available && !m_CampaignWeek.Completed;
    }

    public void OpenWeek()
    {
        Locator.LocateFirst(out CampaignManager campaigns);
        campaigns.OpenWeek(m_CampaignData, m_WeekIndex).LogFailure(nameof(WeekButton));
    }

    public void PurchaseWeek()
    {
        UnlockButton.IsInteractable = false;
        m_PurchaseAssistant
            .AddPurchaseOrder(m_CampaignWeek.EarlyAccessProductName, PurchaseReason.NewPromotionCampaignWeek, OnProductPurchase, isLocalOnly: false)
            .Purchase();
    }

    public void OnProductPurchase(PurchaseResult result)
    {
        UnlockButton.IsInteractable = true;
        if (result != PurchaseResult.Success)
        {
            return;
        }
        Tracking.TrackChapterBought("ChapterSelectionView", m_WeekIndex, m_CampaignWeek.EarlyAccessProductName);
        m_CampaignWeek.Purchased = true;
        DescriptionText.Text = Localize("CHRISTMAS_EVENT_CELL_PLAY_NOW");
        UserStateMethodsExtended.Instance.UpdateCampaign(m_CampaignData).LogFailure(nameof(WeekButton));
        SetAvailable(true);
    }

    protected override void OnCreated() => Locator.LocateFirst(out m_PurchaseAssistant);

    private string Describe()
    {
        if (m_CampaignWeek.BotGameId > 0 && GameMethodsExtended.Instance.GetGameFromCache(m_CampaignWeek.BotGameId) is { } game)
        {
            return $"{CampaignBotGameCell.DescribeOpponent(game)} · {CampaignBotGameCell.DescribeRound(game)}";
        }
        if (m_CampaignWeek.Completed)
        {
            return Localize("CHAPTER_COMPLETE");
        }
        return m_CampaignData.SpecialOfferPurchased || m_CampaignWeek.Active()
            ? Localize("CHRISTMAS_EVENT_CELL_PLAY_NOW")
            : CampaignTime.Describe(m_CampaignWeek.GetTimeSpanLeftTillStart(), "UNLOCKS_IN_X_Y");
    }
}
