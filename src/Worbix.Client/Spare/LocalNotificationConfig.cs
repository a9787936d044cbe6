/*
 * Reads a notification's settings from JSON and works out when it is due. The mode arrives as text
 * and is parsed again on each access, and both IsEnabled and GetFireDate depend on it. GetFireDate
 * doesn't look at IsEnabled, so an unknown mode simply gives the current time there.
 */
using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The settings of a notification: whether it is switched on, and when it is shown.</summary>
public sealed class LocalNotificationConfig
{
    public enum OffsetMode
    {
        Undefined,
        Midnight,
        AppClose,
    }

    [JsonProperty("FireOffsetMode")]
    private string? ModeName { get; set; }

    /// <summary>
    /// Needs the attribute because Json.NET skips private properties without it.
    /// </summary>
    [JsonProperty]
    private EnableConfig? Enabled { get; set; }

    [JsonProperty]
    private TimeSpanConfig? FireOffset { get; set; }

    [JsonIgnore]
    public OffsetMode FireOffsetMode => EnumHelper.EnumFromString(ModeName, OffsetMode.Undefined, ignoreCase: true);

    [JsonIgnore]
    public bool IsEnabled
    {
        get
        {
            if (FireOffsetMode == OffsetMode.Undefined)
            {
                Debug.LogError("[LocalNotificationConfig] FireOffsetMode is not set to a valid value");
                return false;
            }
            return Enabled is { IsEnabledAndHasMetConditions: true } && FireOffset is not null;
        }
    }

    public DateTime GetFireDate() => FireOffsetMode switch
    {
        OffsetMode.AppClose => WallClock.Now + Offset,
        OffsetMode.Midnight => TimeUtils.GetLocalTomorrow() + Offset,
        _ => WallClock.Now,
    };

    /// <summary>
    /// A missing offset counts as zero, so AppClose then gives the moment of the call.
    /// </summary>
    private TimeSpan Offset => FireOffset?.ToTimeSpan() ?? default;
}
