using System.Diagnostics;

namespace Worbix.Benchmarks;

/// <summary>
/// Measures the time from the start of the process to the first picture, for the game as players get it and for a bare window of the same size. Also
/// measures the processor time of an idle game. Needs a desktop, and a player who has logged in before: the login screen is never idle, because its
/// tiles move.
/// </summary>
internal static class StartBenchmark
{
    private const int Rounds = 11;

    /// <summary>After this time, .NET has compiled the busiest code, also that of the first request for news.</summary>
    private static readonly TimeSpan Settling = TimeSpan.FromSeconds(75);

    /// <summary>Ends before the second request for news. There is one a minute, which takes about 0.3 s of processor time at first.</summary>
    private static readonly TimeSpan Idling = TimeSpan.FromSeconds(30);

    public static void Run()
    {
        var (bareWindow, worbix) = (Publish("benchmarks/Worbix.BareWindow", "Worbix.BareWindow"), Publish("src/Worbix.Desktop", "Worbix"));
        var (bare, game) = (new double[Rounds], new double[Rounds]);
        for (var round = 0; round < Rounds; round++)
        {
            bare[round] = Start(bareWindow);
            game[round] = Start(worbix);
        }
        Console.WriteLine($"Bare window: first picture after {Median(bare):0} ms");
        Console.WriteLine($"Game:        first picture after {Median(game):0} ms, {Median(game) / Median(bare):0.00} times as long");

        var load = 0.0;
        Start(worbix, process => load = IdleLoad(process));
        Console.WriteLine($"Untouched, the game takes {load:0.0 %} of one core");
    }

    /// <returns>The path of the program.</returns>
    private static string Publish(string project, string program)
    {
        var root = Path.GetFullPath("../../../../..", AppContext.BaseDirectory);
        var folder = Path.Combine(root, "artifacts/start", Path.GetFileName(project));
        if (Directory.Exists(folder))
        {
            // Published twice into the same folder, the bare window loses its native libraries.
            Directory.Delete(folder, recursive: true);
        }
        using var publish = Process.Start("dotnet", ["publish", Path.Combine(root, project), "--use-current-runtime", "-o", folder, "-v", "quiet"]);
        publish.WaitForExit();
        return Directory.GetFiles(folder, OperatingSystem.IsWindows() ? $"{program}.exe" : program, SearchOption.AllDirectories).Single();
    }

    private static double Start(string program, Action<Process>? then = null)
    {
        var start = new ProcessStartInfo(program) { RedirectStandardError = true };
        var time = Stopwatch.StartNew();
        using var process = Process.Start(start)!;
        while (process.StandardError.ReadLine() is var line && line?.StartsWith("First picture", StringComparison.Ordinal) != true)
        {
            if (line is null)
            {
                throw new InvalidOperationException($"{program} ended without a picture. It needs a desktop to show one on.");
            }
        }
        var taken = time.Elapsed.TotalMilliseconds;
        then?.Invoke(process);
        process.Kill();
        process.WaitForExit();
        return taken;
    }

    private static double IdleLoad(Process process)
    {
        Thread.Sleep(Settling);
        process.Refresh();
        var before = process.TotalProcessorTime;
        Thread.Sleep(Idling);
        process.Refresh();
        return (process.TotalProcessorTime - before) / Idling;
    }

    private static double Median(double[] values) => values.Order().ElementAt(values.Length / 2);
}
