using System.Globalization;
using Newtonsoft.Json;

namespace Worbix.Events;

/// <summary>A series of weeks against ever stronger opponents.</summary>
public sealed class CampaignData
{
    [JsonProperty("notifications")]
    public List<CampaignNotification>? Notifications { get; set; }
}

public sealed class CampaignNotification
{
    /// <summary>Local time as "yyyy-MM-dd HH:mm".</summary>
    [JsonProperty("fireDate")]
    public string FireDate { get; set; } = "";

    /// <summary>The key of its title.</summary>
    [JsonProperty("titleTag")]
    public string TitleTag { get; set; } = "";

    /// <summary>The key of its text.</summary>
    [JsonProperty("bodyTag")]
    public string BodyTag { get; set; } = "";

    [JsonIgnore]
    public DateTime FireDateTime => DateTime.ParseExact(FireDate, "yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
}
