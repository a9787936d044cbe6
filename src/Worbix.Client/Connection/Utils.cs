using System.Globalization;

namespace Worbix.Client;

/// <summary>Information from the operating system.</summary>
public interface IUtils
{
    string GetDeviceId();

    string GetLocale();

    string GetPlatform();

    string GetTimeZoneId();

    ClientGeneratedId GetClientGeneratedId();

    string? GetAdvertisingId();
}

/// <summary>Describes a desktop computer. It is reported as a phone, because the server's settings name only phones as platforms.</summary>
public sealed class UtilsStub(SkylanceConfig config) : IUtils
{
    public const string DeviceIdKey = "DeviceId";

    /// <summary>Returns an id that is created once for each installation.</summary>
    public string GetDeviceId()
    {
        if (Preferences.GetText(DeviceIdKey) is { Length: > 0 } known)
        {
            return known;
        }

        var id = Guid.NewGuid().ToString();
        Preferences.SetText(DeviceIdKey, id);
        Preferences.Save();
        return id;
    }

    public string GetLocale() => "en_US";

    public string GetPlatform() => config.GetAndroidStore() == SkylanceConfig.AndroidStore.Amazon ? "amazon" : "android";

    /// <summary>Returns the name of the time zone. Windows uses other names than the server, so the offset from UTC is returned there.</summary>
    public string GetTimeZoneId() =>
        TimeZoneInfo.Local is { HasIanaId: false } zone && zone.GetUtcOffset(WallClock.UtcNow) is { Minutes: 0, Hours: var hours }
            ? $"Etc/GMT{-hours:+0;-0;+0}"
            : TimeZoneInfo.Local.Id;

    public ClientGeneratedId GetClientGeneratedId() => ClientGeneratedId.Unavailable();

    public string GetAdvertisingId() => "";
}

/// <summary>The information about the device that is sent to the server.</summary>
public sealed class Utils(SkylanceConfig config, IUtils implementation)
{
    private string? _deviceId;
    private ClientGeneratedId? _clientGeneratedId;

    public Utils(SkylanceConfig config)
        : this(config, new UtilsStub(config))
    {
    }

    public string GetDeviceId() => string.IsNullOrEmpty(_deviceId) ? _deviceId = implementation.GetDeviceId() : _deviceId;

    /// <summary>Returns the advertising id. It is empty if the device has none, or if the player doesn't allow its use.</summary>
    public string GetAdvertisingId() => implementation.GetAdvertisingId() is { } id && id != $"{Guid.Empty}" ? id : "";

    public ClientGeneratedId GetClientGeneratedId() => _clientGeneratedId ??= implementation.GetClientGeneratedId();

    public string GetVersion() => App.Version;

    public string GetDeviceModel() => Worbix.Wire.Utils.GetDeviceModel();

    public string GetOperatingSystem() => Worbix.Wire.Utils.GetOperatingSystem();

    public string GetLocale() => implementation.GetLocale();

    public string GetTimeZoneId() => implementation.GetTimeZoneId();

    public string GetPlatform() => implementation.GetPlatform();

    public string GetPlatformTitleCase() => CultureInfo.InvariantCulture.TextInfo.ToTitleCase(GetPlatform());

    public string GetUserAgent() => $"{GetPlatformTitleCase()}/{config.GetApplicationName()}/{GetVersion()}";

    public SkylanceConfig.Environment GetEnvironment() => config.GetEnvironment();

    public int GetApplicationId() => config.GetApplicationId();

    public DateTime ToDateTime(long utcTimestampInMilliSec) => DateTimeOffset.FromUnixTimeMilliseconds(utcTimestampInMilliSec).LocalDateTime;

    public DateTime ToUtcDateTime(long utcTimestampInMilliSec) => DateTimeOffset.FromUnixTimeMilliseconds(utcTimestampInMilliSec).UtcDateTime;

    public void Log(string tag, string message) => Worbix.Engine.Log.Info($"[{tag}] {message}");

    public void LogWarning(string tag, string message) => Worbix.Engine.Log.Warning($"[{tag}] {message}");

    public void LogError(string tag, string message) => Worbix.Engine.Log.Error($"[{tag}] {message}");
}
