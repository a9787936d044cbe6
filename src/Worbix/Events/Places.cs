using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Texts for places in a leaderboard. The first place has the number 1.</summary>
internal static class Places
{
    /// <summary>"1st" or "4–10".</summary>
    public static string Describe(IntRange places) => Localize(
        places switch
        {
            { Length: > 1 } => "TOURNAMENT_RANK_TO_RANK",
            { Start: 1 } => "TOURNAMENT_RANK_FIRST",
            { Start: 2 } => "TOURNAMENT_RANK_SECOND",
            { Start: 3 } => "TOURNAMENT_RANK_THIRD",
            _ => "TOURNAMENT_RANK_GENERIC",
        },
        places.Start, places.End);

    /// <summary>"PLACE 1" or "PLACES 4–10".</summary>
    public static string GetHeading(IntRange places) =>
        (places.Length > 1 ? Localize("EVENT_PLACES", Describe(places)) : Localize("TOURNAMENT_MAIN_REWARDS_POSITION", places.Start)).InCapitals();
}
