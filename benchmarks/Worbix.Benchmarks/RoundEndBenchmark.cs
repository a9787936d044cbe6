/*
 * Plays three whole rounds in the real main scene and prints the slowest frame of each stage,
 * since a single long frame is what a player notices. Run builds the host once, and Play leads it
 * from the opening of a round to the list of words and back. Each step goes through Frame, which
 * times one action together with the frame that follows it. The stages depend on each other and
 * have to stay in this order.
 */
using System.Diagnostics;
using SkiaSharp;
using Worbix.Engine;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Benchmarks;

/// <summary>
/// The heaviest moments of a round: it opens, every word of the board is found, the time runs out, and all words are listed and
/// scrolled through. Frames are drawn by the processor at 540 × 960.
/// </summary>
internal static class RoundEndBenchmark
{
    private static readonly SKSurface Surface = SKSurface.Create(new SKImageInfo(540, 960));
    private static readonly Stopwatch Time = new();

    public static void Run()
    {
        using var host = new HeadlessHost();
        host.Scenes.Register("Main", MainScene.Build);
        host.Scenes.Load("Main");
        Advance(host, 1);
        // The rounds are reported one by one, so the cost of code that runs for the first time
        // shows up in round 1 and can be told from the rest.
        for (var round = 1; round <= 3; round++)
        {
            Console.WriteLine($"Round {round}");
            Play(host);
        }
    }

    private static void Play(HeadlessHost host)
    {
        // Arguments are evaluated from left to right, so the click comes first and the 180 frames
        // of three seconds follow. The same holds for the other reports with two parts.
        Report("The round opens", Math.Max(Frame(host, host.Scenes.Find<NewGameController>()!.PracticeModeClicked), Advance(host, 3)));
        var game = host.Scenes.Find<GameController>()!;
        var board = host.Scenes.Find<BoardController>()!;
        var result = GameResultData.Instance!;

        // Max is what drives the play: it runs one frame per move, with all the word's tiles and
        // the release in it. The copy keeps the loop intact if the list changes meanwhile.
        Report("Every word is found", result.listAllMoves.ToArray().Max(move => Frame(host, () =>
        {
            foreach (var tile in move.Sequence)
            {
                game.SetCurrentlyPressedTile(board.tileArray[tile]);
            }
            game.TouchEnded();
        })));
        Report("The time is up", Math.Max(Frame(host, game.EndGame), Advance(host, 8)));
        Report($"{result.listMoves.Count} words are shown", Math.Max(Frame(host, host.Scenes.Find<GameOverController>()!.Close), Advance(host, 1)));

        var list = host.Scenes.Find<StatsTableViewController>()!.tableView.Scroll;
        Report("All words are listed", Frame(host, host.Scenes.Find<StatsController>()!.SelectAllWords));
        // From 1 at step 0 down to 0 at step 199, in 200 frames.
        Report("The list is scrolled through", Enumerable.Range(0, 200).Max(step =>
            Frame(host, () => list.NormalisedPosition = new(0, 1 - step / 199f))));
        // Leaves the list again, so that the next round can begin from the screen before it.
        host.Scenes.Find<Worbix.Ui.ViewNavigationManager>()!.Pop();
        Advance(host, 1);
    }

    /// <summary>
    /// Runs 60 frames for each second and returns the slowest. The time must be enough for at least
    /// one frame, because Max throws on an empty sequence.
    /// </summary>
    private static double Advance(HeadlessHost host, float seconds) =>
        Enumerable.Range(0, (int)(seconds * 60)).Max(_ => Frame(host));

    /// <summary>In milliseconds.</summary>
    private static double Frame(HeadlessHost host, Action? happening = null)
    {
        Time.Restart();
        happening?.Invoke();
        host.Frame();
        if (host.Renderer.NeedsDrawing)
        {
            host.Renderer.Draw(Surface.Canvas);
        }
        else
        {
            // Spare work is done only in frames without drawing, and its time counts too.
            host.Renderer.UseSpareTime();
        }
        return Time.Elapsed.TotalMilliseconds;
    }

    private static void Report(string what, double slowest) => Console.WriteLine($"  {what}: slowest frame {slowest:0.0} ms");
}
