/*
 * Puts both static clocks on one TrialDay before the tests run.
 */
using System.Runtime.CompilerServices;
using Worbix.Trial;

namespace Worbix.Server.Tests;

internal static class Assembly
{
    [ModuleInitializer]
    internal static void Begin() => Utils.ComputerClock = Utils.Clock = new TrialDay();
}
