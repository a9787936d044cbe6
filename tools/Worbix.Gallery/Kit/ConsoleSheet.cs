/*
 * Shows the console window over an empty screen, once with log lines and once with its second tab.
 * Both methods pass Open an action that runs after the window has been shown.
 */
using Worbix.Developer;

namespace Worbix.Gallery;

/// <summary>The developer's console, with its log and its commands.</summary>
internal static class ConsoleSheet
{
    [Gallery("Console")]
    public static Component Lines() => Open(static console =>
    {
        Log.Info("The board has 214 words");
        Log.Warning("There is no asset 'Localization/Klingon'.");
        Log.Info("Round over after 120 seconds: 820 points, 14 words, the longest one PLAITED, and a line that is too long for the window");
        Log.Error("System.InvalidOperationException: Forced Test Exception\n   at Worbix.Ui.DeveloperOptions.ForceException()");
    });

    /// <summary>
    /// Tab indices start at 0, so 1 selects the second tab.
    /// </summary>
    [Gallery("Console options")]
    public static Component Options() => Open(static console => console.GetInChildren<Tabs>(includeInactive: true)!.Select(1));

    private static Backdrop Open(Action<ConsoleWindow> fill)
    {
        var screen = Screen();
        // Showing and filling are deferred so that Open can return the screen first;
        // ConsoleWindow.Instance must exist when this runs.
        screen.Invoke(() =>
        {
            ConsoleWindow.Instance!.ShowConsoleWindow(true);
            fill(ConsoleWindow.Instance);
        }, 0);
        return screen;
    }
}
