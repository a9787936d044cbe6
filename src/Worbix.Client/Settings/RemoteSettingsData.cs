using Newtonsoft.Json;
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The settings from the server. This class adds this game's own settings to those that all games of the company have.</summary>
[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class RemoteSettingsData : SettingsData
{
    /// <summary>The notifications that remind players to come back to the game.</summary>
    public List<NotificationData> Notifications { get; set; } = [];

    public override void Set(Settings settings)
    {
        base.Set(settings);
        if (settings is RemoteSettings { notifications: { } notifications })
        {
            Notifications = notifications.ConvertAll(static notification => new NotificationData(notification.time, notification.type));
        }
    }
}

/// <param name="Time">In minutes after the player has left the game.</param>
public sealed record NotificationData(int Time, string? Type);

/// <summary>The stored remote settings from the last answer of the server.</summary>
public sealed class RemoteSettingsPersistedData : SettingsPersistedData<RemoteSettingsData>;
