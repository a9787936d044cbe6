/*
 * Merges two entries of a statistic into one by the rule of its aggregate type. GetImpl maps the
 * enumeration to a shared instance, whose function Aggregate then calls. Add, Set, Avg and Streak
 * build a new entry through Join, while Max and Min return one of the two given entries. Streak
 * records its state in the metadata, so that merged entries can be merged again.
 */
using System.Globalization;

namespace Worbix.Client;

public enum StatisticAggregateType
{
    Add,

    /// <summary>The newest value replaces the older values.</summary>
    Set,

    Max,
    Min,
    Avg,

    /// <summary>Values are added. A value of 0 sets the sum to 0.</summary>
    Streak,
}

/// <summary>Combines an older and a newer value of a statistic.</summary>
public sealed class StatisticAggregateTypeImpl
{
    /// <summary>
    /// The function reads the field Add only when it is called, after the field has been assigned.
    /// The sum carries no metadata.
    /// </summary>
    public static readonly StatisticAggregateTypeImpl Add = new(static (e1, e2) => Join(e1, e2, Add!, e1.Value + e2.Value, null));

    public static readonly StatisticAggregateTypeImpl Set = new(static (e1, e2) =>
    {
        // On equal times e1 wins. The name is taken from the same entry as the value, where Join
        // alone would use that of e1.
        var latest = e2.LastUpdate > e1.LastUpdate ? e2 : e1;
        var joined = Join(e1, e2, Set!, latest.Value, latest.Metadata);
        joined.Name = latest.Name;
        return joined;
    });

    /// <summary>
    /// On a tie, Max and Min both return e1. The result is the input object itself, so changing it
    /// changes that input.
    /// </summary>
    public static readonly StatisticAggregateTypeImpl Max = new(static (e1, e2) => e1.Value < e2.Value ? e2 : e1);
    public static readonly StatisticAggregateTypeImpl Min = new(static (e1, e2) => e2.Value < e1.Value ? e2 : e1);

    public static readonly StatisticAggregateTypeImpl Avg = new(static (e1, e2) =>
    {
        // Each value is weighted by its updates: 10 with 1 update and 20 with 3 give 70 / 4 =
        // 17.5, rounded to 18. Math.Round takes halves to the even neighbour, so 16.5 gives 16.
        // Without updates the result is 0, which avoids dividing by zero.
        var (sum, count) = ((double)e1.Value * e1.Updates + (double)e2.Value * e2.Updates, e1.Updates + e2.Updates);
        return Join(e1, e2, Avg!, count == 0 ? 0 : (int)Math.Round(sum / count), null);
    });

    public static readonly StatisticAggregateTypeImpl Streak = new(JoinStreaks);

    /// <summary>
    /// Marks a value that already contains a reset, so that it replaces an earlier sum instead of
    /// being added to it.
    /// </summary>
    private const string ResetKey = "r";

    private const string LongestKey = "max";

    private readonly Func<StatisticEntry, StatisticEntry, StatisticEntry> _aggregate;

    private StatisticAggregateTypeImpl(Func<StatisticEntry, StatisticEntry, StatisticEntry> aggregate) => _aggregate = aggregate;

    public static StatisticAggregateTypeImpl GetImpl(StatisticAggregateType type) => type switch
    {
        StatisticAggregateType.Add => Add,
        StatisticAggregateType.Set => Set,
        StatisticAggregateType.Max => Max,
        StatisticAggregateType.Min => Min,
        StatisticAggregateType.Avg => Avg,
        StatisticAggregateType.Streak => Streak,
        _ => throw new ArgumentOutOfRangeException(nameof(type), $"could not find implementation for {type}"),
    };

    public static DateTime MaxDateTime(DateTime t1, DateTime t2) => t2 > t1 ? t2 : t1;

    public StatisticEntry Aggregate(StatisticEntry e1, StatisticEntry e2) => _aggregate(e1, e2);

    private static StatisticEntry JoinStreaks(StatisticEntry e1, StatisticEntry e2)
    {
        // With equal times the order of the two is unknown, so a zero on either side counts as the
        // later one.
        var isAtOnce = e1.LastUpdate == e2.LastUpdate;
        // The first match wins. Merging 0 and a later 3 gives 3 with the reset mark; merging an
        // earlier 5 with that result then gives 3, not 8. Without zeros or marks, 5 and 3 give 8.
        var (value, isReset) = (e1.Value, e2.Value) switch
        {
            (_, 0) => (0, true),
            (0, _) when isAtOnce => (0, true),
            _ when IsReset(e2) => (e2.Value, true),
            _ => (e1.Value + e2.Value, e1.Value == 0 || IsReset(e1)),
        };
        var longest = Math.Max(value, Math.Max(GetLongest(e1), GetLongest(e2)));
        var metadata = new Dictionary<string, string?> { [LongestKey] = longest.ToString(CultureInfo.InvariantCulture) };
        if (isReset)
        {
            metadata[ResetKey] = "1";
        }
        return Join(e1, e2, Streak, value, metadata);
    }

    private static bool IsReset(StatisticEntry entry) => entry.Metadata?.GetValueOrDefault(ResetKey) == "1";

    /// <summary>
    /// A missing record counts as int.MinValue, so it can't win in Math.Max. Text that isn't a
    /// number makes int.Parse throw.
    /// </summary>
    private static int GetLongest(StatisticEntry entry) =>
        entry.Metadata?.GetValueOrDefault(LongestKey) is { } longest ? int.Parse(longest, CultureInfo.InvariantCulture) : int.MinValue;

    /// <summary>
    /// Leaves both inputs unchanged. The metadata isn't copied, so a result of Set shares its
    /// dictionary with the newer entry.
    /// </summary>
    private static StatisticEntry Join(
        StatisticEntry e1, StatisticEntry e2, StatisticAggregateTypeImpl type, int value, Dictionary<string, string?>? metadata) => new()
    {
        Name = e1.Name,
        AggregateTypeImpl = type,
        Value = value,
        LastUpdate = MaxDateTime(e1.LastUpdate, e2.LastUpdate),
        Updates = e1.Updates + e2.Updates,
        Metadata = metadata,
    };
}
