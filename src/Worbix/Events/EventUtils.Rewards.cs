using System.Globalization;

namespace Worbix.Events;

/// <summary>What rewards are, and which week it is.</summary>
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

    /// <summary>The week of 1 January is the first one, and weeks begin on Sunday.</summary>
    public static int GetWeekNumber(DateTime date) =>
        CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(date, CalendarWeekRule.FirstDay, DayOfWeek.Sunday);
}
