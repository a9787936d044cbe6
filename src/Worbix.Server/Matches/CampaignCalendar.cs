using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Worbix.Server.Matches;

/// <summary>Plans the campaigns of the settings. Each runs once a year for four weeks, and one of its chapters opens every week.</summary>
internal static class CampaignCalendar
{
    private const int Length = 28;

    /// <param name="settings">
    /// JSON with a list of campaigns. Each campaign has a last day, such as "12-25". For the showcase, the JSON also has the name of a campaign to
    /// "announce".
    /// </param>
    /// <returns>
    /// The settings, with the dates of each campaign's next run. The first campaign also gets its run in the following year. When its current run
    /// ends, clients drop this run, and look up its rivals in the next one.
    /// </returns>
    public static string Plan(string settings, DateTime now)
    {
        var plan = JObject.Parse(settings);
        var campaigns = plan["campaigns"]!.ToArray();
        var planned = campaigns.SelectMany(campaign => FindStarts(campaign, now), (campaign, start) => (campaign, start)).OrderBy(run => run.start).ToList();
        var runs = new JArray();
        var announced = now.AddDays(-2);
        if (plan["announce"] is { } name)
        {
            // The showcase doesn't wait for the season: the next campaign opened its second chapter on Monday, and another one begins next Monday.
            var start = now.Date.AddDays(-7 - (((int)now.DayOfWeek + 6) % 7));
            var next = planned.Skip(1).First(run => JToken.DeepEquals(run.campaign["name"], name));
            runs.Add(Date(planned[0].campaign.DeepClone(), Clocks.CountWeeks(planned[0].start), announced, start));
            runs.Add(Date(next.campaign.DeepClone(), Clocks.CountWeeks(next.start), announced, start.AddDays(14)));
        }
        else
        {
            foreach (var (campaign, start) in planned.Take(campaigns.Length + 1))
            {
                runs.Add(Date(campaign.DeepClone(), Clocks.CountWeeks(start), announced, start));
                announced = start.AddDays(Length);
            }
        }
        plan["campaigns"] = runs;
        return plan.ToString(Formatting.None);
    }

    /// <summary>The number of the campaign's current run, or else of its next run. Each run of each campaign has its own number.</summary>
    public static int GetNumber(JToken campaign, DateTime now) => Clocks.CountWeeks(FindStarts(campaign, now).First());

    /// <summary>The first days of the campaign's current and later runs. A run ends on the first Monday after the campaign's "lastDay".</summary>
    private static IEnumerable<DateTime> FindStarts(JToken campaign, DateTime now) => Enumerable.Range(now.Year - 1, 4)
        .Select(year => DateTime.ParseExact($"{year}-{campaign["lastDay"]}", "yyyy-MM-dd", CultureInfo.InvariantCulture))
        .Select(last => last.AddDays(7 - (((int)last.DayOfWeek + 6) % 7)))
        // In some time zones, the last Sunday of a run ends later. So a run counts as current for one more day.
        .Where(end => now < end.AddDays(1))
        .Select(end => end.AddDays(-Length));

    private static JToken Date(JToken campaign, int number, DateTime announced, DateTime start)
    {
        campaign["id"] = number;
        campaign["announceDate"] = Day(announced);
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
