using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>Since when a player without an e-mail address has been playing.</summary>
public sealed class AskForEmailUserState : IDated
{
    [JsonProperty("m_CheckInDate")]
    public DateTimeOffset? CheckInTime { get => field = WallClock.NotAfterNow(field); set; }

    [JsonProperty("m_PopUpMode")]
    public PopUpType PopUpMode { get; set; }

    DateTimeOffset? IDated.ChangedAt => CheckInTime;
}

public enum PopUpType
{
    ExistingUser,
    NewUser,
}
