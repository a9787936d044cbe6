/*
 * Opens rounds and plays them by script, so that they are drawn in the middle of play. Playing
 * starts a practice round and runs Trace, which selects the tiles of the longest words and lets
 * the caller decide what follows each word. Rounds against an opponent or in other modes open a
 * game from SampleRound instead. Everything after Start runs on timers of the stage, so the delays
 * must keep their order: open the round, wait for the board, trace, then change the clock or
 * widgets.
 */
using System.Collections;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Gallery;

/// <summary>The screens before and during a round, with a simulated player.</summary>
internal static class PlayGallery
{
    private static Component Start()
    {
        LocalizationManager.Init();
        OfflineServices.Start();
        return MainScene.Stage();
    }

    [Gallery("Round")]
    public static Component Round() => Playing(static board => board.ReleaseTouch(), 5, GameFeature.WidgetWordCount, GameFeature.WidgetSpeedometer1);

    [Gallery("Round, tracing")]
    public static Component Tracing()
    {
        // Counts finished words for this one call. The first two are released and the third is
        // not, so its tiles stay selected.
        var words = 0;
        return Playing(LetGoOfTheFirstTwo, 3, GameFeature.WidgetWordCount, GameFeature.WidgetSpeedometer1);

        void LetGoOfTheFirstTwo(BoardController board)
        {
            if (++words <= 2)
            {
                board.ReleaseTouch();
            }
        }
    }

    [Gallery("Round, last seconds")]
    public static Component LastSeconds()
    {
        var stage = Playing(static board => board.ReleaseTouch(), 1);
        // The word is traced about 1.6 seconds after the start, so the clock is cut to 3.3 seconds
        // only when that is done.
        stage.Invoke(() => stage.GetInChildren<TimeController>()!.StartCountDownTimer(3.3f), 2.5f);
        return stage;
    }

    [Gallery("Round against an opponent")]
    public static Component AgainstOpponent()
    {
        OfflineServices.Start();
        CoreSessionPlayerPersistedData.Instance.Set(new WorbixSessionUser { userId = 1, username = "Juniper" });
        var stage = Start();
        ChooseWidgets(GameFeature.WidgetGhostScore, GameFeature.WidgetEqualizerSpeedometer);
        stage.Invoke(() =>
        {
            // Play must come first, as Game builds its rounds from the result that Play leaves
            // behind. Round 1 is then reopened for the player, while the opponent's moves in it
            // remain for comparison.
            SampleRound.Play();
            var game = SampleRound.Game();
            (game.round, game.rounds![1].player1Done) = (1, false);
            stage.GetInChildren<GameController>(includeInactive: true)!.OpenView(game, AbstractGameController.GameMode.NormalGame);
            // The words are traced 1.5, 1.92 and 2.34 seconds from here, so the ticks at 3.2
            // seconds come after the last one.
            stage.Run(Trace(stage, static board => board.ReleaseTouch(), 3));
            // 120 ticks are four seconds of play. After them, the widgets have something to show.
            stage.Invoke(() => Array.ForEach(new int[120], _ => stage.GetInChildren<WidgetController>()!.Tick()), 3.2f);
        }, 0.1f);
        return stage;
    }

    [Gallery("Round for a team")]
    public static Component ForTeam() => FirstRound(AbstractGameController.GameMode.TeamPlayMode);

    [Gallery("Round for a tournament")]
    public static Component ForTournament() => FirstRound(AbstractGameController.GameMode.TournamentMode);

    [Gallery("Round of the first challenge")]
    public static Component OfFirstChallenge() => FirstRound(AbstractGameController.GameMode.Tutorial);

    [Gallery("Round, paused")]
    public static Component Paused()
    {
        // The word is never released, and so the pause begins while its tiles are selected.
        var stage = Playing(static _ => { }, 1);
        stage.Invoke(() => stage.GetInChildren<TimeController>()!.OnPausedOnResume!(), 3);
        return stage;
    }

    /// <summary>
    /// Opens the same half-played game for each mode, without tracing any words.
    /// </summary>
    private static Component FirstRound(AbstractGameController.GameMode mode)
    {
        OfflineServices.Start();
        CoreSessionPlayerPersistedData.Instance.Set(new WorbixSessionUser { userId = 1, username = "Juniper" });
        var stage = Start();
        stage.Invoke(() =>
        {
            SampleRound.Play();
            var game = SampleRound.Game();
            (game.round, game.rounds![1].player1Done) = (1, false);
            stage.GetInChildren<GameController>(includeInactive: true)!.OpenView(game, mode);
        }, 0.1f);
        return stage;
    }

    /// <summary>Traces the longest words of the board. After the last letter of each word, this calls <paramref name="end"/>.</summary>
    private static Component Playing(Action<BoardController> end, int words, params GameFeature[] widgets)
    {
        var stage = Start();
        ChooseWidgets(widgets);
        stage.Invoke(() =>
        {
            stage.GetInChildren<NewGameController>(includeInactive: true)!.PracticeModeClicked();
            stage.Run(Trace(stage, end, words));
        }, 0.1f);
        return stage;
    }

    /// <summary>
    /// Expects a round that is already open, with its list of possible words filled. If there are
    /// fewer words than asked for, it traces those there are. Five words take 1.5 + 5 * 0.42 = 3.6
    /// seconds.
    /// </summary>
    private static IEnumerator Trace(Component stage, Action<BoardController> end, int words)
    {
        yield return Wait.Seconds(1.5f);
        var board = stage.GetInChildren<BoardController>()!;
        foreach (var move in GameResultData.Instance!.listAllMoves.OrderByDescending(static move => move.Sequence.Count).Take(words).ToArray())
        {
            foreach (var tile in move.Sequence)
            {
                board.TrySelect(board.tileArray[tile]);
            }
            end(board);
            yield return Wait.Seconds(0.42f);
        }
    }

    private static void ChooseWidgets(params GameFeature[] widgets)
    {
        // Slots are set only for exactly two widgets. With none, they keep what they had.
        if (widgets is [var first, var second])
        {
            FilePersistantManager.SetWidgetSlot1($"{first}");
            FilePersistantManager.SetWidgetSlot2($"{second}");
        }
    }
}
