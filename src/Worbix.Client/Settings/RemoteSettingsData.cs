using Newtonsoft.Json;
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The last remote settings, with what the game adds to them.</summary>
[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class RemoteSettingsData : SettingsData
{
    /// <summary>Reminders to come back.</summary>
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

/// <param name="Time">Minutes after the player has left.</param>
public sealed record NotificationData(int Time, string? Type);

/// <summary>The remote settings as they were last received, in any run of the game.</summary>
public sealed class RemoteSettingsPersistedData : SettingsPersistedData<RemoteSettingsData>;
