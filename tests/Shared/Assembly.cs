using System.Runtime.CompilerServices;

// One engine runs at a time in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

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
