using Newtonsoft.Json;

namespace Worbix.Events;

/// <summary>Whether bots fill up the tournament's leaderboard of the day.</summary>
public sealed class TournamentBotSettings
{
    [JsonProperty("_enableBots")]
    public bool EnableBots { get; private set; }
}
