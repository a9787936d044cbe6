using Newtonsoft.Json;

namespace Worbix.Account;

/// <summary>Whether players are asked for an email address, and after how many days.</summary>
public sealed class AskForEmailSettings
{
    [JsonProperty("m_NewUserWaitingDays")]
    public int NewUserWaitingDays { get; set; }

    [JsonProperty("m_OldUserWaitingDays")]
    public int OldUserWaitingDays { get; set; }

    [JsonProperty("m_Enable")]
    public bool Enable { get; set; }
}
