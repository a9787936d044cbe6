using Worbix.Server.Players;

namespace Worbix.Server.Spare;

/// <summary>Ranks the players by a statistic, such as the number of words that they have found.</summary>
internal sealed class Leaderboard(string name, Period period, PlayerRecords players, List<(long Owner, long Value, long Time)> places)
{
    /// <summary>Separates the parts of a leaderboard's id. The last part is the kind of period, such as "weekly".</summary>
    public const char IdSeparator = '/';

    /// <summary>Returns the owner's place, the given numbers of places above and below it, and the first places.</summary>
    public StatisticLeaderboard Show(long owner, int top, int above, int below)
    {
        var place = places.FindIndex(entry => entry.Owner == owner);
        return new StatisticLeaderboard
        {
            online = true,
            exists = true,
            leaderboardInfo = new LeaderboardInfo
            {
                name = name,
                fullLeaderboardId = $"{name}{IdSeparator}{period.Retention}",
                startTimeUtc = period.From,
                endTimeUtc = period.To,
                retention = period.Retention,
                size = places.Count,
            },
            position = new LeaderboardPositionResponse
            {
                entry = place < 0 ? null : Read(place, place + 1L)[0],
                aboveEntries = place < 0 ? [] : Read(place - (long)above, place),
                belowEntries = place < 0 ? [] : Read(place + 1, place + 1L + below),
                topList = Read(0, top),
            },
        };
    }

    private List<LeaderboardEntryResponse> Read(long start, long end)
    {
        var rows = places.Index().Take((int)Math.Clamp(start, 0, places.Count)..(int)Math.Clamp(end, 0, places.Count)).ToList();
        var users = players.Read(rows.Select(row => row.Item.Owner)).ToDictionary(user => user.userId);
        return rows.ConvertAll(row => new LeaderboardEntryResponse
        {
            ownerType = "user",
            ownerId = $"{row.Item.Owner}",
            value = (int)Math.Clamp(row.Item.Value, int.MinValue, int.MaxValue),
            rank = row.Index + 1,
            timestamp = row.Item.Time,
            ownerAsUser = Describe(users[row.Item.Owner]),
        });
    }

    private static LeaderboardUser Describe(User user) => new()
    {
        userId = user.userId,
        username = user.username,
        usernameForTag = user.userNameForTag,
        usernameDigitTag = user.userNameDigitTag,
        avatarId = user.avatarId,
        publicClientReadWriteState = user.publicClientReadWriteState,
    };
}
