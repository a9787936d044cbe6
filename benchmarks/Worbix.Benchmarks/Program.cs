using BenchmarkDotNet.Running;
using Worbix.Benchmarks;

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
        BenchmarkSwitcher.FromAssembly(typeof(SolverBenchmarks).Assembly).Run(args);
        break;
}
