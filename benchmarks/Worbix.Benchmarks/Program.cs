using BenchmarkDotNet.Running;
using Worbix.Benchmarks;
using Worbix.Wire;

DeploymentSettings.Current = new DeploymentSettings();
switch (args)
{
    case ["start"]:
        StartBenchmark.Run();
        break;
    case ["round-end"]:
        RoundEndBenchmark.Run();
        break;
    case ["server", .. var serverArgs]:
        await ServerBenchmarks.RunAsync(serverArgs);
        break;
    default:
        // The benchmarks run inside this process, because a separate one would lack the desktop program's runtime.
        BenchmarkSwitcher.FromAssembly(typeof(SolverBenchmarks).Assembly).Run([.. args, "--inProcess"]);
        break;
}
