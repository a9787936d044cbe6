/*
 * Builds solo events from shared settings and each event's own data. GetSoloEvents drops events
 * whose minimum version is missing, unreadable or too high, or whose look is unknown. Build then
 * sets texts, costs and id, and BuildStages deals the bots out to the stages. The result also
 * depends on the player's inventory, because an avatar is offered only to those who don't have it.
 * Settings and inventory are read anew on each enumeration.
 */
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Makes the solo events from the remote settings, as far as this version of the game can show them.</summary>
public static class SoloEventListBuilder
{
    public static IEnumerable<EventData> GetSoloEvents()
    {
        // Ends without events if the settings can't be read, or if they lack the shared data or
        // the number of bots for each stage, without which no stage can be built.
        if (Read() is not { SharedData: { BotsPerTier: { } botsPerTier } shared } events)
        {
            yield break;
        }
        // Versions are compared number by number, so 1.10 is later than 1.9, which a comparison of
        // texts would reverse. A missing part is lower than zero: 1.2 comes before 1.2.0.
        var minimumVersions = ParseVersions(shared.MinimumVersions);
        var version = Version.Parse(App.Version);
        foreach (var data in events.EventList)
        {
            // Also true for a version that ParseVersions couldn't read, as it leaves such names
            // out.
            if (!minimumVersions.TryGetValue(data.Name, out var minimum))
            {
                Debug.LogError($"No minimum version specified for event '{data.Name}' - hiding it to be safe");
            }
            else if (version < minimum)
            {
                Debug.LogWarning($"'{data.Name}' requires at least version {minimum} (currently on {version})");
            }
            else if (!EventVisualConfig.All.ContainsKey($"SoloEvent{data.Name}"))
            {
                Debug.LogError($"This version doesn't know how event '{data.Name}' looks - hiding it");
            }
            else
            {
                yield return Build(data, shared, botsPerTier);
            }
        }
    }

    private static ScheduledSoloEvents? Read()
    {
        // Unreadable settings cost only the solo events; the daily ones in
        // EventScheduler.GetAllEvents still follow.
        try
        {
            return ScheduledSoloEvents.Get();
        }
        catch (Exception)
        {
            Debug.LogError("ScheduledSoloEvents setting is null!");
            return null;
        }
    }

    private static Dictionary<string, Version> ParseVersions(Dictionary<string, string> texts)
    {
        var versions = new Dictionary<string, Version>();
        foreach (var (name, text) in texts)
        {
            // Caught for each entry, so that one bad text hides one event and not all of them.
            try
            {
                versions.Add(name, Version.Parse(text));
            }
            catch (Exception exception) when (exception is ArgumentException or FormatException or OverflowException)
            {
                Debug.LogError($"Failed to parse version number '{text}'\n{exception.Message}");
            }
        }
        return versions;
    }

    private static EventData Build(SoloIndividualData data, SoloSharedData shared, List<int> botsPerTier)
    {
        var key = data.Name.ToUpperInvariant();
        // The id is computed from this name and the dates. A change to the name, number or dates
        // in the settings therefore makes a different event with a different id.
        var name = $"SOLO_EVENT_{key}_{data.Number}";
        // The stages are built here, not on later access, so their reward lists keep their
        // identity. EventRewardView relies on that to find the claimed stage. The description asks
        // HasNewAvatar just as BuildStages does, so that text and rewards agree.
        return new EventData
        {
            Id = EventScheduler.GenerateEventId(Mode.SoloMode, name, data.StartDate, data.EndDate),
            Name = name,
            Title = $"SOLO_EVENT_{key}_TITLE",
            Summary = "SOLO_EVENT_TYPE",
            Description = HasNewAvatar(data) ? "SOLO_EVENT_GARDEN_DESCRIPTION" : "SOLO_EVENT_DESCRIPTION",
            StartDate = data.StartDate,
            EndDate = data.EndDate,
            RoundDuration = shared.RoundDuration,
            EventPeriod = shared.EventPeriod,
            Mode = Mode.SoloMode,
            Languages = shared.Languages,
            TicketCost = [new Wallet(Currency.Coins, shared.CoinCost), new Wallet(Currency.Chips, shared.ChipCost)],
            SoloStages = [.. BuildStages(data, shared, botsPerTier)],
            RewardRanges = [],
            BotWinRateDecrementor = shared.BotWinRateDecrementor,
            VisualConfigName = $"SoloEvent{data.Name}-{data.Number}VisualConfig",
            BotConfigName = $"{data.Name}SoloBotSpriteDataList",
        };
    }

    private static IEnumerable<SoloStage> BuildStages(SoloIndividualData data, SoloSharedData shared, List<int> botsPerTier)
    {
        // Each list is chosen by itself. With five shared win rates, five own ones replace them
        // and four are ignored, while the event's own cooldowns may still apply.
        var winRates = Choose(data.WinRateOverrides, shared.WinRates);
        var cooldowns = Choose(data.CooldownOverrides, shared.Cooldowns);
        var levels = Choose(data.LevelOverrides, shared.Levels);
        // Runs on across the stages and isn't reset. With botsPerTier [2, 3] and five levels, the
        // first stage gets the bots 0 and 1, the second 2 to 4.
        var bot = 0;
        foreach (var (stage, count) in botsPerTier.Index())
        {
            // A stage without an entry in the prize lists gets the amount 0, which EventRewardView
            // neither shows nor pays.
            List<Reward> rewards =
            [
                new Reward(EventUtils.CHIPS_PRODUCT, shared.ChipPrizes.ElementAtOrDefault(stage), "Chips"),
                new Reward(EventUtils.COINS_PRODUCT, shared.CoinPrizes.ElementAtOrDefault(stage), "Coins"),
            ];
            // Only the last stage carries the avatar.
            if (stage == botsPerTier.Count - 1 && HasNewAvatar(data))
            {
                rewards.Add(new Reward(data.AvatarName, 1, "Avatar"));
            }
            var bots = new List<Bot>();
            // The number of levels limits the bots: with [2, 3] and four levels, the second stage
            // gets just two. Missing cooldowns or win rates don't shorten it; they become 0. Names
            // count from 1, so bot 0 is "SOLO_BOT_1_" and the event's name.
            for (; bots.Count < count && bot < levels.Count; bot++)
            {
                bots.Add(new Bot(
                    (BotLevel)levels[bot], $"SOLO_BOT_{bot + 1}_{data.Name.ToUpperInvariant()}",
                    cooldowns.ElementAtOrDefault(bot), winRates.ElementAtOrDefault(bot)));
            }
            yield return new SoloStage(rewards, bots);
        }
    }

    /// <summary>Whether the event has an avatar that is new to the player. Events come again, so the player may have won the avatar before.</summary>
    private static bool HasNewAvatar(SoloIndividualData data) => data.AvatarName != "" && !Backend.Player.HasInventory(data.AvatarName);

    /// <summary>Ignores an event's own values if their number is wrong, because some bots would be left without a value.</summary>
    private static List<int> Choose(List<int>? own, List<int> shared) => own is not null && own.Count == shared.Count ? own : shared;
}
