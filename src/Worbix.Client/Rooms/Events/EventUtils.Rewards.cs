using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Worbix.Client.Rooms;

/// <summary>Finds out which rewards an event has, and who gets them.</summary>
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

    /// <summary>False for rewards that are no currency.</summary>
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

    /// <summary>The last range also pays for all places behind it.</summary>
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

    /// <summary>The rewards for the player's place in the room, or null.</summary>
    public static List<Reward>? GetLeaderboardPlayerReward(long userId, EventRoom room, EventData data) =>
        TryGetPlayerReward(userId, room, data.RewardRanges ?? [], out var reward) && reward.Rewards is [_, ..] rewards ? rewards : null;

    /// <summary>Finds the rewards of the last range that reaches as far as this place.</summary>
    public static bool HasReward(int position, IEnumerable<RangedReward> rangedRewards, [NotNullWhen(true)] out List<Reward>? rewards)
    {
        rewards = rangedRewards.LastOrDefault(ranged => ranged.HasRewards && ranged.Range.End >= position)?.Rewards;
        return rewards is not null;
    }

    /// <summary>Finds the rewards of the last stage that is complete after this many beaten bots.</summary>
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

    /// <summary>The week of 1 January is the first one, and weeks begin on Sunday.</summary>
    public static int GetWeekNumber(DateTime date) =>
        CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(date, CalendarWeekRule.FirstDay, DayOfWeek.Sunday);
}
