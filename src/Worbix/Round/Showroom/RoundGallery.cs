/*
 * Builds sample screens for the end of a round. Each entry passes Stage a callback that opens its
 * screen; Stage prepares the sample round, mode, language and player, sets up the navigation, and
 * runs the callback shortly afterwards. The round's result and the mode are shared static state,
 * so Stage sets them anew for each entry.
 */
using Worbix.Look;
using Worbix.Services;
using Worbix.Ui;
using static Worbix.Engine.Ui;

namespace Worbix.Round;

/// <summary>The screens that follow a round, each opened the way the game does it.</summary>
internal static class RoundGallery
{
    [Gallery("Game over")]
    public static Component GameOver() => Stage(static (gameOver, _) => gameOver.Open());

    [Gallery("Game over, no words")]
    public static Component NoWords() => Stage(static (gameOver, _) =>
    {
        // Only the board, its words and all moves are carried over the reset; whatever else it
        // clears stays cleared.
        var result = GameResultData.Instance!;
        var (board, words, moves) = (result.board, result.allWords, result.listAllMoves);
        result.ResetGameResultData();
        result.board = board;
        result.allWords.UnionWith(words);
        result.listAllMoves.AddRange(moves);
        gameOver.Open();
    });

    [Gallery("Summary of practice")]
    public static Component Practice() => Stage(static (_, stats) => stats.OpenView(new Game(), new GameRound()));

    [Gallery("Summary, all words")]
    public static Component AllWords() => Stage(static (_, stats) =>
    {
        stats.OpenView(new Game(), new GameRound());
        stats.SelectAllWords();
    });

    [Gallery("Summary")]
    public static Component Summary() => Stage(static (_, stats) =>
    {
        // Stage has set practice mode by the time this runs, so the mode must be changed before
        // the view opens.
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.NormalGame;
        var game = SampleRound.Game();
        stats.OpenView(game, game.CurrentRound);
    });

    private static Area Stage(Action<GameOverController, StatsController> open)
    {
        SampleRound.Play();
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.PracticeMode;
        LocalizationManager.SetUpLocalizer("en");
        CoreSessionPlayerPersistedData.Instance.Set(new WorbixSessionUser { userId = 1, username = "Juniper" });

        var home = new RectViewController();
        var (gameOver, stats) = (new GameOverController(), new StatsController());
        // The game over screen is a modal outside the history, unlike the summary, which has a
        // header with a way back.
        gameOver.Object.Add(new RectViewController { isModal = true, shouldKeepInHistory = false });
        stats.Object.Add(new RectViewController { m_headerTitle = "TOURNAMENT_ROUND_SUMMARY_TITLE", m_headerButtons = [HeaderButtonOption.Back] });
        var stage = Area(home, stats, gameOver).Fill();
        stage.Object.Add(new ModalNavigationController { modalCanvas = stage.Object });
        stage.Object.Add(new ViewNavigationManager { rootViewController = home });
        // The delay lets Stage return first, so the callback opens a screen on a finished stage
        // with its navigation in place.
        home.Invoke(() => open(gameOver, stats), 0.05f);
        return stage;
    }
}
