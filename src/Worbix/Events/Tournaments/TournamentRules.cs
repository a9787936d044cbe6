/*
 * Builds the icon and text rows that explain the tournament, grouped into two columns that views
 * place in their own layouts. Every call creates new controls through Rule.
 */
namespace Worbix.Events;

internal static class TournamentRules
{
    /// <summary>Explains how to play.</summary>
    public static Stack Playing() => Column(Metrics.Gap,
        Rule(Icons.Play, "TOURNAMENT_RULE_ROUNDS"),
        Rule(Icons.Calendar, "TOURNAMENT_RULE_WEEK"),
        Rule(Icons.Chips, "TOURNAMENT_RULE_TICKET"));

    /// <summary>Explains what the player can win.</summary>
    public static Stack Winning() => Column(Metrics.Gap,
        Rule(Icons.Reward, "TOURNAMENT_RULE_REWARDS"),
        Rule(Icons.Up, "TOURNAMENT_RULE_DIVISIONS"));

    /// <summary>
    /// The text is a localisation key, which Localize turns into words when the row is built.
    /// </summary>
    private static Stack Rule(Sprite icon, string text)
    {
        var row = Row(Metrics.Gap, Icon(icon, Tone.Second).Sized(72, 72), Paragraph(Localize(text)).Grow());
        row.StretchesAcross = false;
        return row;
    }
}
