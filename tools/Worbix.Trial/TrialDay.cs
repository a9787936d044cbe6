using System.Diagnostics;
using System.Globalization;

namespace Worbix.Trial;

/// <summary>
/// A computer's clock that begins each test on the same day. Otherwise, a test could pass in a campaign's first week and fail in its last week. The
/// variable WORBIX_TEST_DAY sets another day.
/// </summary>
public sealed class TrialDay : TimeProvider
{
    private static readonly DateTimeOffset Start = DateTimeOffset.Parse(
        global::System.Environment.GetEnvironmentVariable("WORBIX_TEST_DAY") ?? "2035-12-05", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);

    private readonly Stopwatch _since = Stopwatch.StartNew();

    public override DateTimeOffset GetUtcNow() => Start.AddHours(10) + _since.Elapsed;
}
