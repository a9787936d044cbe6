namespace Worbix.Account;

/// <summary>The server stores a ranking only when it changes. This class calculates the ranking of each of the last days.</summary>
internal static class RankingHistory
{
    public const int DayCount = 15;

    /// <summary>Returns one ranking for each day, newest day first. A day without an entry gets the ranking of the last entry before it.</summary>
    /// <param name="history">In any order; not empty.</param>
    public static List<UserRankingEntry> Daily(IEnumerable<UserRankingEntry> history, DateTime now)
    {
        var entries = history.OrderByDescending(static entry => entry.timestamp).ToArray();
        var days = new List<UserRankingEntry>(DayCount);
        Fill(days, entries[0].ranking, now, (now.Date - DateOf(entries[0]).Date).Days);
        for (var i = 0; i < entries.Length && days.Count < DayCount; i++)
        {
            days.Add(entries[i]);
            if (i + 1 < entries.Length)
            {
                var older = DateOf(entries[i + 1]);
                var between = (DateOf(entries[i]).Date - older.Date).Days - 1;
                Fill(days, entries[i + 1].ranking, older.AddDays(between), between);
            }
        }
        Fill(days, entries[^1].ranking, DateOf(entries[^1]).AddDays(-1), DayCount);
        return days;
    }

    public static DateTime DateOf(UserRankingEntry entry) => CommonHelper.FromUnixTime(entry.timestamp);

    private static void Fill(List<UserRankingEntry> days, long ranking, DateTime latest, int count)
    {
        for (var i = 0; i < count && days.Count < DayCount; i++)
        {
            days.Add(new UserRankingEntry { ranking = ranking, timestamp = CommonHelper.ToUnixTime(latest.AddDays(-i)) });
        }
    }
}
