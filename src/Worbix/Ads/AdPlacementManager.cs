/*
 * Keeps each placement within a daily cap and a least gap between advertisements, with one JSON
 * counter per placement in the device's preferences. IsAdPlacementCapped relies on GetPause, which
 * sets the server's limits against the stored counter. Asking changes nothing, so a caller that
 * goes on to show an advertisement must also call IncreaseCount, which writes the counter back.
 * Counters aren't cached here: each question reads the preferences again.
 */
using Newtonsoft.Json;
using Worbix.Wire;

namespace Worbix.Ads;

/// <summary>Counts the advertisements of each placement, and decides whether it may show another one.</summary>
public sealed class AdPlacementManager(AdsPlacements placements, TimeProvider? clock = null)
{
    private readonly TimeProvider _clock = clock ?? WallClock.Source;

    /// <summary>Whether the placement must show no advertisement now. Throws if the settings don't list the placement.</summary>
    public bool IsAdPlacementCapped(string placementId, PlacementType placementType) => GetPause(placementId, placementType) != TimeSpan.Zero;

    /// <summary>How long the placement must show no advertisement.</summary>
    public TimeSpan GetPause(string placementId, PlacementType placementType)
    {
        var info = GetAdPlacementInfo(placementId, placementType);
        // No pause applies if the limits are switched off, if nothing was counted yet, or if the
        // last advertisement was on an earlier UTC day.
        if (!info.Enabled || !GetExistingCounter(placementId, placementType, out var counter) || HasPassedADayOrMore(counter.LastDisplay))
        {
            return TimeSpan.Zero;
        }
        // The counter starts afresh at midnight UTC, so no pause lasts longer than this. At 23:50
        // it is ten minutes.
        var untilMidnight = TimeSpan.FromDays(1) - _clock.GetUtcNow().UtcDateTime.TimeOfDay;
        // With a pacing of 30 minutes and an advertisement at 12:00, this gives 20 minutes at
        // 12:10. At 12:40 it is negative, and the result below becomes zero.
        var pause = counter.LastDisplay.AddMinutes(info.PacingMinutes) - _clock.GetUtcNow();
        return counter.DisplayCount >= info.DailyCap || pause > untilMidnight ? untilMidnight
            : pause > TimeSpan.Zero ? pause : TimeSpan.Zero;
    }

    /// <summary>Counts an advertisement that is about to be shown.</summary>
    public void IncreaseCount(string placementId, PlacementType placementType)
    {
        // The result can be ignored: a placement without a counter gets one with count 0 and the
        // present time, which Increase turns into 1.
        GetExistingCounter(placementId, placementType, out var counter);
        SaveCounter(placementId, placementType, HasPassedADayOrMore(counter.LastDisplay) ? counter.ToNewCount(Now()) : counter.Increase(Now()));
    }

    public AdPlacementInfo GetAdPlacementInfo(string placementId, PlacementType placementType)
    {
        if (string.IsNullOrEmpty(placementId))
        {
            throw new ArgumentException($"placementId is null or empty, a right id must be provided in Placement Type = {placementType}");
        }
        // Ids must match exactly, including case. A type without a list acts like an empty one and
        // ends in the same exception.
        return placements.GetPlacements(placementType).FirstOrDefault(placement => placement.Id == placementId)
            ?? throw new KeyNotFoundException($"There is no placementInfo with the given id = {placementId}");
    }

    /// <returns>False, with a new counter, if the placement has never shown an advertisement.</returns>
    public bool GetExistingCounter(string placementId, PlacementType placementType, out AdPlacementCounter counter)
    {
        // Text that isn't valid JSON reads as null, so a damaged counter is treated as if the
        // placement had never shown anything.
        var stored = Read(Preferences.GetText(KeyOf(placementId, placementType)));
        counter = stored ?? new AdPlacementCounter(0, Now());
        return stored is not null;
    }

    public static void SaveCounter(string placementId, PlacementType placementType, AdPlacementCounter counter) =>
        Preferences.SetText(KeyOf(placementId, placementType), Json.Write(counter));

    public void PrintCount()
    {
        foreach (var type in Enum.GetValues<PlacementType>())
        {
            foreach (var info in placements.GetPlacements(type).Where(static info => !string.IsNullOrEmpty(info.Id)))
            {
                var isKnown = GetExistingCounter(info.Id!, type, out var counter);
                Debug.Log($"{type} {info.Id}: {(isKnown ? counter.DisplayCount : 0)} of {info.DailyCap}");
            }
        }
    }

    /// <summary>Days change at midnight UTC.</summary>
    public bool HasPassedADayOrMore(DateTimeOffset lastTime) => _clock.GetUtcNow().UtcDateTime.Date > lastTime.UtcDateTime.Date;

    /// <summary>
    /// An example is AdPlacement_Interstitials_gamesummary. Another format would lose touch with
    /// the counters already on the device.
    /// </summary>
    private static string KeyOf(string placementId, PlacementType placementType) => $"AdPlacement_{placementType}_{placementId}";

    private static AdPlacementCounter? Read(string text)
    {
        try
        {
            return Json.Read<AdPlacementCounter>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private long Now() => _clock.GetUtcNow().ToUnixTimeSeconds();

    /// <param name="DisplayCount">The number of advertisements on the day that DisplayTimeUnixSeconds belongs to.</param>
    public sealed record AdPlacementCounter(int DisplayCount, long DisplayTimeUnixSeconds)
    {
        internal DateTimeOffset LastDisplay => DateTimeOffset.FromUnixTimeSeconds(DisplayTimeUnixSeconds);

        /// <summary>
        /// The count starts at 1, not 0, because it includes the advertisement that is being
        /// counted.
        /// </summary>
        public AdPlacementCounter ToNewCount(long now) => new(1, now);

        public AdPlacementCounter Increase(long now) => new(DisplayCount + 1, now);
    }
}
