/*
 * Runs the screen of a team game, from its open rounds to its result. Each showing of the screen
 * and each update from FollowTeamGame goes through TeamGameRefreshed, which stores the game,
 * copies it to the shared GameResultData and switches between the play and continue buttons. A
 * finished game leads to ShowWonLostPopup and, after a delay, to UpdateWonLostUI. WonLostShown is
 * shared by these paths, so the result appears once for each call of Open.
 */
using Worbix.Account;
using Worbix.Round;

namespace Worbix.Lobby;

/// <summary>The game that the player plays for the team: the two sides, the three rounds and the boosters.</summary>
public sealed class TeamGameSummaryController : BaseGameSummaryController
{
    private const float ResultDelay = 1;
    /// <summary>
    /// Rounds are counted from 0, so this is the third one.
    /// </summary>
    private const int LastRound = 2;
    private const string TutorialKey = "NewTeamplayBoostersTutorialPlayed";

    private readonly TeamDataController _teamDataController = new();
    private readonly TieredBoosterButton[] _boosters = TieredBoosterButton.CreateAll(BoosterPlacement.TeamPlay, areLow: true);
    private readonly Stack _boostersABContainer;
    private readonly Area _buttonContainer;
    private readonly Area _continueContainer;
    private readonly Button _playButton;

    public TeamGameSummaryController()
    {
        _playButton = PrimaryButton("", Play, Icons.Play);
        var nobodyHelps = RoundButton(Icons.Info);
        // First throws if there is no such button, so the boosters for team play must include
        // ExtraWords.
        var extraWords = _boosters.First(static button => button.m_BoosterType == BoosterType.ExtraWords);
        extraWords.With(nobodyHelps.At(-24, -20, 68, 68)).Object.Add(new BoosterNoTeamPopup { _teamHelpButton = nobodyHelps });
        _boostersABContainer = Column(
            12,
            Section(Localize("TEAM_GAME_BOOSTERS").InCapitals(), all: Link(Localize("TEAM_GAME_BOOSTERS_HELP"), ShowNewBoosterTutorial)),
            Row(Metrics.Gap, _boosters));
        this.With(StillScreen(
            Players(top: 192, _teamDataController.AlongTop(56, 438, 28).Wide(static teams => teams.AlongTop(56, 528, 64))),
            Column(
                20,
                Rounds[0].Sized(height: 184),
                Rounds[1].Sized(height: 184),
                Rounds[2].Sized(height: 184),
                _boostersABContainer).AlongTop(960, 704, Metrics.Margin).WideLeft(top: 308, height: 960, margin: Metrics.Margin))
            .WithEdges(
                _buttonContainer = Area(
                    IconButton(Icons.Resign, OnResignClicked).At(Metrics.Margin, 0, 152, 152),
                    _playButton.Fill(Metrics.Margin + 176, 0, Metrics.Margin)).AlongBottom(152, Metrics.Margin).WideLeft(),
                _continueContainer = Foot(PrimaryButton(Localize("TUTORIAL_BUTTON_CONTINUE"), OnContinueClicked)).WideLeft()));
    }

    protected override AbstractGameController.GameMode Mode => AbstractGameController.GameMode.TeamPlayMode;

    /// <summary>Whether the player has seen the game's result since the screen was opened.</summary>
    public bool WonLostShown { get; private set; }

    /// <summary>The text about the bet that the player loses by ending a team game. Every question that could end the game adds this text.</summary>
    internal static string CostOfGivingUp =>
        TeamPlayHelper.GetBet() is > 0 and var bet ? $"\n{Localize("TEAM_GAME_LOSE_BET", Numbers.Text(bet))}" : "";

    protected override string Title => "TEAM_GAME_TITLE";

    /// <summary>
    /// This is false while Game is null, so a screen without a game counts as not finished.
    /// </summary>
    private bool IsOver => Game is { ParsedState: GameState.FINISHED };

    private TeamGameWonPopup TeamGameWonPopup => field ??= Locator.Get<TeamGameWonPopup>();

    private TieredBoosterManager BoosterManager => field ??= Locator.Get<TieredBoosterManager>();

    public void Open()
    {
        // Only opening the screen resets this. Coming back to it in another way doesn't show a
        // result again that was already seen.
        WonLostShown = false;
        Navigation.Push(Controller);
    }

    public void Play()
    {
        // The round is counted from 0 but tracked from 1, so the first round is sent as 1.
        Tracking.TrackTeamPlayGameSummaryClickPlay(Game!.CurrentRound.round + 1);
        // The boosters aren't used up here. StartGame receives the method and decides when to call
        // it.
        StartGame(ConsumeBoosters);
    }

    public void ShowNewBoosterTutorial() => Views.OpenModalOnClick(BoostersTutorialPopup.TeamPlay);

    /// <summary>Leaves the screen. A finished game can't be opened again, so players who are faster than its result see the result first.</summary>
    public void OnContinueClicked()
    {
        if (IsOver && !WonLostShown)
        {
            // This skips the delay. If the timer still fires later, WonLostShown makes that call
            // return at once, and the next press of the button leaves the screen.
            UpdateWonLostUI();
        }
        else
        {
            Navigation.Pop();
        }
    }

    public void OnResignClicked() => AskToResign(ResignConfirmButtonCallback, OpponentWins + CostOfGivingUp);

    /// <summary>
    /// The team on the player's side of the game comes first, and the team in the player's data is
    /// used only if that one is missing.
    /// </summary>
    public void ResignConfirmButtonCallback() =>
        Backend.Teams.ResignGame(Game!.Me?.teamDetails?.teamId ?? Backend.Player.corePlayerData.GetTeamId(), TeamPlayHelper.GetUserId());

    protected override void OnCreated()
    {
        base.OnCreated();
        // Without a stored team game, a player who is still in a team keeps the game already on
        // the screen. For others null is passed on, which closes the screen.
        Controller.OnWillShow += () => TeamGameRefreshed(Backend.Teams.TeamGame ?? (TeamPlayHelper.IsInTeam() ? Game : null));
        Controller.OnShown += OnShown;
        Controller.OnBackPressed += OnContinueClicked;
        this.FollowTeamGame(TeamGameRefreshed);
        // A result that is still waiting must not appear over another screen. OnShown starts the
        // wait again if the result is still unseen.
        Controller.OnHidden += CancelInvoke;
    }

    protected override void PlayNext() => Play();

    protected override void UpdateWonLostUI()
    {
        if (WonLostShown || Game is not TeamGame game)
        {
            return;
        }
        // The flag is set before a popup opens, so a second call can't open another one.
        WonLostShown = true;
        var hasWon = game.DidPlayerWin();
        if (hasWon)
        {
            TeamGameWonPopup.OpenWin(game);
        }
        else if (game.DidPlayerLose())
        {
            TeamGameWonPopup.OpenDefeat(game);
        }
        else
        {
            TeamGameWonPopup.OpenDraw(game);
        }
        // A draw is tracked like a defeat, with hasWon false.
        Tracking.TrackTeamPlayGameEnd((int)game.MyScore, hasWon);
    }

    private void OnShown()
    {
        if (IsOver && Locator.LocateFirst(typeof(FinishedGamesPersistenceTracker)) is FinishedGamesPersistenceTracker tracker)
        {
            tracker.TrackGame(Game!);
        }
        ShowWonLostPopup();
        // IsOver is tested first, so that a finished game doesn't use up the only introduction of
        // the boosters.
        if (!IsOver && Backend.States.IntroduceOnce(TutorialKey))
        {
            Navigation.WhenCalm(ShowNewBoosterTutorial);
        }
    }

    private void TeamGameRefreshed(Game? game)
    {
        if (game is null)
        {
            // The player has given up the game, or was removed from the team.
            Navigation.Pop(Controller);
            return;
        }
        // IsOver reads Game, so the new game has to be stored before the tests below.
        Game = game;
        _teamDataController.RefreshTeamInfo(game.player1User?.teamDetails, game.player2User?.teamDetails);
        (GameResultData.Instance!.game, GameResultData.Instance.currentGameRound) = (game, game.CurrentRound);
        SetViewData();
        AchievementHelper.CheckAchievementsForGame(game);
        // The boosters disappear when no round is left for them: round 2 with player1Done hides
        // them, while round 1 with player1Done still shows them.
        _boostersABContainer.SetActive(!IsOver && game.CurrentRound is not { round: LastRound, player1Done: true });
        _buttonContainer.SetActive(!IsOver);
        _continueContainer.SetActive(IsOver);
        if (IsOver)
        {
            ShowWonLostPopup();
            return;
        }
        AchievementHelper.ShowAchievementDetailPopup(0);
        ShowTurn(_playButton, game);
    }

    /// <summary>Uses up the player's boosters. One of them lets a teammate find extra words, so this chooses a random teammate.</summary>
    private void ConsumeBoosters()
    {
        // Next gives an index from 0 to Count - 1. If nobody can help, the helper is null and the
        // boosters are consumed all the same.
        var helpers = TeamPlayHelper.GetMembersForBooster();
        var helper = helpers.Count > 0 ? helpers[Random.Shared.Next(helpers.Count)] : null;
        Array.ForEach(_boosters, button => BoosterManager.ConsumeBoosters(button.m_Placement, button.m_BoosterType, helper));
        // One save after the loop covers all the boosters.
        BoosterManager.SaveToCloud();
    }

    /// <summary>Waits a moment, so that the player sees the points first.</summary>
    private void ShowWonLostPopup()
    {
        if (IsOver && !WonLostShown)
        {
            // Refreshes can arrive during the wait, so the earlier call is cancelled and only one
            // stays pending. A refresh after 0.5 seconds moves the result to 1.5 seconds.
            CancelInvoke(UpdateWonLostUI);
            Invoke(UpdateWonLostUI, ResultDelay);
        }
    }
}
