using System.Runtime.CompilerServices;

// Only one engine can run in a process, so the tests run one after another.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Worbix.Tests;

internal static class Assembly
{
    [ModuleInitializer]
    internal static void Begin()
    {
        Wire.Utils.ComputerClock = Wire.Utils.Clock = new TrialDay();
        DeploymentSettings.Current = new DeploymentSettings();
    }
}
