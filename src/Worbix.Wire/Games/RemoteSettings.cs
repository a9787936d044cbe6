namespace Worbix.Wire.Games;

[API("game/clavor/settings", isDeed = false, isShown = true, description = "Gets the settings from the server.")]
public sealed class RemoteSettingsRequest : Request<RemoteSettings>
{
    /// <summary>Contains only the id of the device.</summary>
    public SessionUser? user { get; set; }

    public string? adConfigId { get; set; }
}

public sealed class RemoteSettings : Settings
{
    public List<Notification>? notifications { get; set; }

    /// <summary>A message that reminds players to come back. It is shown <see cref="time"/> minutes after they have left.</summary>
    public sealed class Notification
    {
        public int time { get; set; }
        public string? type { get; set; }
    }
}
