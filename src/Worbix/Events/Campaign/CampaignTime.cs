using System.Globalization;

namespace Worbix.Events;

/// <summary>Campaigns begin and end at the player's local midnight. The server's clock decides, since the device's may be wrong.</summary>
internal static class CampaignTime
{
    public static DateTime Now => CommonHelper.GetCurrentServerTime() + WallClock.Source.GetLocalNow().Offset;

    public static DateTime ParseDay(string day) => DateTime.ParseExact(day, "yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <param name="format">The translation key of a text with two places: one for a number, one for its unit.</param>
    public static string Describe(TimeSpan left, string format)
    {
        var (count, unit) = left switch
        {
            { TotalHours: < 1 } => (1, "SINGLE_HOUR"),
            { TotalDays: < 1 } => ((int)left.TotalHours + 1, "MULTIPLE_HOURS"),
            _ => ((int)left.TotalDays + 1, "MULTIPLE_DAYS"),
        };
        return Localize(format, count, Localize(unit));
    }
}
