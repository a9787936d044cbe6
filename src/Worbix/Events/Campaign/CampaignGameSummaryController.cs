/*
 * Runs the page of one campaign game, from playing its rounds to recording its result. Initialize
 * takes the week's game from the cache, and each time the page is about to show, progress and game
 * are read again before the result is told. A finished game passes through CheckWonOrLostGames to
 * UpdateWonLostUI, which counts the attempt, shows a popup, stores a win and finally forgets the
 * game. Setting the week's BotGameId to 0 is what marks the game as dealt with, so that step has
 * to come last. The buttons follow from IsRunning, which compares that same id with the game on
 * the page.
 */
using Worbix.Account;
using Worbix.Ads;
using Worbix.Round;

namespace Worbix.Events;

/// <summary>The screen of a game against a campaign's opponent. It shows the game's result once, and then updates the player's progress.</summary>
public sealed class CampaignGameSummaryController : BaseGameSummaryController, IInitializeView<CampaignData, int>
{
    private const int ExtraSeconds = 20;

    private readonly BoosterABButton _timeBoosterABButton = new(Icons.Time, Localize("CAMPAIGN_BOOSTER_TIME")) { boosterName = "CampaignBoostExtraTime" };
    private readonly BoosterABButton _extraBoosterABButton = new(Icons.Points, Localize("CAMPAIGN_BOOSTER_BONUS")) { boosterName = "CampaignBoostExtraBonus" };
    private readonly Stack _boosterContainer;
    private readonly Button _playButton;
    private readonly Button _resignButton;
    private readonly Button _continueButton;
    private readonly Button _devForceWinButton;
    private int _weekIndex;
    private CampaignData _campaignData = null!;
    private CampaignWeek _campaignWeek = null!;

    public CampaignGameSummaryController() => this.With(StillScreen(
        Players(top: 208),
        Area(
            Rounds[0].AlongTop(184, 0, Metrics.Margin),
            Rounds[1].AlongTop(184, 208, Metrics.Margin),
            Rounds[2].AlongTop(184, 416, Metrics.Margin),
            _boosterContainer = Row(Metrics.Gap, _timeBoosterABButton, _extraBoosterABButton).AlongTop(160, 656, Metrics.Margin))
            .AlongTop(816, 672).WideLeft(top: 302, height: 816),
        _devForceWinButton = Link(Localize("CAMPAIGN_FORCE_WIN"), ForceWin).At(48, 1560, 984, 96))
        .WithEdges(Area(
            _resignButton = IconButton(Icons.Resign, Resign).At(48, 0, 152, 152),
            _playButton = PrimaryButton(Localize("Play"), PlayGame, Icons.Play).At(224, 0, 808, 152),
            _continueButton = PrimaryButton(Localize("TUTORIAL_BUTTON_CONTINUE"), Continue).At(48, 0, 984, 152)).AlongBottom(152, 48).WideLeft()));

    private AdsManager AdsManager => field ??= Locator.Get<AdsManager>();

    protected override AbstractGameController.GameMode Mode => AbstractGameController.GameMode.CampaignGameMode;

    /// <summary>False after <see cref="ForceWin"/>: the campaign no longer contains the game, though it still runs on the server.</summary>
    private bool IsRunning => Game!.ParsedState != GameState.FINISHED && _campaignWeek.BotGameId == Game.id && !_campaignData.Ended;

    public void Initialize(CampaignData campaign, int weekIndex)
    {
        (_campaignData, _weekIndex, _campaignWeek) = (campaign, weekIndex, campaign.Weeks[weekIndex]);
        // The game must already be in the cache, because ShowGame reads its current round at once.
        // CampaignManager.OpenWeek loads a missing game before it opens this page.
        Game = Backend.Games.GetGameFromCache(_campaignWeek.BotGameId);
        CampaignShareButton.InHeader.SetupWithCampaign(campaign, nameof(CampaignGameSummaryController));
        ShowGame();
    }

    /// <summary>Stores the win, and shows the next opponent.</summary>
    public void BotGameWon()
    {
        // The win is recorded first, since both completion checks below depend on it. Nothing is
        // sent from here: the callers run ForgetGame afterwards, and its update of the campaign
        // includes the win.
        _campaignWeek.BotGameWon();
        if (_campaignWeek.Completed)
        {
            Tracking.TrackChapterCompleted(_weekIndex);
        }
        _campaignData.CheckCompletion();
    }

    public void PlayGame()
    {
        if (!IsRunning)
        {
            return;
        }
        // Boosters are used up inside the callback, so none is spent if StartGame doesn't get as
        // far as calling it.
        StartGame(() =>
        {
            UseBooster(_timeBoosterABButton, new TimeBooster(ExtraSeconds));
            UseBooster(_extraBoosterABButton, new BonusBooster());
        });

        static void UseBooster(BoosterABButton button, IBooster booster)
        {
            if (TieredBoosterManager.IsActive(button.boosterName))
            {
                GameController.AddBooster(booster);
                Locator.Get<TieredBoosterManager>().UseUp(button.boosterName);
            }
        }
    }

    /// <summary>After giving up, the player can play against the same rival again. The question says whether that costs chips.</summary>
    public void Resign() => AskToResign(
        ResignConfirmButtonCallback,
        OpponentWins + (_campaignData.Charges(_campaignData.SpecialOfferPurchased, _campaignWeek.CurrentBot.Attempts)
            ? $"\n{Localize("CAMPAIGN_NEXT_GAME_COSTS")}"
            : ""));

    /// <summary>Removes the game from the campaign. It doesn't count as an attempt.</summary>
    public void ResignConfirmButtonCallback()
    {
        // Attempts stays unchanged, and so does the price: with a free first game and 0 attempts,
        // Charges still returns false after resigning.
        ForgetGame();
        Navigation.Pop();
    }

    public void Continue()
    {
        // The opponents' view opens before the stack is cleared, so that it is the current view
        // that gets kept. Going back from it then leads to the root and not to this game.
        Views.OpenViewOnClick(_campaignData.PrefabConfig.CampaignViewPrefab, _campaignData, _weekIndex);
        Navigation.ClearStackExceptRootAndCurrent();
    }

    /// <summary>For developers: wins the current game at once.</summary>
    public void ForceWin()
    {
        // The popup takes the current opponent, so it comes before the win is stored. ShowButtons
        // comes last because the game itself isn't finished: only the id cleared by ForgetGame
        // makes IsRunning false.
        ShowResult(static (popup, bot) => popup.ShowWin(bot));
        BotGameWon();
        ForgetGame();
        ShowButtons();
    }

    public void UpdateFlairStates()
    {
        _timeBoosterABButton.DisableFlairs();
        _extraBoosterABButton.DisableFlairs();
    }

    /// <summary>
    /// The value of canShow makes no difference, as the flairs are turned off either way.
    /// </summary>
    public void OnRewardedVideoLoaded(bool canShow) => UpdateFlairStates();

    public void OnRewardedVideoFailed() => UpdateFlairStates();

    public void OnRewardedVideoClosed() => UpdateFlairStates();

    /// <summary>Shows the result of a finished game once, because the campaign then forgets the game. Returns false if there is no result.</summary>
    public override bool CheckWonOrLostGames()
    {
        // If no campaign holds the game any more, its result has already been handled, perhaps on
        // another device. Going on would count the attempt a second time.
        if (Game is not { ParsedState: GameState.FINISHED } || CampaignProgress.FindCampaign(Game.id) is null)
        {
            return false;
        }
        UpdateWonLostUI();
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Controller.OnWillShow += OnWillShow;
        this.FollowChanges(Follow);
        Controller.OnShown += OnShow;
        Controller.OnWillHide += OnWillHide;
    }

    protected override void PlayNext() => PlayGame();

    protected override void UpdateWonLostUI()
    {
        var (game, bot) = (Game!, _campaignWeek.CurrentBot);
        ShowButtons();
        // Wins, losses and draws all count. With a free first game, Charges sees 0 attempts before
        // this game and 1 after it, so a rematch costs something unless the player has bought all
        // chapters.
        bot.Attempts++;
        if (game.DidPlayerWin())
        {
            // ShowResult reads CurrentBot itself, so it must run before BotGameWon, which may move
            // the week on to the next opponent.
            ShowResult(static (popup, bot) => popup.ShowWin(bot));
            BotGameWon();
        }
        else
        {
            Tracking.TrackCampaignBotGameFinished(bot.Id, bot.Attempts, bot.Completed);
            ShowResult(game.DidPlayerLose() ? static (popup, bot) => popup.ShowLoss(bot) : static (popup, bot) => popup.ShowDraw(bot));
        }
        ForgetGame();
    }

    /// <summary>
    /// Either Continue or the buttons for playing are visible, never both. Continue also replaces
    /// them when the campaign ends during an unfinished game, because IsRunning is false then too.
    /// </summary>
    protected override void ShowButtons()
    {
        _boosterContainer.SetActive(IsRunning);
        _playButton.SetActive(IsRunning);
        ShowTurn(_playButton, Game!);
        _resignButton.SetActive(IsRunning);
        _continueButton.SetActive(!IsRunning);
        _devForceWinButton.SetActive(IsRunning && _campaignData.DebugForceWinButtonEnabled);
    }

    /// <summary>Updates the screen, because the player may have continued the game on another device, and seen its result there.</summary>
    private void Follow()
    {
        ReadProgress();
        RefreshGameSummaryView();
    }

    private void ReadProgress()
    {
        // New settings replace the campaign objects in CampaignManager, so a page that stays open
        // could otherwise write progress into an outdated copy. The week is looked up again by its
        // index in the new copy. A campaign that has left the settings keeps its present object.
        _campaignData = Locator.Get<CampaignManager>().GetLatest(_campaignData);
        _campaignWeek = _campaignData.Weeks[_weekIndex];
        _timeBoosterABButton.UpdateView();
        _extraBoosterABButton.UpdateView();
    }

    private void OnWillShow()
    {
        ReadProgress();
        // If the cache no longer has the game, the page keeps the one it holds, as ShowGame can't
        // work without a game.
        Game = Backend.Games.GetGameFromCache(Game!.id) ?? Game;
        ShowGame();
        // The player has opened the page, so its result appears together with it.
        TellResult();
        if (AdsManager.AdsRewardedVideoManager is { } videos)
        {
            videos.OnCanShowAdChanged += OnRewardedVideoLoaded;
            videos.OnFailedToPlay += OnRewardedVideoFailed;
            videos.OnClosed += OnRewardedVideoClosed;
        }
    }

    private void OnWillHide()
    {
        // Removes the handlers that OnWillShow added. The two lists must match, or handlers would
        // pile up each time the page is shown again.
        if (AdsManager.AdsRewardedVideoManager is { } videos)
        {
            videos.OnCanShowAdChanged -= OnRewardedVideoLoaded;
            videos.OnFailedToPlay -= OnRewardedVideoFailed;
            videos.OnClosed -= OnRewardedVideoClosed;
        }
        CancelInvoke();
    }

    private void OnShow()
    {
        AchievementHelper.CheckAchievementsForGame(Game!);
        AchievementHelper.ShowAchievementDetailPopup(0);
        // A finished game is left as OnWillShow set it up.
        if (Game!.ParsedState != GameState.FINISHED)
        {
            RefreshGameSummaryView();
        }
        Tracking.TrackCampaignGameSummaryView("show");
    }

    /// <summary>
    /// Publishes the game and its current round in the shared GameResultData before SetViewData
    /// runs. Game must not be null here.
    /// </summary>
    private void ShowGame()
    {
        (GameResultData.Instance!.game, GameResultData.Instance.currentGameRound) = (Game, Game!.CurrentRound);
        SetViewData();
    }

    private void ShowResult(Action<CampaignWonLosePopup, BotData> show)
    {
        // The campaign's configuration chooses the popup's type, which must provide a
        // CampaignWonLosePopup. It is filled before it opens.
        var popup = Views.GetInstanceByType(_campaignData.PrefabConfig.CampaignWonLosePopupPrefab);
        show(popup.Get<CampaignWonLosePopup>()!, _campaignWeek.CurrentBot);
        Views.OpenAndReturnModal(popup);
    }

    private void ForgetGame()
    {
        // The id is needed here, so it is cleared only afterwards. With 0, OpenWeek shows the list
        // of opponents instead of this page. If the update fails, that is only logged, and the
        // local change stays.
        Backend.Games.ForgetGame(_campaignWeek.BotGameId);
        _campaignWeek.BotGameId = 0;
        Backend.States.UpdateCampaign(_campaignData).LogFailure();
    }
}
