using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Worbix.Server.Matches;

/// <summary>The campaigns of the settings take turns. Each lasts four weeks, and a chapter of it opens every week.</summary>
internal static class CampaignCalendar
{
    private const int Length = 28;

    /// <summary>How many days before its start a campaign is announced.</summary>
    private const int Notice = 5;

    private static readonly DateTime FirstMonday = new(2025, 1, 6);

    /// <summary>
    /// The numbers of the campaigns that players see. Clocks around the world are up to a day apart, so each campaign stays a day longer.
    /// </summary>
    public static IEnumerable<int> GetNumbers(DateTime now)
    {
        var first = Clocks.CountTurns(FirstMonday.AddDays(1), now, Length);
        return Enumerable.Range(first, Clocks.CountTurns(FirstMonday.AddDays(-Notice), now, Length) - first + 1);
    }

    /// <param name="settings">JSON with a list of campaigns that have no days yet.</param>
    public static string Plan(string settings, DateTime now)
    {
        var plan = JObject.Parse(settings);
        var campaigns = plan["campaigns"]!.ToArray();
        plan["campaigns"] = new JArray(GetNumbers(now).Select(number => Date(campaigns[Clocks.GetTurn(number, campaigns.Length)].DeepClone(), number)));
        return plan.ToString(Formatting.None);
    }

    private static JToken Date(JToken campaign, int number)
    {
        var start = FirstMonday.AddDays(Length * number);
        campaign["id"] = number;
        campaign["announceDate"] = Day(start.AddDays(-Notice));
        campaign["startDate"] = Day(start);
        campaign["endDate"] = Day(start.AddDays(Length));
        foreach (var (week, chapter) in campaign["weeks"]!.Index())
        {
            chapter["startDate"] = Day(start.AddDays(7 * week));
        }
        foreach (var (week, notification) in campaign["notifications"]!.Index())
        {
            notification["fireDate"] = $"{Day(start.AddDays(7 * week))} 18:00";
        }
        return campaign;
    }

    private static string Day(DateTime day) => day.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
}
