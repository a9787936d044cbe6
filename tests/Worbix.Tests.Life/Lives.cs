namespace Worbix.Tests.Life;

/// <summary>How many lives are lived.</summary>
internal static class Lives
{
    /// <param name="variable">Says how many, from seed 1 on; "7,12" means these.</param>
    /// <param name="few">Without it.</param>
    public static TheoryData<int> ReadSeeds(string variable, int few) => System.Environment.GetEnvironmentVariable(variable) is { } seeds && seeds.Contains(',')
        ? [.. seeds.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)]
        : [.. Enumerable.Range(1, System.Environment.GetEnvironmentVariable(variable) is { } count ? int.Parse(count) : few)];
}
