using Worbix.Account;

namespace Worbix.Events;

/// <summary>A chapter of a campaign: its opponents, what they give away, and a game against the next one.</summary>
public sealed partial class CampaignView : ViewBase, IInitializeView<CampaignData, int>
{
    private static readonly string[] Themes = ["ELVES", "TOYS", "REINDEERS", "CLAUS"];

    private static readonly string[] Difficulties =
        ["CAMPAIGN_DIFFICULTY_EASY", "CAMPAIGN_DIFFICULTY_MEDIUM", "CAMPAIGN_DIFFICULTY_HARD", "CAMPAIGN_DIFFICULTY_INSANE"];

    private int _weekIndex;
    private CampaignData _campaignData = null!;
    private CampaignWeek _campaignWeek = null!;

    private BotData Bot => _campaignWeek.CurrentBot;

    /// <summary>Is good for one game against this opponent.</summary>
    private string Ticket => GetTicket(_campaignData, _campaignWeek);

    private bool IsCharged => _campaignData.Charges(_campaignData.SpecialOfferPurchased, Bot.Attempts) && !Ledger.HasTicket(Ticket);

    private Ledger Ledger => field ??= Locator.Get<Ledger>();

    public void Initialize(CampaignData campaign, int weekIndex)
    {
        (_campaignData, _weekIndex, _campaignWeek) = (campaign, weekIndex, campaign.Weeks[weekIndex]);
        Tracking.TrackCampaignView("show");
        CampaignShareButton.InHeader.SetupWithCampaign(campaign, nameof(CampaignView));
        _shareButton.SetupWithCampaign(campaign, nameof(CampaignView));
        ShowChapter();
    }

    protected override void OnCreated() => ShowAndFollow(Follow);

    public void UpdateButtonStates()
    {
        var isOpen = _campaignData.SpecialOfferPurchased || _campaignWeek.Active();
        _shareButton.SetActive(_campaignWeek.Completed);
        _playButton.SetActive(!_campaignWeek.Completed && isOpen);
        _purchaseButtonObject.SetActive(!_campaignWeek.Completed && !isOpen);

        _playButtonText.Text = string.Format(Localize("CAMPAIGN_PLAY_X"), Localize(Bot.NameTag))
            + (IsCharged ? $" - {CampaignPrices.Describe(Bot.RematchProduct)}" : "");
        _purchaseButtonPlayNowText.Text =
            string.Format(Localize("TOURNAMENT_PLAY_FOR_BUTTON"), CampaignPrices.Describe(_campaignWeek.EarlyAccessProductName));
    }

    /// <summary>Empty beyond the fourth opponent.</summary>
    public static string GetLocalizedDifficultyString(int index) => index < Difficulties.Length ? Localize(Difficulties[index]) : "";

    public void ChangeAvatar()
    {
        Tracking.TrackChangeAvatarButton(nameof(CampaignView));
        Views.OpenViewOnClick(SettingsMobileController.AccountView);
    }

    public void Play()
    {
        if (_campaignWeek.BotGameId > 0 && Backend.Games.GetGameFromCache(_campaignWeek.BotGameId) is { } running)
        {
            // It was found while the player looked at something else.
            CreateCampaignBotGameCallback(running);
            return;
        }
        if (IsCharged)
        {
            _playButton.WaitFor(Ledger.BuyTicket(Ticket, Bot.RematchProduct, PurchaseReason.NewPromotionCampaign)).Then(ForThisChapter(OnProductPurchased));
        }
        else
        {
            OnProductPurchased(PurchaseResult.Success);
        }
    }

    public void OnProductPurchased(PurchaseResult result)
    {
        if (result == PurchaseResult.Success && Navigation.IsActiveView(Controller))
        {
            CreateGame().LogFailure();
        }
    }

    public void CreateCampaignBotGameCallback(Game game)
    {
        Keep(game, _campaignData, _campaignWeek);
        if (!Navigation.IsActiveView(Controller))
        {
            return;
        }
        Views.OpenViewOnClick(_campaignData.PrefabConfig.CampaignGameSummaryPrefab, _campaignData, _weekIndex);
        Navigation.ClearStackExceptRootAndCurrent();
    }

    public void PurchaseChapter()
    {
        if (_campaignWeek.Active())
        {
            // It was paid earlier, and the answer has come since.
            UpdateButtonStates();
            return;
        }
        _purchaseButtonObject.WaitFor(Ledger.BuyOnce(
            _campaignWeek.EarlyAccessProductName, PurchaseReason.NewPromotionCampaignChapter, new OpenChapter(_campaignData.Id, _weekIndex)))
            .Then(ForThisChapter(OnChapterPurchased));
    }

    public void OnChapterPurchased(PurchaseResult result)
    {
        if (result != PurchaseResult.Success)
        {
            return;
        }
        Tracking.TrackChapterBought(nameof(CampaignView), _weekIndex, _campaignWeek.EarlyAccessProductName);
        _campaignWeek.Purchased = true;
        ShowBots();
        UpdateButtonStates();
    }

    private void ShowChapter()
    {
        ShowTexts();
        ShowBots();
        UpdateButtonStates();
    }

    /// <summary>Its chapter may have opened by now, or been played on another device, and its campaign may be over.</summary>
    private void Follow()
    {
        if (_campaignData.Ended)
        {
            Navigation.WhenFree(Navigation.PopToRoot);
        }
        else if (!_playButton.IsWaiting)
        {
            _campaignData = Locator.Get<CampaignManager>().GetLatest(_campaignData);
            _campaignWeek = _campaignData.Weeks[_weekIndex];
            ShowChapter();
        }
    }

    /// <summary>The same screen shows all chapters, and the player may have turned to another one before the answer comes.</summary>
    private Action<PurchaseResult> ForThisChapter(Action<PurchaseResult> follow)
    {
        var week = _campaignWeek;
        return result =>
        {
            if (week == _campaignWeek)
            {
                follow(result);
            }
        };
    }

    private async Task CreateGame()
    {
        var (campaign, week) = (_campaignData, _campaignWeek);
        try
        {
            var game = await _playButton.WaitFor(Backend.Games.CreateCampaignBotGame(Bot.Id, FilePersistantManager.GetCurrentLanguage()));
            if (week == _campaignWeek)
            {
                CreateCampaignBotGameCallback(game);
            }
            else
            {
                Keep(game, campaign, week);
            }
        }
        catch (SkylanceRequestException)
        {
            RectViewController.ShowConnectionErrorPopup();
        }
        finally
        {
            UpdateButtonStates();
        }
    }

    private static string GetTicket(CampaignData campaign, CampaignWeek week) => $"Campaign {campaign.Id}/{week.CurrentBot.Id}";

    /// <summary>The server gives a game that nobody has played in yet once more; one campaign has it at a time.</summary>
    private void Keep(Game game, CampaignData campaign, CampaignWeek week)
    {
        Ledger.UseTicket(GetTicket(campaign, week));
        foreach (var other in Locator.Get<CampaignManager>().Campaigns)
        {
            if (other.Weeks.Find(kept => kept.BotGameId == game.id) is { } holder)
            {
                holder.BotGameId = 0;
                Backend.States.UpdateCampaign(other).LogFailure();
            }
        }
        week.BotGameId = game.id;
        Backend.States.UpdateCampaign(campaign).LogFailure();
    }
}
