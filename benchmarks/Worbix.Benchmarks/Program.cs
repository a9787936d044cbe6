using BenchmarkDotNet.Running;
using Worbix.Benchmarks;

if (args is ["start"])
{
    StartBenchmark.Run();
}
else
{
    BenchmarkSwitcher.FromAssembly(typeof(SolverBenchmarks).Assembly).Run(args);
}
