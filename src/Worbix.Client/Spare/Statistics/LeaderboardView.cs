/*
 * Presents the server's leaderboard answers as program types, and makes callers check a
 * leaderboard before they read it. LeaderboardView converts the player's entry and the
 * neighbouring lists when it is created. Its data getters go through Read, which throws until both
 * IsOnline and DoesExist have been called, and also if either of them is false. The entry, list
 * and user types copy wire objects, and the other records carry identifiers, grouped results and
 * request parameters.
 */
using System.Globalization;

namespace Worbix.Client;

/// <summary>A leaderboard, and one player's place in it. Call <see cref="IsOnline"/> and <see cref="DoesExist"/> before reading the data.</summary>
public sealed class LeaderboardView(LeaderboardInfo? info, LeaderboardPositionResponse? position, bool online, bool exists, bool changed)
{
    /// <summary>
    /// A null position gives a null entry here and empty lists below, so creating a view without
    /// data doesn't throw.
    /// </summary>
    private readonly LeaderboardEntry? _entry = position?.entry is { } entry ? new LeaderboardEntry(entry) : null;
    private readonly LeaderboardEntryList _topEntries = new(position?.topList);
    private readonly LeaderboardEntryList _aboveEntries = new(position?.aboveEntries);
    private readonly LeaderboardEntryList _belowEntries = new(position?.belowEntries);
    /// <summary>
    /// Records that the caller has asked, not what the answer was. Read looks at the answer
    /// separately.
    /// </summary>
    private bool _isOnlineChecked;
    private bool _isExistenceChecked;

    /// <summary>
    /// Meant for a leaderboard without data to show: with either flag false, the data getters throw
    /// even after both checks.
    /// </summary>
    public LeaderboardView(bool online, bool exists)
        : this(null, null, online, exists, changed: false)
    {
    }

    public bool IsOnline()
    {
        _isOnlineChecked = true;
        return online;
    }

    public bool DoesExist()
    {
        _isExistenceChecked = true;
        return exists;
    }

    /// <summary>True if the last update has changed the player's place.</summary>
    public bool IsChanged() => changed;

    /// <summary>Returns the player's own entry, or null if the player isn't in the leaderboard.</summary>
    public LeaderboardEntry? GetEntry() => Read(_entry);

    public LeaderboardEntryList GetTopEntries() => Read(_topEntries);

    public LeaderboardEntryList GetAboveEntries() => Read(_aboveEntries);

    public LeaderboardEntryList GetBelowEntries() => Read(_belowEntries);

    public LeaderboardInfo? GetLeaderboardInfo() => Read(info);

    /// <summary>
    /// Without an own entry this returns false and needs no checks. Otherwise GetTopEntries demands
    /// them and can throw.
    /// </summary>
    public bool IsInTopList() => _entry != null && GetTopEntries().Exists(entry => entry.Owner == _entry.Owner);

    /// <summary>
    /// The order decides which message the caller gets: a forgotten check is reported first, even
    /// for an offline leaderboard, then offline, then missing. A null member passes through as
    /// null.
    /// </summary>
    private T Read<T>(T member) =>
        !_isOnlineChecked || !_isExistenceChecked
            ? throw new InvalidOperationException("you need to check IsOnline() and DoesExist() before you can get the LeaderboardPosition")
            : !online ? throw new InvalidOperationException("leaderboard offline")
            : !exists ? throw new InvalidOperationException("leaderboard does not exist")
            : member;
}

/// <summary>
/// Record equality compares ValueMetadata by reference, so two entries with separate dictionaries
/// differ even if their contents match. IsInTopList compares just the owners.
/// </summary>
public sealed record LeaderboardEntry(
    StatisticOwner Owner, long Rank, int Value, Dictionary<string, string?> ValueMetadata, DateTime Timestamp, LeaderboardUser? LeaderboardUser)
{
    /// <summary>
    /// The timestamp counts milliseconds from the Unix epoch in UTC and is converted to local time:
    /// 1500 becomes one and a half seconds after the epoch, in the local zone. Missing metadata
    /// becomes an empty dictionary, but a missing user stays null.
    /// </summary>
    public LeaderboardEntry(LeaderboardEntryResponse entry)
        : this(
            new StatisticOwner(entry.ownerType!, entry.ownerId!), entry.rank, entry.value, Worbix.Wire.Utils.ToDictionary(entry.metadata) ?? [],
            DateTime.UnixEpoch.AddMilliseconds(entry.timestamp).ToLocalTime(), entry.ownerAsUser is { } user ? new LeaderboardUser(user) : null)
    {
    }
}

public sealed class LeaderboardEntryList : List<LeaderboardEntry>
{
    public LeaderboardEntryList(IEnumerable<LeaderboardEntry> entries)
        : base(entries)
    {
    }

    /// <summary>
    /// A null list from the server becomes an empty list, so the getters of LeaderboardView needn't
    /// handle null.
    /// </summary>
    internal LeaderboardEntryList(List<LeaderboardEntryResponse>? entries)
        : base(entries?.Select(static entry => new LeaderboardEntry(entry)) ?? [])
    {
    }

    /// <summary>
    /// Sends no request: it copies the first entries already loaded into a new list. With 10
    /// entries, a limit of 3 gives three, 20 gives all ten, and 0 or less gives none.
    /// </summary>
    public LeaderboardEntryList RequestRange(int limit) => new(this.Take(limit));
}

public sealed record LeaderboardUser(
    long UserId, string? Username, string? UsernameDigitTag, string? UsernameForTag, int AvatarId, string? AvatarUrl,
    string? PublicClientReadWriteState, string? PublicClientReadState)
{
    public LeaderboardUser(Worbix.Wire.LeaderboardUser user)
        : this(
            user.userId, user.username, user.usernameDigitTag, user.usernameForTag, user.avatarId, user.avatarUrl,
            user.publicClientReadWriteState, user.publicClientReadState)
    {
    }
}

public sealed record LeaderboardId(string String)
{
    public static LeaderboardId Create(string text) => new(text);
}

public sealed record LeaderboardResponse(
    List<LeaderboardView> Daily, List<LeaderboardView> Weekly, List<LeaderboardView> Monthly, List<LeaderboardView> AllTime);

/// <summary>The leaderboards to request, and the number of their entries.</summary>
public sealed record GetLeaderboardsParameters(
    IEnumerable<StatisticName> StatisticNames, string OwnerId, string OwnerType, StatisticAggregationPeriod Retention,
    int AboveEntriesLimit, int BelowEntriesLimit, int TopEntriesLimit)
{
    public static GetLeaderboardsParameters Create(
        IEnumerable<StatisticName> statisticNames, string ownerId, string ownerType, StatisticAggregationPeriod retention,
        int aboveEntriesLimit, int belowEntriesLimit, int topEntriesLimit) =>
        new(statisticNames, ownerId, ownerType, retention, aboveEntriesLimit, belowEntriesLimit, topEntriesLimit);

    /// <summary>
    /// The invariant culture keeps the owner's identifier the same in every locale: user 42 becomes
    /// the owner "42" of type "user".
    /// </summary>
    public static GetLeaderboardsParameters CreateForUser(
        long userId, IEnumerable<StatisticName> statisticNames, StatisticAggregationPeriod retention,
        int aboveEntriesLimit, int belowEntriesLimit, int topEntriesLimit) =>
        Create(
            statisticNames, userId.ToString(CultureInfo.InvariantCulture), "user", retention, aboveEntriesLimit, belowEntriesLimit, topEntriesLimit);
}
