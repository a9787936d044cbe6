using System.Globalization;

namespace SkylanceApi;

/// <summary>Who and where the device is, as the server is told.</summary>
public sealed class Utils(SkylanceConfig config)
{
    internal const string DeviceIdKey = "DeviceId";

    /// <summary>Made once for each installation.</summary>
    public string GetDeviceId()
    {
        if (Preferences.GetText(DeviceIdKey) is { Length: > 0 } known)
            return known;

        var id = Guid.NewGuid().ToString();
        Preferences.SetText(DeviceIdKey, id);
        Preferences.Save();
        return id;
    }

    /// <summary>A desktop has none.</summary>
    public string GetAdvertisingId() => "";

    public ClientGeneratedId GetClientGeneratedId() => ClientGeneratedId.Unavailable();

    public string GetVersion() => App.Version;

    public string GetDeviceModel() => Worbix.Wire.Utils.GetDeviceModel();

    public string GetOperatingSystem() => Worbix.Wire.Utils.GetOperatingSystem();

    public string GetLocale() => "en_US";

    public string GetTimeZoneId() => TimeZoneInfo.Local.Id;

    /// <summary>The game is made for phones, and the desktop counts as one.</summary>
    public string GetPlatform() => config.GetAndroidStore() == SkylanceConfig.AndroidStore.Amazon ? "amazon" : "android";

    public string GetPlatformTitleCase() => CultureInfo.InvariantCulture.TextInfo.ToTitleCase(GetPlatform());

    public string GetUserAgent() => $"{GetPlatformTitleCase()}/{config.GetApplicationName()}/{GetVersion()}";

    public SkylanceConfig.Environment GetEnvironment() => config.GetEnvironment();

    public int GetApplicationId() => config.GetApplicationId();

    /// <summary>On the player's own clock.</summary>
    public DateTime ToDateTime(long utcTimestampInMilliSec) => DateTimeOffset.FromUnixTimeMilliseconds(utcTimestampInMilliSec).LocalDateTime;

    public DateTime ToUtcDateTime(long utcTimestampInMilliSec) => DateTimeOffset.FromUnixTimeMilliseconds(utcTimestampInMilliSec).UtcDateTime;

    public void Log(string tag, string message) => Worbix.Engine.Log.Info($"[{tag}] {message}");

    public void LogWarning(string tag, string message) => Worbix.Engine.Log.Warning($"[{tag}] {message}");

    public void LogError(string tag, string message) => Worbix.Engine.Log.Error($"[{tag}] {message}");
}
