using Worbix.Wire;

namespace Worbix.Services;

/// <summary>The settings as the last answer left them.</summary>
public sealed class RemoteSettingsData(Settings answer)
{
    /// <summary>Reminders to come back.</summary>
    public IReadOnlyList<RemoteSettings.Notification> Notifications { get; } = (answer as RemoteSettings)?.notifications ?? [];

    public SettingProperty? GetSetting(string key) => answer.GetProperty(key);
}
