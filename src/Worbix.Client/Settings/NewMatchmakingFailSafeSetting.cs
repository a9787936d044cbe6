using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The remote setting "NewMatchmakingFailSafe". It decides how random opponents are found.</summary>
public sealed class NewMatchmakingFailSafeSetting
{
    public static NewMatchmakingFailSafeSetting Current => Backend.Settings.GetSetting(
        "NewMatchmakingFailSafe", Json.Read<NewMatchmakingFailSafeSetting>, new NewMatchmakingFailSafeSetting());

    [JsonProperty("_useNewMatchmaking")]
    public bool UseNewMatchmaking { get; private set; }
}
