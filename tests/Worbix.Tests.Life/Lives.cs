namespace Worbix.Tests.Life;

/// <summary>Reads the seeds for a test from an environment variable.</summary>
internal static class Lives
{
    /// <param name="variable">The name of the variable. "3" means the seeds 1 to 3, "7,12" means these two.</param>
    /// <param name="few">How many seeds there are without the variable.</param>
    public static TheoryData<int> ReadSeeds(string variable, int few) => System.Environment.GetEnvironmentVariable(variable) is { } seeds && seeds.Contains(',')
        ? [.. seeds.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)]
        : [.. Enumerable.Range(1, System.Environment.GetEnvironmentVariable(variable) is { } count ? int.Parse(count) : few)];
}
