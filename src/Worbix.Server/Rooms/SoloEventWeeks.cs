using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Worbix.Server.Rooms;

/// <summary>Plans the solo events of the settings. Each event lasts a week, and then the next one begins.</summary>
internal static class SoloEventWeeks
{
    /// <summary>Plans six weeks: the last four weeks, whose rewards players can still collect, this week, and the next one.</summary>
    /// <param name="settings">JSON with a list of events that have no days yet.</param>
    public static string Plan(string settings, DateTime now)
    {
        var plan = JObject.Parse(settings);
        var events = plan["m_Events"]!.ToArray();
        var week = Clocks.CountWeeks(now);
        plan["m_Events"] = new JArray(Enumerable.Range(week - 4, 6).Select(number => new JObject(events[Clocks.GetTurn(number, events.Length)].Children())
        {
            ["m_Number"] = number,
            ["m_StartDate"] = GetMonday(number),
            ["m_EndDate"] = GetMonday(number + 1),
        }));
        return plan.ToString(Formatting.None);
    }

    private static JArray GetMonday(int week)
    {
        var day = Clocks.FirstMonday.AddDays(7 * week);
        return [day.Year, day.Month, day.Day];
    }
}
