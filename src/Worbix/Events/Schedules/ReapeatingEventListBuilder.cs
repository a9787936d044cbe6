/*
 * Turns the high score and totaliser settings into events whose rewards depend on the place in a
 * leaderboard. GetRepeatingEvents reads the settings and yields the events that are present; Build
 * fills in what both have in common, and BuildRange converts the rewards for each range of places.
 * Unlike solo events, they take their id straight from the settings.
 */
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Makes the daily events from the remote settings.</summary>
public static class ReapeatingEventListBuilder
{
    /// <summary>
    /// As an iterator, this reads nothing until the result is enumerated, and reads again on each
    /// enumeration.
    /// </summary>
    public static IEnumerable<EventData> GetRepeatingEvents()
    {
        if (Read() is not { } events)
        {
            yield break;
        }
        if (events.HighScore is { } highScore)
        {
            yield return Build(highScore, Mode.HighScore, "HighScore");
        }
        if (events.Totaliser is { } totaliser)
        {
            yield return Build(totaliser, Mode.Accumulator, "Totaliser");
        }
    }

    private static ScheduledRepeatingEvents? Read()
    {
        // An exception would end the whole enumeration in EventScheduler.GetAllEvents. With null,
        // only the daily events are missing.
        try
        {
            return ScheduledRepeatingEvents.Get();
        }
        catch (Exception)
        {
            Debug.LogError("ScheduledRepeatingEvents setting is null!");
            return null;
        }
    }

    private static EventData Build(RepeatingEventData data, Mode mode, string name)
    {
        // Translation keys need capitals, while the visual config keeps the name's case:
        // "Totaliser" gives "TOTALISER_EVENT_NAME" but "TotaliserEventVisualConfig".
        var key = name.ToUpperInvariant();
        return new EventData
        {
            Id = data.EventId,
            Name = $"{key}_EVENT_NAME",
            Title = $"{key}_EVENT_NAME",
            Summary = $"{key}_EVENT_SUMMARY",
            Description = $"{key}_EVENT_DESCRIPTION",
            MultipleEntry = true,
            StartDate = data.StartDate,
            EndDate = data.EndDate,
            IsRecurring = true,
            RoundDuration = data.RoundDuration,
            EventPeriod = EventPeriod.Daily,
            Mode = mode,
            Languages = data.Languages,
            TicketCost = [new Wallet(Currency.Coins, data.CoinCost), new Wallet(Currency.Chips, data.ChipCost)],
            SoloStages = [],
            RewardRanges = [.. data.Rewards.Select(BuildRange)],
            BotWinRateDecrementor = data.BotWinRateDecrementor,
            VisualConfigName = $"{name}EventVisualConfig",
        };
    }

    /// <summary>
    /// A start of 4 and a length of 7 cover the places 4 to 10. IntRange raises a length below 1 to
    /// 1. Currencies without a positive amount are left out, so the list may be empty, but it isn't
    /// null.
    /// </summary>
    private static RangedReward BuildRange(RewardRange range)
    {
        var rewards = new List<Reward>();
        if (range.Chips > 0)
        {
            rewards.Add(new Reward(EventUtils.CHIPS_PRODUCT, range.Chips, "Chips"));
        }
        if (range.Coins > 0)
        {
            rewards.Add(new Reward(EventUtils.COINS_PRODUCT, range.Coins, "Coins"));
        }
        return new RangedReward(new IntRange(range.Start, range.Length), rewards);
    }
}
