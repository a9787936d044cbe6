namespace Worbix.Events;

/// <summary>The texts on a reward screen, mostly as translation keys.</summary>
/// <param name="CurrencyInfo">The translation key of a text that contains {0} for the amount.</param>
/// <param name="CurrencyDescription">A pattern for a translation key. The currency's name replaces {0}.</param>
/// <param name="CurrencyIconDataPath">The markup for a picture in a text. The currency's id replaces {0}.</param>
public sealed record RewardViewData(
    string AvatarInfo = "", string AvatarDescription = "", string CurrencyInfo = "", string CurrencyDescription = "", string CurrencyIconDataPath = "");

public static class RewardViewDataUtils
{
    private static readonly Dictionary<string, RewardViewData> RewardViewDataDictionary = new()
    {
        ["RewardViewDataShop"] = new RewardViewData(
            "TOURNAMENT_INFO_AVATAR_TITLE", "TOURNAMENT_INFO_AVATAR_DESCRIPTION", "REWARD_RECEIVED",
            "TOURNAMENT_REWARDS_CURRENCY_EARNED_{0}_TIP", "<sprite=\"inline_spritesheet_with_chip\" name=\"{0}\">"),
    };

    public static RewardViewData GetRewardViewData(string configName) => RewardViewDataDictionary.GetValueOrDefault(configName)
        ?? throw new ArgumentOutOfRangeException(nameof(configName), $"Unknown key: {configName}");
}
