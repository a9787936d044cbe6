using Worbix.Account;
using Worbix.Round;
using Worbix.Scenes;
using Worbix.Wire.Games;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>The game that the player plays for the team: its three rounds, and what it has won.</summary>
public sealed class TeamGameSummaryController : BaseGameSummaryController
{
    private const float ResultDelay = 1;
    private const int LastRound = 2;
    private const string TutorialKey = "NewTeamplayBoostersTutorialPlayed";

    private readonly TeamDataController teamDataController = new();
    private readonly TieredBoosterButton m_TimeBoosterBtn = Booster(BoosterType.TimeExtension);
    private readonly TieredBoosterButton m_BonusTileBoosterBtn = Booster(BoosterType.BonusTile);
    private readonly TieredBoosterButton m_ExtraWordsBoosterBtn = Booster(BoosterType.ExtraWords);
    private readonly Stack boostersABContainer;
    private readonly Area m_buttonContainer;
    private readonly Area m_continueContainer;
    private readonly Button playButton;
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private TeamGameWonPopup m_TeamGameWonPopup = null!;
    private TieredBoosterManager m_BoosterManager = null!;
    private InstantiatedViews m_InstantiatedViews = null!;

    public TeamGameSummaryController()
    {
        playButton = PrimaryButton("", Play, Icons.Play);
        var nobodyHelps = RoundButton(Icons.Info);
        m_ExtraWordsBoosterBtn.With(nobodyHelps.AtRight(-12, -12, 76, 76));
        Object.Add(new BoosterNoTeamPopup { _teamHelpButton = nobodyHelps });
        boostersABContainer = Column(
            Metrics.Gap,
            Section(Localize("TEAM_GAME_BOOSTERS").InCapitals(), all: Link(Localize("TEAM_GAME_BOOSTERS_HELP"), ShowNewBoosterTutorial)),
            Row(Metrics.Gap, m_TimeBoosterBtn, m_BonusTileBoosterBtn, m_ExtraWordsBoosterBtn));
        this.With(Screen(
            Scroll(Metrics.Gap, new Insets(Metrics.Margin, 16, Metrics.Margin, 300),
                Area(
                    mySide.At(-20, 0, 412, 440),
                    opponentSide.AtRight(-20, 0, 412, 440),
                    teamDataController.AlongTop(56, 448, -20)).Sized(height: 520),
                boostersABContainer,
                Rounds[0].Sized(height: 184),
                Rounds[1].Sized(height: 184),
                Rounds[2].Sized(height: 184)).Fill(top: WorbixHeaderController.Height),
            m_buttonContainer = Area(
                new FootFade().Fill(),
                IconButton(Icons.Resign, OnResignClicked).At(Metrics.Margin, 150, 152, 152),
                playButton.Fill(Metrics.Margin + 176, 150, Metrics.Margin, Metrics.Margin)).AlongBottom(350),
            m_continueContainer = Foot(PrimaryButton(Localize("TUTORIAL_BUTTON_CONTINUE"), OnContinueClicked))));
    }

    /// <summary>Since it was opened, the screen has told how the game ended.</summary>
    public bool WonLostShown { get; private set; }

    private static TeamplayMethodsExtended Service => TeamplayMethodsExtended.Instance;

    private bool IsOver => Game is { ParsedState: GameState.FINISHED };

    public void Open()
    {
        WonLostShown = false;
        m_NavigationManager.Push(m_ViewController);
    }

    public void Play()
    {
        // A round without a board doesn't open, and its boosters would be lost.
        if (Game!.CurrentRound.board is not null)
        {
            ConsumeBoosters();
        }
        Tracking.TrackTeamPlayGameSummaryClickPlay(Game.CurrentRound.round + 1);
        StartGame(AbstractGameController.GameMode.TeamPlayMode);
    }

    public void ShowNewBoosterTutorial() => m_InstantiatedViews.OpenModalOnClick(BoostersTutorialPopup.TeamPlay);

    public void OnContinueClicked() => m_NavigationManager.Pop();

    public void OnResignClicked() => AskToResign(ResignConfirmButtonCallback);

    public void ResignConfirmButtonCallback()
    {
        Service.ResignGame(Game!.Me?.teamDetails?.teamId ?? CoreSessionPlayerPersistedData.Instance.GetTeamId(), TeamPlayHelper.GetUserId());
        m_NavigationManager.Pop();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_TeamGameWonPopup);
        Locator.LocateFirst(out m_BoosterManager);
        Locator.LocateFirst(out m_InstantiatedViews);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
        m_ViewController.OnShown += OnShown;
        m_ViewController.OnWillHide += () => Service.UnregisterTeamGameListener(TeamGameRefreshed);
        m_ViewController.OnHidden += CancelInvoke;
    }

    protected override void UpdateWonLostUI()
    {
        if (WonLostShown || Game is not TeamGame game)
        {
            return;
        }
        WonLostShown = true;
        var hasWon = game.DidPlayerWin();
        if (hasWon)
        {
            m_TeamGameWonPopup.OpenWin(game);
        }
        else if (game.DidPlayerLose())
        {
            m_TeamGameWonPopup.OpenDefeat(game);
        }
        else
        {
            m_TeamGameWonPopup.OpenDraw(game);
        }
        Tracking.TrackTeamPlayGameEnd((int)game.MyScore, hasWon);
    }

    private void OnWillShow()
    {
        Service.RegisterTeamGameListener(TeamGameRefreshed);
        TeamGameRefreshed(Service.TeamGame ?? Game);
    }

    private void OnShown()
    {
        if (IsOver && Locator.LocateFirst(typeof(FinishedGamesPersistenceTracker)) is FinishedGamesPersistenceTracker tracker)
        {
            tracker.TrackGame(Game!);
        }
        ShowWonLostPopup();
        if (!IsOver && !FilePersistantManager.IsKeyOnValue(TutorialKey))
        {
            FilePersistantManager.SetKeyOnValue(TutorialKey);
            ShowNewBoosterTutorial();
        }
    }

    private void TeamGameRefreshed(Game? game)
    {
        if (game is null)
        {
            return;
        }
        Game = game;
        teamDataController.RefreshTeamInfo(game.player1User?.teamDetails, game.player2User?.teamDetails);
        (GameResultData.Instance!.game, GameResultData.Instance.currentGameRound) = (game, game.CurrentRound);
        SetViewData();
        AchievementHelper.CheckAchievementsForGame(game);
        boostersABContainer.SetActive(!IsOver && game.CurrentRound is not { round: LastRound, player1Done: true });
        m_buttonContainer.SetActive(!IsOver);
        m_continueContainer.SetActive(IsOver);
        SetHeaderData();
        if (IsOver)
        {
            ShowWonLostPopup();
            return;
        }
        AchievementHelper.ShowAchievementDetailPopup(0);
        var isWaiting = game.CurrentRound is { player1Done: true, player2Done: false };
        playButton.IsInteractable = !isWaiting;
        playButton.Face.Text = Localize(isWaiting ? "WAITING" : "Play");
    }

    /// <summary>Everything that the player has to make the round easier goes into it. A member of the team plays the extra words.</summary>
    private void ConsumeBoosters()
    {
        var helpers = TeamPlayHelper.GetMembersForBooster();
        m_BoosterManager.ConsumeBoosters(BoosterPlacement.TeamPlay, BoosterType.TimeExtension, teamMember: null);
        m_BoosterManager.ConsumeBoosters(BoosterPlacement.TeamPlay, BoosterType.BonusTile, teamMember: null);
        m_BoosterManager.ConsumeBoosters(
            BoosterPlacement.TeamPlay, BoosterType.ExtraWords, helpers.Count > 0 ? helpers[Random.Shared.Next(helpers.Count)] : null);
        m_BoosterManager.SaveToCloud();
    }

    private static TieredBoosterButton Booster(BoosterType type) => new() { m_BoosterType = type, m_Placement = BoosterPlacement.TeamPlay };

    private void SetHeaderData()
    {
        var game = Game!;
        m_ViewController.HeaderTitle = !IsOver ? "TEAM_GAME_TITLE" : game.DidPlayerWin() ? "YOU WON!" : game.DidPlayerLose() ? "YOU LOST!" : "IT'S A DRAW";
        if (m_NavigationManager.IsActiveView(m_ViewController))
        {
            m_NavigationManager.m_headerController?.SetLocalizedTitle(m_ViewController.HeaderTitle);
        }
    }

    /// <summary>The player first sees the points.</summary>
    private void ShowWonLostPopup()
    {
        if (IsOver && !WonLostShown && m_NavigationManager.IsActiveView(m_ViewController))
        {
            CancelInvoke(UpdateWonLostUI);
            Invoke(UpdateWonLostUI, ResultDelay);
        }
    }
}
