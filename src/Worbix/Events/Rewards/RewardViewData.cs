namespace Worbix.Events;

/// <summary>The translation keys of the texts on a reward screen.</summary>
/// <param name="CurrencyInfo">The key of a text that contains {0} for the amount.</param>
/// <param name="CurrencyDescription">A key that itself contains {0} for the currency's name.</param>
/// <param name="CurrencyIconDataPath">The markup for a picture in a text. It contains {0} for the currency's number.</param>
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
