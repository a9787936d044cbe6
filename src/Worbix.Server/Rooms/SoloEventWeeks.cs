using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Worbix.Server.Rooms;

/// <summary>The solo events of the settings take turns, a week each.</summary>
internal static class SoloEventWeeks
{
    private static readonly DateTime FirstMonday = new(2025, 1, 6);

    /// <summary>Plans four weeks: players still collect the rewards of the last two, play this week's event and see what comes next.</summary>
    /// <param name="settings">JSON with a list of events that have no days yet.</param>
    public static string Plan(string settings, DateTime now)
    {
        var plan = JObject.Parse(settings);
        var events = plan["m_Events"]!.ToArray();
        var week = Clocks.CountTurns(FirstMonday, now, 7);
        plan["m_Events"] = new JArray(Enumerable.Range(week - 2, 4).Select(number => new JObject(events[Clocks.GetTurn(number, events.Length)].Children())
        {
            ["m_Number"] = number,
            ["m_StartDate"] = GetMonday(number),
            ["m_EndDate"] = GetMonday(number + 1),
        }));
        return plan.ToString(Formatting.None);
    }

    private static JArray GetMonday(int week)
    {
        var day = FirstMonday.AddDays(7 * week);
        return [day.Year, day.Month, day.Day];
    }
}
