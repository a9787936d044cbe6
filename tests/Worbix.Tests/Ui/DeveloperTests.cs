/*
 * Tests the tools for developers: the console window, the options with fixed steps, and the
 * scanner that tries board seeds. Log lines are the link between them, as the console displays
 * them and the scanner reports through them. New lines take effect in a frame, so the tests run
 * one before they look.
 */
using Worbix.Developer;

namespace Worbix.Tests.Ui;

public sealed class DeveloperTests : GameTest
{
    [Fact]
    public void The_console_keeps_the_newest_lines_of_all_threads_and_opens_when_something_breaks()
    {
        var console = ConsoleWindow.Instance!;
        console.SetLogSize(3);
        Host.Frame();
        Assert.True(console.Minimized);

        // The message comes from another thread and counts as two lines. With "three" and "four"
        // that makes four, so "one" drops out of a log of three.
        Host.WaitFor(Task.Run(() => Log.Warning("one\ntwo")));
        Log.Info("three");
        Log.Info("four");
        Host.Frame();
        // A warning is remembered in State but doesn't open the window. An exception does, as the
        // end of the test shows.
        Assert.Equal((true, LogLevel.Warning), (console.Minimized, console.State));
        console.ShowConsoleWindow(true);
        Host.Frame();
        Assert.Equal(["two", "three", "four"], Shown());
        Host.Advance(1);
        Assert.Contains("60.00 FPS", console.Object.GetAllInChildren<PlainLabel>().Select(label => label.Text));

        console.ShowConsoleWindow(false);
        // Closing the window also forgets the warning.
        Assert.Equal(LogLevel.Info, console.State);
        Guard.Run(0, static _ => throw new InvalidOperationException("Broken"));
        Host.Frame();
        Assert.False(console.Minimized);

        IEnumerable<string> Shown() => console.GetInChildren<TableView>()!.Object.GetAllInChildren<PlainLabel>().Select(label => label.Text);
    }

    [Fact]
    public void Options_step_through_their_values_and_stop_at_the_ends()
    {
        var options = DeveloperOptions.Current;
        options.OverrideLevel--;
        // A step down from the lowest value changes nothing, so the two steps up start at 0 and
        // end at 6.
        Assert.Equal(0, options.OverrideLevel);
        options.OverrideLevel++;
        options.OverrideLevel++;
        Assert.Equal(6, options.OverrideLevel);
        Assert.Equal(6, Preferences.GetInt("developmentLevelOverride"));
        options.GameTimeInSeconds--;
        Assert.Equal(30, Preferences.GetInt("developmentGameTime"));
    }

    [Fact]
    public void Every_board_seed_is_tried_until_somebody_stops_it()
    {
        var lines = new List<string>();
        Log.Written += (_, line) => lines.Add(line);
        var scanner = new RandomSeedScanner();
        Host.Scenes.Active.Add(scanner.Object);
        scanner.Toggle();
        Host.Frame();
        scanner.Toggle();
        Host.Frame();
        // The log covers both frames, the one before the second Toggle and the one after it. A
        // scan that ignored the stop could add further lines.
        Assert.Equal(2, lines.Count);
        Assert.All(lines, line => Assert.Matches(@"^BOARD-TEST: The seed \d+ for the Language English has generated (only )?\d+ words", line));
    }
}
