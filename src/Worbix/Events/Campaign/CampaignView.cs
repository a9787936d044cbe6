using Worbix.Account;
using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;

namespace Worbix.Events;

/// <summary>A chapter of a campaign: its opponents, what they give away, and a game against the next one.</summary>
public sealed partial class CampaignView : ViewBase, IInitializeView<CampaignData, int>
{
    private static readonly string[] Themes = ["ELVES", "TOYS", "REINDEERS", "CLAUS"];

    private static readonly string[] Difficulties =
        ["CAMPAIGN_DIFFICULTY_EASY", "CAMPAIGN_DIFFICULTY_MEDIUM", "CAMPAIGN_DIFFICULTY_HARD", "CAMPAIGN_DIFFICULTY_INSANE"];

    private int m_WeekIndex;
    private CampaignData m_CampaignData = null!;
    private CampaignWeek m_CampaignWeek = null!;
    private PurchaseAssistant m_PurchaseAssistant = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private InstantiatedViews m_InstantiatedViews = null!;

    /// <summary>The player has paid for a game against this one that could not be created yet.</summary>
    private BotData? _paid;

    private BotData Bot => m_CampaignWeek.CurrentBot;

    private bool IsCharged => !m_CampaignData.SpecialOfferPurchased && Bot != _paid && (Bot.Attempts > 0 || !m_CampaignData.FirstGameForFree);

    public void Initialize(CampaignData campaign, int weekIndex)
    {
        (m_CampaignData, m_WeekIndex, m_CampaignWeek) = (campaign, weekIndex, campaign.Weeks[weekIndex]);
        Tracking.TrackCampaignView("show");
        CampaignShareButton.InHeader.SetupWithCampaign(campaign, nameof(CampaignView));
        _shareButton.SetupWithCampaign(campaign, nameof(CampaignView));
        ShowTexts();
        ShowBots();
        UpdateButtonStates();
    }

    public void UpdateButtonStates()
    {
        var isOpen = m_CampaignData.SpecialOfferPurchased || m_CampaignWeek.Active();
        _shareButton.SetActive(m_CampaignWeek.Completed);
        _playButton.SetActive(!m_CampaignWeek.Completed && isOpen);
        _purchaseButtonObject.SetActive(!m_CampaignWeek.Completed && !isOpen);

        var play = string.Format(Localize("CAMPAIGN_PLAY_X"), Localize(Bot.NameTag));
        _playButtonText.Text = IsCharged ? $"{play} - {CampaignPrices.Describe(Bot.RematchProduct)}" : play;
        _purchaseButtonPlayNowText.Text =
            $"{Localize("CHRISTMAS_EVENT_CELL_PLAY_NOW")} - {CampaignPrices.Describe(m_CampaignWeek.EarlyAccessProductName)}";
    }

    /// <summary>Empty beyond the fourth opponent.</summary>
    public static string GetLocalizedDifficultyString(int index) => index < Difficulties.Length ? Localize(Difficulties[index]) : "";

    public void ChangeAvatar()
    {
        Tracking.TrackChangeAvatarButton(nameof(CampaignView));
        m_InstantiatedViews.OpenViewOnClick(SettingsMobileController.AccountView);
    }

    public void Play()
    {
        _playButton.IsInteractable = false;
        if (IsCharged)
        {
            m_PurchaseAssistant.AddPurchaseOrder(Bot.RematchProduct, PurchaseReason.NewPromotionCampaign, OnProductPurchased, isLocalOnly: false).Purchase();
        }
        else
        {
            CreateGame().LogFailure(nameof(CampaignView));
        }
    }

    public void OnProductPurchased(PurchaseResult result)
    {
        if (result != PurchaseResult.Success)
        {
            _playButton.IsInteractable = true;
            return;
        }
        _paid = Bot;
        CreateGame().LogFailure(nameof(CampaignView));
    }

    public void CreateCampaignBotGameCallback(Game game)
    {
        (m_CampaignWeek.BotGameId, _paid) = (game.id, null);
        Save();
        m_InstantiatedViews.OpenViewOnClick(m_CampaignData.PrefabConfig.CampaignGameSummaryPrefab, m_CampaignData, m_WeekIndex);
        m_NavigationManager.ClearStackExceptRootAndCurrent();
    }

    public void PurchaseChapter()
    {
        _purchaseButtonObject.IsInteractable = false;
        m_PurchaseAssistant
            .AddPurchaseOrder(m_CampaignWeek.EarlyAccessProductName, PurchaseReason.NewPromotionCampaignChapter, OnChapterPurchased, isLocalOnly: false)
            .Purchase();
    }

    public void OnChapterPurchased(PurchaseResult result)
    {
        _purchaseButtonObject.IsInteractable = true;
        if (result != PurchaseResult.Success)
        {
            return;
        }
        Tracking.TrackChapterBought(nameof(CampaignView), m_WeekIndex, m_CampaignWeek.EarlyAccessProductName);
        m_CampaignWeek.Purchased = true;
        Save();
        ShowBots();
        UpdateButtonStates();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Locator.LocateFirst(out m_PurchaseAssistant);
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_InstantiatedViews);
    }

    private async Task CreateGame()
    {
        try
        {
            CreateCampaignBotGameCallback(
                await GameMethodsExtended.Instance.CreateCampaignBotGame(Bot.Id, FilePersistantManager.GetCurrentLanguage()));
        }
        catch (SkylanceRequestException)
        {
            UpdateButtonStates();
            RectViewController.ShowConnectionErrorPopup();
        }
        finally
        {
            _playButton.IsInteractable = true;
        }
    }

    private void Save() => UserStateMethodsExtended.Instance.UpdateCampaign(m_CampaignData).LogFailure(nameof(CampaignView));
}
