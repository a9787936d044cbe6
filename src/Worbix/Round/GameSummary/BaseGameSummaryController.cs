using System.Globalization;

namespace Worbix.Round;

/// <summary>The base of all summaries of games: both players, a row for each round, and the latest state from the server.</summary>
public abstract class BaseGameSummaryController : ScreenBase
{
    private const string AnnouncedKey = "playedGamesIDs";
    private const int MostAnnounced = 100;

    public Game? Game { get; set; }

    protected virtual AbstractGameController.GameMode Mode => AbstractGameController.GameMode.NormalGame;

    protected RoundController[] Rounds { get; } = [new(), new(), new()];

    protected PlayerDataController mySide { get; } = new(isLarge: true);

    protected PlayerDataController opponentSide { get; } = new(isLarge: true);

    protected GameSummaryBottomController? gameSummaryBottomController { get; init; }

    /// <summary>The translation key of the header's text, unless it names the game's language.</summary>
    protected virtual string Title => "";

    /// <summary>Names the game's language if it isn't that of the texts, so that players don't look for words of the wrong language.</summary>
    private string TitleWhileRunning =>
        Game!.language == (int)LocalizationManager.LanguageInApp ? Title : Words.BoardConstants.GetLanguageKeyForIndex(Game.language);

    /// <summary>A text for lists of games: what the player can do next, or that they have to wait.</summary>
    internal static string DescribeNextStep(Game game) =>
        game.ParsedState == GameState.FINISHED ? Localize("SEE_WEEKLY_RESULTS")
        : game.CurrentRound.MeDone ? Localize("WAITING")
        : Localize("Ready to play round X", game.CurrentRound.round + 1);

    /// <summary>Shows on the button whether the player can play now, or has to wait for the opponent or the server.</summary>
    internal static void ShowTurn(Button play, Game game)
    {
        var isWaiting = game.CurrentRound.MeDone;
        play.IsInteractable = !isWaiting;
        (play.Face.Text, play.Face.Icon) = isWaiting ? (Localize("WAITING"), Icons.Waiting) : (Localize("Play"), Icons.Play);
    }

    public void SetHeaderData()
    {
        var game = Game!;
        Controller.HeaderTitle = !game.IsDecided ? TitleWhileRunning : game.DidPlayerWin() ? "YOU WON!" : game.DidPlayerLose() ? "YOU LOST!" : "IT'S A DRAW";
    }

    /// <summary>Shows the game as it is now.</summary>
    public void SetViewData()
    {
        var game = Game!;
        SetHeaderData();
        var next = game.ParsedState == GameState.FINISHED ? -1 : game.CurrentRound.round;
        for (var i = 0; i < Rounds.Length; i++)
        {
            Rounds[i].SetActive(!game.IsGameResigned);
            Rounds[i].SetRoundsData(game.rounds![i], next, game.IsGameResigned);
            Rounds[i].LeadsOn = IsNext(i) || game.rounds[i].MeDone;
        }
        var opponentScore = CalculateOpponentScore();
        var isOpen = game.CurrentRound.MeDone && !game.rounds!.Exists(static round => round.BothDone);
        // While the opponent still has to play the same round, nobody leads.
        var lead = game.IsGameResigned || game.CurrentRound.WaitingForOpponent ? 0 : game.MyScore.CompareTo(opponentScore);
        (mySide.Lead, opponentSide.Lead) = (lead, -lead);
        mySide.SetPlayerData(WxCoreUserWrapper.Default);
        mySide.SetScoreGameSummaryView(game.MyScore, game.IsGameResigned);
        opponentSide.SetPlayerData(new WxUserWrapper(game.Opponent ?? new WorbixUser { userId = -1 }));
        opponentSide.SetScoreGameSummaryView(opponentScore, game.IsGameResigned);
        if (isOpen)
        {
            opponentSide.HideScore();
        }
        ShowButtons();
    }

    /// <summary>Whether it is the player's turn in this round. Then a press on its row starts the round.</summary>
    private bool IsNext(int round) =>
        Game is { ParsedState: not GameState.FINISHED, CurrentRound: var current } && current.round == round && !current.MeDone;

    /// <summary>Called when the player presses the row of the next round.</summary>
    protected abstract void PlayNext();

    protected virtual void ShowButtons()
    {
        if (gameSummaryBottomController is { } bottom)
        {
            bottom.Game = Game;
            bottom.SetButtonStates();
            bottom.SetTotalText();
        }
    }

    /// <summary>The opponent's rounds count once the player has played them, too. Until then, their scores are hidden.</summary>
    public int CalculateOpponentScore() => (int)Game!.rounds!
        .Take(Game.CurrentRound.round + 1)
        .Where(static round => round.BothDone)
        .Sum(static round => round.OpponentScore);

    /// <summary>Shows the words of an earlier round. No advertisement follows, because the player hasn't just played it.</summary>
    public void GotoStatsView(int round)
    {
        if (Game is { IsGameResigned: false } game && game.rounds![round].MeDone)
        {
            (AbstractGameController.currentGameMode, AbstractGameController.ViewingCompletedRound) = (Mode, true);
            Locator.Get<StatsController>().OpenView(game, game.rounds[round]);
        }
    }

    public void StartGame(Action? useUp = null) => Locator.Get<GameController>().OpenView(Game!, Mode, useUp);

    public void RefreshGameSummaryView() => Refresh().LogFailure();

    public void RefreshedGameSummaryViewCallback(Game updatedGame)
    {
        if (Game?.id == updatedGame.id)
        {
            Game = updatedGame;
            SetViewData();
            TellResult();
        }
    }

    /// <summary>Shows a finished game's result as soon as that doesn't disturb the player. If they leave the page before, they see it at their next visit.</summary>
    private protected void TellResult() => Navigation.WhenCalm(WhileHere(() => CheckWonOrLostGames()));

    /// <summary>Shows a finished game's result once to each player, even if both play on this device, or one of them on several devices.</summary>
    public virtual bool CheckWonOrLostGames()
    {
        if (Game is not { IsDecided: true } game)
        {
            return false;
        }
        // A game whose time ran out may be resumed, and end again. Both results are shown, so each has an id of its own.
        var id = $"{game.id}:{Backend.Player.GetUserId()}{(game.ranOut ? ":time" : "")}";
        var announced = Preferences.GetText(AnnouncedKey).Split('_', StringSplitOptions.RemoveEmptyEntries);
        if (announced.Contains(id) || AchievementHelper.Progress.ToldResults.Contains(id))
        {
            return false;
        }
        Preferences.SetText(AnnouncedKey, string.Join('_', announced.TakeLast(MostAnnounced - 1).Append(id)));
        Backend.States.UpdateProgress(progress =>
        {
            progress.ToldResults.Add(id);
            progress.ToldResults.ExceptWith([.. progress.ToldResults.OrderByDescending(NumberOf).Skip(MostAnnounced)]);
        });
        UpdateWonLostUI();
        return true;

        static long NumberOf(string id) => long.Parse(id.Split(':')[0], CultureInfo.InvariantCulture);
    }

    /// <summary>Both players' pictures and scores, side by side. They are larger in a wide window.</summary>
    /// <param name="others">What stands between the players or below them.</param>
    private protected Area Players(float top, params ReadOnlySpan<Component?> others)
    {
        foreach (var side in (PlayerDataController[])[mySide, opponentSide])
        {
            side.Object.Add(new ResponsiveScale { m_landscapeScale = 1.2f });
        }
        return Area(
            mySide.At(28, 0, 412, 440).Wide(static side => side.Centred(412, 440, -270)),
            opponentSide.AtRight(28, 0, 412, 440).Wide(static side => side.Centred(412, 440, 270)))
            .With(others).AlongTop(500, top).WideRight(top: 546, height: 528);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < Rounds.Length; i++)
        {
            var round = i;
            Rounds[i].Clicked += () =>
            {
                if (IsNext(round))
                {
                    PlayNext();
                }
                else
                {
                    GotoStatsView(round);
                }
            };
        }
    }

    /// <summary>Names the opponent, because the player may have opened another game than they think.</summary>
    private protected string OpponentWins => Localize(
        "Are you sure you want to resign from this game?", Game?.Opponent?.usernameStripped ?? Localize("NEW_GAME_RANDOM_OPPONENT"));

    /// <param name="resign">Called when the player has confirmed.</param>
    /// <param name="cost">What the player loses, if anything.</param>
    private protected static void AskToResign(Action resign, string cost) => RectViewController.ShowPopup(new MessageChoiceAlertData
    {
        IsWarning = true,
        titleText = Localize("Resign"),
        bodyText = cost,
        confirmButtonText = Localize("Resign"),
        OnConfirm = resign,
    });

    /// <summary>Does nothing, because screens pass to <see cref="AskToResign"/> what follows when the player gives up.</summary>
    protected virtual void ResignConfirmButtonCallback(bool confirm)
    {
    }

    protected virtual void UpdateWonLostUI()
    {
    }

    private async Task Refresh()
    {
        if (Game is not { } game)
        {
            return;
        }
        var isHere = Stay();
        var told = await Backend.Games.GetGame(game.id);
        if (isHere())
        {
            RefreshedGameSummaryViewCallback(told);
        }
    }
}
