namespace Worbix.Events;

/// <summary>The keys of what a reward screen says.</summary>
/// <param name="CurrencyInfo">Takes the amount.</param>
/// <param name="CurrencyDescription">A key that the name of the currency completes.</param>
/// <param name="CurrencyIconDataPath">The inline picture for the number of a currency.</param>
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
