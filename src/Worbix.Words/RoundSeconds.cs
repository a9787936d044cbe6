namespace Worbix.Words;

/// <summary>
/// How long rounds last. Players read these times, too: in the texts <c>HOUSE_AD_NOTE</c> and <c>TOURNAMENT_RULE_ROUNDS</c>, and in article 100 of the
/// help.
/// </summary>
public static class RoundSeconds
{
    public const int Long = 120;

    /// <summary>For tournaments, campaigns and team games.</summary>
    public const int Short = 60;
}
