using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Worbix.Client.Rooms;

/// <summary>Finds the rewards of an event, and the players who get them.</summary>
public static partial class EventUtils
{
    public const string COINS_PRODUCT = "AddOneCoin";
    public const string CHIPS_PRODUCT = "AddOneChip";

    public enum RewardType
    {
        None = 0,
        Chips = 2,
        Coins = 4,
        Avatar = 8,
    }

    public static RewardType RewardToType(Reward reward) => reward.Id switch
    {
        COINS_PRODUCT => RewardType.Coins,
        CHIPS_PRODUCT => RewardType.Chips,
        _ => RewardType.Avatar,
    };

    /// <summary>Finds the product name of a currency. Returns false if the reward isn't a currency.</summary>
    public static bool TryGetCurrencyProductName(RewardType rewardType, [NotNullWhen(true)] out string? name)
    {
        name = rewardType switch
        {
            RewardType.Coins => COINS_PRODUCT,
            RewardType.Chips => CHIPS_PRODUCT,
            _ => null,
        };
        return name is not null;
    }

    public static bool TryGetRewardByProductName(IEnumerable<Reward> rewards, string productName, [NotNullWhen(true)] out Reward? reward)
    {
        reward = rewards.FirstOrDefault(reward => reward.Id == productName);
        return reward is not null;
    }

    public static bool TryGetRewardByProductName(Reward only, string productName, [NotNullWhen(true)] out Reward? reward) =>
        TryGetRewardByProductName([only], productName, out reward);

    /// <summary>Finds the reward for a place. All places after the last range get the reward of the last range.</summary>
    public static bool TryGetPlayerRangeReward(
        int position, IReadOnlyList<RangedReward> rangedRewards, [NotNullWhen(true)] out RangedReward? reward)
    {
        reward = rangedRewards.FirstOrDefault(ranged => ranged.Range.Start <= position && (position <= ranged.Range.End || ranged == rangedRewards[^1]));
        return reward is not null;
    }

    public static bool TryGetPlayerReward(
        long userId, EventRoom room, IReadOnlyList<RangedReward> rangedRewards, [NotNullWhen(true)] out RangedReward? reward)
    {
        reward = null;
        return TryGetPlayerPositionInLeaderboard(userId, room.GetAllParticipants(), out var position)
            && TryGetPlayerRangeReward(position, rangedRewards, out reward);
    }

    public static List<Reward>? GetLeaderboardPlayerReward(long userId, EventRoom room, EventData data) =>
        TryGetPlayerReward(userId, room, data.RewardRanges ?? [], out var reward) && reward.Rewards is [_, ..] rewards ? rewards : null;

    /// <summary>Finds the rewards for a place. The ranges must be sorted from the last place to the first.</summary>
    public static bool HasReward(int position, IEnumerable<RangedReward> rangedRewards, [NotNullWhen(true)] out List<Reward>? rewards)
    {
        rewards = rangedRewards.LastOrDefault(ranged => ranged.HasRewards && ranged.Range.End >= position)?.Rewards;
        return rewards is not null;
    }

    /// <summary>Finds the rewards of the last completed stage. The position is the number of beaten bots.</summary>
    public static bool HasReward(int position, IEnumerable<SoloStage> stages, [NotNullWhen(true)] out List<Reward>? rewards)
    {
        var bots = 0;
        rewards = null;
        foreach (var stage in stages)
        {
            bots += stage.Bots.Count;
            if (bots <= position)
            {
                rewards = stage.Rewards;
            }
        }
        return rewards is not null;
    }

    /// <summary>Returns the number of the week. Week 1 contains 1 January, and weeks begin on Sunday.</summary>
    public static int GetWeekNumber(DateTime date) =>
        CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(date, CalendarWeekRule.FirstDay, DayOfWeek.Sunday);
}
