using Worbix.Account;
using Worbix.Lobby;

namespace Worbix.Round;

/// <summary>A game against a friend or a random opponent: its three rounds, and what to do next.</summary>
public sealed class ClassicGameSummaryController : BaseGameSummaryController
{
    private readonly Button _chatButtonController;
    private readonly Button _newGame;
    private readonly Badge _unread = Badge();
    private ChatController? _chatController;

    /// <summary>True if the player has asked for a rematch on this page, and the opponent hasn't accepted yet.</summary>
    private bool _isRematchAwaited;

    /// <summary>True from the opening of the page until the game's result was told. The player may come back to the page, for example from the chat.</summary>
    private bool _isOpening;

    public ClassicGameSummaryController()
    {
        _chatButtonController = Button(Localize("GAME_SUMMARY_CHAT"), OnChatClicked, Icons.Chat);
        _chatButtonController.With(_unread.AtRight(-12, -16, 58, 58));
        gameSummaryBottomController = new GameSummaryBottomController(OnPlayClicked, OnResignClicked, OnRematchClicked, _chatButtonController);
        _newGame = Button(Localize("NEW_GAME_RANDOM_OPPONENT"), OnNewGameClicked, Icons.Random);
        var roomForBanner = Outside.AdNetwork.HasBanners ? 92 : 0;
        this.Fill().With(StillScreen(
            Players(top: 208, gameSummaryBottomController.totalText.AlongTop(60, 352, Metrics.Margin).Wide(static total => total.AlongTop(60, 426, Metrics.Margin))),
            Area(
                Rounds[0].AlongTop(184, 0, Metrics.Margin),
                Rounds[1].AlongTop(184, 208, Metrics.Margin),
                Rounds[2].AlongTop(184, 416, Metrics.Margin)).AlongTop(600, 696).WideLeft(top: 308, height: 600))
            .WithEdges(gameSummaryBottomController.With(_newGame.AlongBottom(Metrics.ButtonHeight, 328))
                .AlongBottom(456, Metrics.Margin + roomForBanner, Metrics.Margin).WideLeft()));
    }

    public void Open(Game game)
    {
        Choose(game);
        Navigation.Push(Controller);
    }

    /// <summary>Lets the way back from the game's first round lead to this page, and from here to the home screen.</summary>
    public void OpenBelow(Game game)
    {
        Choose(game);
        Navigation.ReturnTo(Controller);
    }

    private void Choose(Game game) => (Game, _isRematchAwaited, _isOpening) = (game, false, true);

    public void OnPlayClicked() => StartGame();

    /// <summary>Begins a game with a random opponent, because this game is over, or waits for the opponent.</summary>
    public void OnNewGameClicked()
    {
        Navigation.PopToRoot();
        Locator.Get<NewGameController>().OnRandomOpponentClick(null);
    }

    public void OnChatClicked()
    {
        Tracking.TrackClickChat();
        _chatController?.Open(Game!);
    }

    public void OnResignClicked() => AskToResign(ResignConfirmButtonCallback, OpponentWins);

    public void OnRematchClicked()
    {
        var (language, opponent) = (Game!.language, Game.Opponent!);
        if (!GameInvitation.TryPlay(opponent.userId, language))
        {
            RectViewController.ShowPopup(new MessageChoiceAlertData
            {
                OnConfirm = RematchConfirmButtonDelegate,
                titleText = Localize("Rematch"),
                bodyText = GameInvitation.Question(opponent.usernameStripped, language),
                confirmButtonText = Localize("Rematch"),
            });
        }
    }

    public void ResignConfirmButtonCallback()
    {
        var game = Game!;
        Backend.Games.ResignGame(game.id);
        Game = Backend.Games.GetGameFromCache(game.id) ?? game;
        SetViewData();
    }

    public void RematchConfirmButtonDelegate()
    {
        var game = Game!;
        if (ResultsAreMissing())
        {
            Navigation.Pop();
        }
        GameInvitation.Invite(game.Opponent!.userId, game.language, sent: () => _isRematchAwaited = true).LogFailure();
    }

    public void SkipCancelButtonDelegate() => Navigation.Pop();

    public override bool CheckWonOrLostGames()
    {
        var isNew = base.CheckWonOrLostGames();
        if (!isNew && ResultsAreMissing() && _isOpening)
        {
            UpdateWonLostUI();
        }
        _isOpening = false;
        return isNew;
    }

    /// <summary>True for resigned and drawn games. Their result is shown each time the player opens the page, not only at the first.</summary>
    public bool ResultsAreMissing() => Game is { IsDecided: true } game && (game.IsGameResigned || game.IsGameDraw());

    protected override void OnCreated()
    {
        base.OnCreated();
        _chatController = Locator.FindReference<ChatController>();
        Controller.OnWillShow += OnWillShow;
        Controller.OnShown += OnShown;
        this.FollowChanges(ShowButtons);
        this.FollowChanges(RefreshGameSummaryView);
        this.FollowChanges(FollowRematch);
        GameInvitation.Follow(Controller);
    }

    protected override void PlayNext() => OnPlayClicked();

    /// <summary>Opens the rematch once the opponent has accepted it.</summary>
    private void FollowRematch()
    {
        if (_isRematchAwaited)
        {
            Navigation.WhenCalm(WhileHere(() =>
            {
                if (_isRematchAwaited && Backend.Games.FindPairing(Game!.Opponent!.userId, Game!.language) is (Pairing.Playing, { } rematch))
                {
                    Open(rematch);
                }
            }));
        }
    }

    protected override void ShowButtons()
    {
        base.ShowButtons();
        var game = Game!;
        var opponent = game.Opponent?.userId ?? -1;
        _newGame.SetActive(game is { ParsedState: GameState.RUNNING, CurrentRound.MeDone: true });
        _unread.Count = Words.GameHelper.GetNumberOfUnreadChatMessages(game.chatConversation);
        _chatButtonController.SetActive(_chatController is not null && game.Opponent is not { isBot: true });
        _chatButtonController.IsInteractable = opponent > 0 && !GameSummaryBottomController.IsUserBlocked(opponent);
    }

    protected override void UpdateWonLostUI()
    {
        var game = Game!;
        var result = game.DidOpponentResign() ? GameResult.OpponentResigned
            : game.IsGameResigned ? GameResult.PlayerResigned
            : game.DidPlayerLose() ? GameResult.Lost
            : game.IsGameDraw() ? GameResult.Draw
            : GameResult.Won;
        // Until the next game, the player can only read the opponent's messages here. So the screen stays open while there are unread messages.
        var hasNews = _unread.Count > 0 && _chatButtonController.IsInteractable;
        var hasNothingToShow = !hasNews && (game.IsGameResigned || (result == GameResult.Draw && game.player1Score == 0));
        RectViewController.ShowPopup(new GameResultAlertData
        {
            GameResult = result,
            Title = game.ranOut ? Localize("TIME_IS_UP") : null,
            OnConfirm = RematchConfirmButtonDelegate,
            OnCancel = hasNothingToShow ? SkipCancelButtonDelegate : null,
            ConfirmIsInteractable = GameSummaryBottomController.CanInvite(game),
            OnNewGame = OnNewGameClicked,
        });
    }

    private void OnWillShow()
    {
        var game = Game = Backend.Games.GetGameFromCache(Game!.id) ?? Game;
        (GameResultData.Instance!.game, GameResultData.Instance.currentGameRound) = (game, game.CurrentRound);
        SetViewData();
        // The player has opened the page, so its result appears together with it.
        TellResult();
    }

    private void OnShown()
    {
        AchievementHelper.CheckAchievementsForGame(Game!);
        AchievementHelper.ShowAchievementDetailPopup(0);
        RefreshGameSummaryView();
        FollowRematch();
    }
}
