/*
 * Shows one chapter and starts games against its current opponent. Initialize and Follow set the
 * campaign and week that ShowChapter draws. Play opens a cached game, or else goes on to
 * OnProductPurchased and CreateGame, after buying a ticket if one is needed. Keep then stores the
 * new game's id, and OpenGame moves on to the game's summary. PurchaseChapter handles a chapter
 * that isn't open yet.
 */
using Worbix.Account;

namespace Worbix.Events;

/// <summary>A chapter of a campaign: its opponents, their prizes, and a game against the next opponent.</summary>
public sealed partial class CampaignView : ViewBase, IInitializeView<CampaignData, int>
{
    private static readonly string[] Difficulties =
        ["CAMPAIGN_DIFFICULTY_EASY", "CAMPAIGN_DIFFICULTY_MEDIUM", "CAMPAIGN_DIFFICULTY_HARD", "CAMPAIGN_DIFFICULTY_INSANE"];

    private int _weekIndex;
    private CampaignData _campaignData = null!;
    private CampaignWeek _campaignWeek = null!;

    private BotData Bot => _campaignWeek.CurrentBot;

    /// <summary>
    /// Whether the next game needs a new payment. An unused ticket for the rematch product makes
    /// this false even if the campaign charges for this attempt.
    /// </summary>
    private bool IsCharged => _campaignData.Charges(_campaignData.SpecialOfferPurchased, Bot.Attempts) && !Ledger.HasTicket(Bot.RematchProduct);

    private Ledger Ledger => field ??= Locator.Get<Ledger>();

    public void Initialize(CampaignData campaign, int weekIndex)
    {
        (_campaignData, _weekIndex, _campaignWeek) = (campaign, weekIndex, campaign.Weeks[weekIndex]);
        Controller.HeaderTitle = campaign.Title;
        Tracking.TrackCampaignView("show");
        CampaignShareButton.InHeader.SetupWithCampaign(campaign, nameof(CampaignView));
        _shareButton.SetupWithCampaign(campaign, nameof(CampaignView));
        ShowChapter();
    }

    protected override void OnCreated() => ShowAndFollow(Follow);

    public void UpdateButtonStates()
    {
        // The special offer must be checked separately, because Active only knows the chapter's
        // own purchase and start day. From here exactly one button is shown: share if completed,
        // otherwise play if open, otherwise purchase.
        var isOpen = _campaignData.SpecialOfferPurchased || _campaignWeek.Active();
        _shareButton.SetActive(_campaignWeek.Completed);
        _playButton.SetActive(!_campaignWeek.Completed && isOpen);
        _purchaseButtonObject.SetActive(!_campaignWeek.Completed && !isOpen);

        // After a game, this price stands where the player has just pressed "Continue".
        _playButton.Button.Takes = IsCharged ? TakenClicks.Careful : TakenClicks.Single;
        _playButtonText.Text = Localize("CAMPAIGN_PLAY_X", Localize(Bot.NameTag))
            + (IsCharged ? $" - {CampaignPrices.Describe(Bot.RematchProduct)}" : "");
        _purchaseButtonPlayNowText.Text = Localize("TOURNAMENT_PLAY_FOR_BUTTON", CampaignPrices.Describe(_campaignWeek.EarlyAccessProductName));
    }

    /// <summary>Returns the name of an opponent's difficulty. From the fifth opponent on, the text is empty.</summary>
    public static string GetLocalizedDifficultyString(int index) => index < Difficulties.Length ? Localize(Difficulties[index]) : "";

    public void ChangeAvatar()
    {
        Tracking.TrackChangeAvatarButton(nameof(CampaignView));
        Views.OpenViewOnClick(SettingsMobileController.AccountView);
    }

    public void Play()
    {
        // An id alone isn't enough to open a game. If the game isn't in the cache, the code goes
        // on to the steps that create one.
        if (_campaignWeek.BotGameId > 0 && Backend.Games.GetGameFromCache(_campaignWeek.BotGameId) is not null)
        {
            // The server created this game while the player was on another screen.
            OpenGame();
            return;
        }
        if (IsCharged)
        {
            // If the paid game never begins, the player can use the payment for another game, even in the next campaign. So the ticket is named after
            // the price, not after the game.
            _playButton.Button.WaitFor(Ledger.BuyTicket(Bot.RematchProduct, Bot.RematchProduct, PurchaseReason.NewPromotionCampaign))
                .Then(WhileHere<PurchaseResult>(OnProductPurchased));
        }
        else
        {
            // Nothing has to be paid, so this takes the same path as a successful payment.
            OnProductPurchased(PurchaseResult.Success);
        }
    }

    public void OnProductPurchased(PurchaseResult result)
    {
        if (result == PurchaseResult.Success)
        {
            // Isn't awaited. CreateGame handles failed requests itself, and LogFailure receives
            // any other exception.
            CreateGame().LogFailure();
        }
    }

    public void CreateCampaignBotGameCallback(Game game)
    {
        // Comes before OpenGame, so the week already has the game's id when the summary opens.
        Keep(game, _campaignData, _campaignWeek);
        OpenGame();
    }

    private void OpenGame()
    {
        Views.OpenViewOnClick(_campaignData.PrefabConfig.CampaignGameSummaryPrefab, _campaignData, _weekIndex);
        // Going back from the game then leads to the root, not to this chapter.
        Navigation.ClearStackExceptRootAndCurrent();
    }

    public void PurchaseChapter() => CampaignPrices.SellChapter(
        _campaignData, _weekIndex, PurchaseReason.NewPromotionCampaignChapter, _purchaseButtonObject.Button, WhileHere<PurchaseResult>(OnChapterPurchased));

    public void OnChapterPurchased(PurchaseResult result)
    {
        if (result != PurchaseResult.Success)
        {
            return;
        }
        Tracking.TrackChapterBought(nameof(CampaignView), _weekIndex, _campaignWeek.EarlyAccessProductName);
        // Makes Active true at once, so UpdateButtonStates replaces the purchase button with the
        // play button without waiting for a refresh.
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

    /// <summary>Updates the screen. By now the chapter may have opened or been played on another device, or the campaign may be over.</summary>
    private void Follow()
    {
        if (_campaignData.Ended)
        {
            Navigation.WhenFree(Navigation.PopToRoot);
        }
        else if (!_playButton.Button.IsWaiting)
        {
            // This is skipped while the play button waits, so a running payment or game request
            // doesn't have its campaign exchanged midway.
            _campaignData = Locator.Get<CampaignManager>().GetLatest(_campaignData);
            // The week must come from the new campaign object. A week kept from the old one would
            // receive changes that UpdateCampaign, which copies from the campaign, wouldn't see.
            _campaignWeek = _campaignData.Weeks[_weekIndex];
            ShowChapter();
        }
    }

    private async Task CreateGame()
    {
        // Taken before the await, because the fields may refer to something else when the server
        // answers.
        var (campaign, week, isHere) = (_campaignData, _campaignWeek, Stay());
        try
        {
            var game = await _playButton.Button.WaitFor(Backend.Games.CreateCampaignBotGame(Bot.Id, FilePersistantManager.GetCurrentLanguage()));
            if (isHere())
            {
                CreateCampaignBotGameCallback(game);
            }
            else
            {
                // The player has left the screen, so the game is stored for later but no view is
                // opened.
                Keep(game, campaign, week);
            }
        }
        catch (SkylanceRequestException)
        {
            RectViewController.ShowConnectionErrorPopup();
        }
        finally
        {
            // Also needed after a failure. If a ticket was bought but no game was created,
            // IsCharged is now false, and the price disappears from the play button.
            UpdateButtonStates();
        }
    }

    /// <summary>
    /// The week must belong to the given campaign, because its new game id is stored by way of the
    /// campaign.
    /// </summary>
    private void Keep(Game game, CampaignData campaign, CampaignWeek week)
    {
        // IsCharged can't be used here: the ticket exists by now, so it would be false and the
        // ticket would never be used up.
        if (campaign.Charges(campaign.SpecialOfferPurchased, week.CurrentBot.Attempts))
        {
            Ledger.UseTicket(week.CurrentBot.RematchProduct);
        }
        // Must precede UpdateCampaign, which copies this id into the user state and sends it to
        // the server.
        week.BotGameId = game.id;
        Backend.States.UpdateCampaign(campaign).LogFailure();
    }
}
