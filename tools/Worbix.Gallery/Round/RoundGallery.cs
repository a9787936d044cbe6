/*
 * Shows what comes after a round: game over, the summaries in their variants, the replay and the
 * search for an opponent. Stage prepares a played round through SampleRound.Play, sets practice
 * mode and the player, and then hands the game over and statistics controllers to the entry's
 * action. The mode, the round's result and the event are static state that the screens read while
 * opening, so an action sets them before it calls OpenView. Standings that would need a server are
 * handed over afterwards.
 */
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Gallery;

/// <summary>The screens that follow a round. Each is opened in the same way as in the game.</summary>
internal static class RoundGallery
{
    [Gallery("Game over")]
    public static Component GameOver() => Stage(static (gameOver, _) => gameOver.Open());

    [Gallery("Game over, no words")]
    public static Component NoWords() => Stage(static (gameOver, _) =>
    {
        // Stage has already filled the result with found words, so they must go before the screen
        // opens.
        ForgetWords();
        gameOver.Open();
    });

    [Gallery("Summary, no words")]
    public static Component EmptySummary() => Stage(static (_, stats) =>
    {
        ForgetWords();
        stats.OpenView(new Game(), new GameRound());
    });

    [Gallery("Summary of practice")]
    public static Component Practice() => Stage(static (_, stats) => stats.OpenView(new Game(), new GameRound()));

    [Gallery("Summary of an event")]
    public static Component Event() => Stage(static (_, stats) =>
    {
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.EventMode;
        // The event is set before OpenView, as is the mode, which replaces the practice mode from
        // Stage.
        ActiveEventRoom.EventConfig = new EventData { Mode = Mode.HighScore, VisualConfigName = "HighScoreEventVisualConfig" };
        stats.OpenView(new Game(), new GameRound());
        var standings = Find<EventStatsViewController>(stats.Object);
        // Listed from the highest score to the lowest, with the player, user 1, in second place.
        List<SimpleParticipant> players = [new(2, "Anouk", 1204, 4), new(1, "Juniper", 980, 0), new(3, "Tobias", 955, 7), new(4, "Mei", 610, 1003)];
        standings.Init("HighScoreEventVisualConfig", players);
        standings.StartAnimations();
    });

    [Gallery("Summary of a tournament's round")]
    public static Component Tournament() => Stage(static (_, stats) =>
    {
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.TournamentMode;
        // The tournament must be taken over before DailyResults is read below, where the window of
        // places is worked out for a score of 400.
        Backend.Tournaments.Take(SampleTournament.New());
        stats.OpenView(new Game(), new GameRound());
        var participants = TournamentHelper.GetPlacementWindow(out var state, 400, Backend.Tournaments.DailyResults);
        stats.SetTournamentStats(state, participants);
        Find<TournamentStatsViewController>(stats.Object).StartAnimations();
    });

    [Gallery("Summary against a bot")]
    public static Component AgainstBot() => Stage(static (_, stats) =>
    {
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.EventMode;
        ActiveEventRoom.EventConfig = new EventData { Mode = Mode.SoloMode, BotConfigName = "GardenSoloBotSpriteDataList" };
        (GameResultData.Instance!.botName, GameResultData.Instance.botProgress) = ("SOLO_BOT_3_GARDEN", new BotProgress { BotScore = 214, IsBeat = true });
        stats.OpenView(new Game(), new GameRound());
    });

    [Gallery("Event ends soon")]
    public static Component EventEndsSoon() => Stage(static (_, stats) =>
        Locator.Get<InstantiatedViews>().OpenViewOnClick(typeof(EventEntranceInfo)));

    [Gallery("Summary, all words")]
    public static Component AllWords() => Stage(static (_, stats) =>
    {
        stats.OpenView(new Game(), new GameRound());
        // Comes after OpenView, which sets up the list that it switches.
        stats.SelectAllWords();
    });

    [Gallery("Summary")]
    public static Component Summary() => Stage(static (_, stats) =>
    {
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.NormalGame;
        var game = SampleRound.Game();
        // Only the round at index 1 has a board and the words from Play.
        stats.OpenView(game, game.rounds![1]);
    });

    /// <summary>
    /// The search starts at the parent, because this summary isn't below the statistics but
    /// elsewhere under the same parent.
    /// </summary>
    [Gallery("Game")]
    public static Component GameSummary() => Stage(static (_, stats) => Find<ClassicGameSummaryController>(stats.Object.Parent!).Open(SampleRound.Game()));

    [Gallery("Game, waiting")]
    public static Component Waiting() => Stage(static (_, stats) =>
    {
        var game = SampleRound.Game();
        // Turns the game back to its beginning: the player has finished the first round with 402
        // points, the opponent hasn't, and the second round is replaced by an empty one. The
        // totals and the round's index are set to match, at 402 to 0 in round 0.
        game.rounds![0].player2Done = false;
        (game.player1Score, game.player2Score, game.round) = (game.rounds[0].player1Score, 0, 0);
        game.rounds[1] = new GameRound { round = 1 };
        Find<ClassicGameSummaryController>(stats.Object.Parent!).Open(game);
    });

    /// <summary>
    /// A replay needs the board, the moves and their times, which the round at index 1 has.
    /// </summary>
    [Gallery("Replay")]
    public static Component Replay() => Stage(static (_, stats) => Find<ReplayController>(stats.Object.Parent!).Open(SampleRound.Game().rounds![1]));

    [Gallery("Looking for an opponent")]
    public static Component Transition() => Stage(static (_, stats) => Locator.Get<GameBoardTransitionView>().Open());

    /// <summary>
    /// Drops the found words but keeps the board and its possible words, which are taken out before
    /// the reset and put back after it. This works as long as ResetGameResultData replaces the two
    /// collections rather than emptying them.
    /// </summary>
    private static void ForgetWords()
    {
        var result = GameResultData.Instance!;
        var (board, words, moves) = (result.board, result.allWords, result.listAllMoves);
        result.ResetGameResultData();
        result.board = board;
        result.allWords.UnionWith(words);
        result.listAllMoves.AddRange(moves);
    }

    private static Component Stage(Action<GameOverController, StatsController> open)
    {
        LocalizationManager.Init();
        OfflineServices.Start();
        SampleRound.Play();
        // Set anew for each screen, so that the mode of an earlier one doesn't carry over.
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.PracticeMode;
        CoreSessionPlayerPersistedData.Instance.Set(new WorbixSessionUser
        {
            userId = 1, username = "Juniper", userProgress = new UserProgress { userExperience = 320, userExperienceLevel = 12 },
        });

        var stage = MainScene.Stage();
        stage.Invoke(() => open(Find<GameOverController>(stage.Object), Find<StatsController>(stage.Object)), 0.05f);
        return stage;
    }

    /// <summary>
    /// Includes inactive objects, since most of these screens aren't shown yet when they are looked
    /// up.
    /// </summary>
    private static T Find<T>(SceneObject stage) where T : class => stage.GetInChildren<T>(includeInactive: true)!;
}
