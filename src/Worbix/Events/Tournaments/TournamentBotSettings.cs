using Newtonsoft.Json;

namespace Worbix.Events;

/// <summary>Whether the list of the day is filled up.</summary>
public sealed class TournamentBotSettings
{
    [JsonProperty("_enableBots")]
    public bool EnableBots { get; private set; }
}
