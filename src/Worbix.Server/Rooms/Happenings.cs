/*
 * Works out the repetitions of configured events from arithmetic alone: nothing about a single
 * repetition is stored. The JSON files are read once, on construction, and each entry gives a
 * first start, an interval and a length. Between turns a period into repetition numbers, and both
 * public methods build on it. List describes the repetitions in a client's calendar period, while
 * FindRunning turns an id from such a description back into the times that RoomMatchmaking uses as
 * the state of a new room.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Worbix.Server.Players;
using Worbix.Wire.Rooms;

namespace Worbix.Server.Rooms;

/// <summary>Events that the server repeats at fixed intervals.</summary>
/// <param name="paths">JSON files, each with a list of happenings.</param>
/// <param name="clock">The server's clock.</param>
internal sealed class Happenings(IEnumerable<string> paths, TimeProvider clock)
{
    /// <summary>Clients request the events of a period. The period can't be longer than this, or begin further away from now.</summary>
    private const long LongestSearch = 60 * Clocks.Day;

    private readonly List<Happening> _happenings = [.. paths.SelectMany(static path => Json.Read<List<Happening>>(File.ReadAllText(path))!)];

    public HappeningsResponses List(long player, HappeningsRequests.ListHappeningsRequest request)
    {
        var now = clock.EpochTimestamp;
        var (start, length) = (request.SearchStartEpochSecondsClientTimeZone * 1000, request.SearchDurationSeconds * 1000);
        // The client sends its local time as if it were UTC, so the zone's offset is subtracted.
        // With an offset of +2 hours, a start at local midnight becomes 22:00 UTC of the day
        // before.
        var from = Math.Clamp(start - (long)Period.GetZone(request).TotalMilliseconds, now - LongestSearch, now + LongestSearch);
        // A negative length becomes zero, so the period never ends before it begins.
        var to = from + Math.Clamp(length, 0, LongestSearch);
        return new HappeningsResponses
        {
            instances = [.. _happenings.SelectMany(happening => happening.Between(from, to).Select(number => Describe(happening, number)))],
        };
    }

    /// <summary>Null when no happening with this id is running.</summary>
    public EventDictionaryState? FindRunning(string? instance)
    {
        // A period of no length selects what has started and not yet ended. Several repetitions
        // can overlap if they last longer than the interval, so the id still has to be compared. A
        // null id matches none.
        var now = clock.EpochTimestamp;
        return _happenings.SelectMany(happening => happening.Between(now, now)
            .Where(number => happening.GetInstance(number) == instance)
            .Select(number => new EventDictionaryState
            {
                StartedEventAtUtc = happening.GetStart(number),
                WillEndEventAtUtc = happening.GetEnd(number),
                WillFinishAtUtc = happening.GetEnd(number) + happening.TimeToClaim,
            })).FirstOrDefault();
    }

    /// <summary>
    /// The "until" values are relative to now, so they are negative once their moment has passed.
    /// Registration is open for the whole run, and claiming starts when the run ends.
    /// </summary>
    private ScheduledHappeningInstance Describe(Happening happening, long number)
    {
        var now = clock.EpochTimestamp;
        var (start, end) = (happening.GetStart(number), happening.GetEnd(number));
        return new ScheduledHappeningInstance
        {
            applicationId = 1,
            id = happening.GetInstance(number),
            happeningId = happening.Id,
            name = happening.Name,
            priority = happening.Priority,
            baseType = happening.BaseType,
            type = happening.Type,
            published = true,
            startTimeUtcEpochMs = start,
            currentTimeUtcEpochMs = now,
            msUntilAnnounce = start - now,
            msUntilRegistrationOpen = start - now,
            msUntilRegistrationClosed = end - now,
            msUntilStart = start - now,
            msDuration = end - start,
            msUntilRewardClaimStart = end - now,
            msRewardClaimDuration = happening.TimeToClaim,
            roomTemplateName = RoomMatchmaking.HappeningTemplate,
            resources = [.. (happening.Resources ?? []).Select(resource => new KeyValue(resource.Key, resource.Value))],
            customJson = happening.CustomJson?.ToString(Formatting.None),
        };
    }

    private sealed record Happening(
        long Id, string Name, string BaseType, string Type, DateTimeOffset FirstStart, int MinutesBetweenStarts, int Minutes, int MinutesToClaim,
        int Priority, Dictionary<string, string>? Resources, JObject? CustomJson)
    {
        public long TimeToClaim => MinutesToClaim * Clocks.Minute;

        private long Interval => MinutesBetweenStarts * Clocks.Minute;

        public string GetInstance(long number) => $"{Id}-{number}";

        public long GetStart(long number) => FirstStart.ToUnixTimeMilliseconds() + (number * Interval);

        public long GetEnd(long number) => GetStart(number) + (Minutes * Clocks.Minute);

        /// <summary>The event's repetitions are numbered. This returns the numbers of those that run between the two times.</summary>
        public IEnumerable<long> Between(long from, long to)
        {
            // Repetition n ends at GetEnd(0) + n * Interval, so this is the first one that ends at
            // or after "from". In minutes, with interval 60, length 90, first start 0 and the
            // period 200 to 200: (200 - 90) / 60 = 1.83 gives 2, which runs from 120 to 210.
            // Number 3 starts at 180 and is included too, but number 4 starts at 240 and ends the
            // loop. The interval must be positive for the starts to pass "to".
            var first = (long)Math.Ceiling((from - GetEnd(0)) / (double)Interval);
            for (var number = Math.Max(0, first); GetStart(number) <= to; number++)
            {
                yield return number;
            }
        }
    }
}
