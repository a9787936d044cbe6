/*
 * Sets default settings before any test runs, because EncryptionTests reads
 * DeploymentSettings.Current.
 */
using System.Runtime.CompilerServices;

namespace Worbix.Wire.Tests;

internal static class Assembly
{
    [ModuleInitializer]
    internal static void LoadSettings() => DeploymentSettings.Current = new DeploymentSettings();
}
