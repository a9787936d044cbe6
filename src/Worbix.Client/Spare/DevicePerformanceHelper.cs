namespace Worbix.Client;

/// <summary>Finds out whether a phone is fast, from the name of its graphics chip.</summary>
public static class DevicePerformanceHelper
{
    private static readonly string[] HighPerformanceGPUList =
    [
        "Adreno 22", "Adreno 3", "Adreno 4", "Mali 3", "Mali 4", "Mali-T",
        "PowerVR SGX 554", "PowerVR SGX 544", "PowerVR SGX 545", "PowerVR G",
        "Adreno 5", "Tegra 3", "Tegra 4", "Tegra K1", "Tegra X",
    ];

    public static bool IsHighPerformanceDevice()
    {
        Debug.Log($"GPU: {App.GraphicsCard.ToLowerInvariant()}");
        return Array.Exists(HighPerformanceGPUList, static chip => App.GraphicsCard.StartsWith(chip, StringComparison.OrdinalIgnoreCase));
    }
}
