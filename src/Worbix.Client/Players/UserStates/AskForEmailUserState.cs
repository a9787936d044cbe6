using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>Stores since when a player has been playing without an e-mail address.</summary>
public sealed class AskForEmailUserState : GrowingUserState, IDated
{
    [JsonProperty("m_CheckInDate")]
    public DateTimeOffset? CheckInTime { get; set; }

    [JsonProperty("m_PopUpMode")]
    public PopUpType PopUpMode { get; set; }

    DateTimeOffset? IDated.ChangedAt => CheckInTime;
}

public enum PopUpType
{
    ExistingUser,
    NewUser,
}
