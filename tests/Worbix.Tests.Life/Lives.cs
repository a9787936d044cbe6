namespace Worbix.Tests.Life;

/// <summary>Chooses the random seeds for the tests in which a simulated player lives through some time.</summary>
internal static class Lives
{
    /// <param name="variable">An environment variable. If its value is "3", the seeds are 1, 2 and 3. If it is "7,12", they are 7 and 12.</param>
    /// <param name="few">How many seeds there are if the variable isn't set.</param>
    public static TheoryData<int> ReadSeeds(string variable, int few) => System.Environment.GetEnvironmentVariable(variable) is { } seeds && seeds.Contains(',')
        ? [.. seeds.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)]
        : [.. Enumerable.Range(1, System.Environment.GetEnvironmentVariable(variable) is { } count ? int.Parse(count) : few)];
}
