namespace Worbix.Wire;

[API("game/common/settings", isDeed = false, isShown = true, description = "Gets the settings from the server.")]
public sealed class RequestSettings : Request<Settings>
{
    public string? adConfigId { get; set; }
    public User? user { get; set; } = new();
}

/// <summary>The remote settings. With them, the server can change how the game behaves.</summary>
public class Settings : Response
{
    public List<SettingProperty>? properties { get; set; }
    public long timestamp { get; set; }

    /// <summary>Seconds between refreshes of the main screen.</summary>
    public double mainRefreshTime { get; set; }

    /// <summary>Seconds between refreshes of an open chat.</summary>
    public double chatRefreshTime { get; set; }

    public string? adConfig { get; set; }
    public List<BannerCampaign>? bannerCampaigns { get; set; }

    public SettingProperty? GetProperty(string key) => properties?.Find(property => property.key == key);
}

public sealed class SettingProperty
{
    public string? key { get; set; }

    /// <summary>The value as JSON.</summary>
    public string? value { get; set; }

    public bool ToBool() => value != null && bool.Parse(value);

    public T? GetValue<T>() => value is null ? default : Json.Read<T>(value);
}

public sealed class BannerCampaign
{
    public string? foreignKey { get; set; }
    public string? name { get; set; }
    public int frequency { get; set; }
    public string? config { get; set; }
}
