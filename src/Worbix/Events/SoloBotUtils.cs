using Worbix.Client.Rooms;
using Worbix.Wire;

namespace Worbix.Events;

/// <summary>The bots of solo events: their scores, names and pictures.</summary>
public static class SoloBotUtils
{
    private const string SpriteListSuffix = "SoloBotSpriteDataList";
    private const int BotsOfAnEvent = 10;

    private static BotBoosterUsageWinAdjustmentConfig _botWinRateConfig = new();

    static SoloBotUtils() => Host.Resetting += static () => _botWinRateConfig = new BotBoosterUsageWinAdjustmentConfig();

    public static void LoadWinRateAdjustments() => SetWinRateConfig(
        Backend.Settings.GetSetting(
            ServerSettings.BotBoosterUsageWinAdjustment, Json.Read<BotBoosterUsageWinAdjustmentConfig>, new BotBoosterUsageWinAdjustmentConfig()));

    public static void SetWinRateConfig(BotBoosterUsageWinAdjustmentConfig config) => _botWinRateConfig = config;

    /// <summary>A bot's lead over the player stays below this number of points. Every try and every booster lowers it.</summary>
    /// <param name="botWinRate">The lead without any tries or boosters.</param>
    /// <param name="botWinRateDecrementor">How much each try lowers the lead.</param>
    /// <param name="tryCount">Rounds played against the bot before this one.</param>
    /// <param name="boosterCount">The strength of all boosters together.</param>
    public static int GetMaxBotScore(int botWinRate, int botWinRateDecrementor, int tryCount, int boosterCount) =>
        botWinRate - botWinRateDecrementor * tryCount - _botWinRateConfig.GetAdjustment(boosterCount);

    /// <summary>A score near the player's score, but never equal to it.</summary>
    public static int GetBotScore(int playerScore, int botWinRate, int botWinRateDecrementor, int tryCount, int boosterCount)
    {
        var score = CalculateBotScore(playerScore, botWinRate, botWinRateDecrementor, tryCount, boosterCount);
        score = score < 2 ? 1 : score;
        return score == playerScore ? score - 1 : score;
    }

    public static int CalculateBotScore(int playerScore, int botWinRate, int botWinRateDecrementor, int tryCount, int boosterCount)
    {
        var most = GetMaxBotScore(botWinRate, botWinRateDecrementor, tryCount, boosterCount);
        return playerScore + Random.Shared.Next(most - 100, most);
    }

    /// <summary>
    /// Returns the pictures of an event's bots, or null if the asset isn't a list of bots. The ProductName of each picture is the translation key for
    /// the bot's name.
    /// </summary>
    public static SpriteDataList? GetSpriteDataList(string assetName)
    {
        if (!assetName.EndsWith(SpriteListSuffix, StringComparison.Ordinal))
        {
            return null;
        }
        var theme = assetName[..^SpriteListSuffix.Length].ToUpperInvariant();
        return new SpriteDataList(SpriteManager.GetDefaultAvatar(), [.. Enumerable.Range(0, BotsOfAnEvent).Select(bot =>
            new SpriteData(bot, Characters.Of(108 + bot, Headwear.Antenna), $"SOLO_BOT_{bot + 1}_{theme}"))]);
    }

    /// <summary>Returns the translation keys of the ten bots' names. If the asset isn't a list of bots, returns ten empty texts.</summary>
    public static string[] GetSoloModeBotNames(string assetName)
    {
        var sprites = GetSpriteDataList(assetName)?.SpriteDatas;
        return [.. Enumerable.Range(0, BotsOfAnEvent).Select(bot => sprites?.ElementAtOrDefault(bot)?.ProductName ?? "")];
    }

    public static string GetLevelLocalizationKey(BotLevel level) => level switch
    {
        BotLevel.Easy => "SOLO_CELL_DIFFICULTY_EASY",
        BotLevel.Normal => "SOLO_CELL_DIFFICULTY_MEDIUM",
        BotLevel.Hard => "SOLO_CELL_DIFFICULTY_HARD",
        BotLevel.VeryHard => "SOLO_CELL_DIFFICULTY_VERYHARD",
        _ => "SOLO_CELL_DIFFICULTY_VERYEASY",
    };
}

/// <summary>How much a round's first booster, second booster and so on lower the bot's lead. Further boosters use the last value.</summary>
public sealed class BotBoosterUsageWinAdjustmentConfig
{
    public List<WinRateAdjustment> WinRateAdjustments { get; set; } = [];

    public int GetAdjustment(int count) => WinRateAdjustments is { Count: > 0 } adjustments
        ? Enumerable.Range(0, Math.Max(0, count)).Sum(booster => adjustments[Math.Min(booster, adjustments.Count - 1)].WinRate)
        : 0;
}

public readonly record struct WinRateAdjustment(int WinRate);

/// <summary>Loads the effect of boosters on bots from the remote settings when the scene begins.</summary>
public sealed class SoloBotUtilInitialiser : BehaviourBase
{
    protected override void OnCreated() => SoloBotUtils.LoadWinRateAdjustments();
}
