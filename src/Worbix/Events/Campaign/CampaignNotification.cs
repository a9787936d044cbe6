using System.Globalization;
using Newtonsoft.Json;

namespace Worbix.Events;

/// <summary>A notification about a campaign, for players who don't have the game open.</summary>
public sealed class CampaignNotification
{
    /// <summary>Local time as "yyyy-MM-dd HH:mm".</summary>
    [JsonProperty("fireDate")]
    public string FireDate
    {
        get;
        set => FireDateTime = DateTime.ParseExact(field = value, "yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
    } = "";

    /// <summary>The translation key of the notification's title.</summary>
    [JsonProperty("titleTag")]
    public string TitleTag { get; set; } = "";

    /// <summary>The translation key of the notification's text.</summary>
    [JsonProperty("bodyTag")]
    public string BodyTag { get; set; } = "";

    [JsonIgnore]
    public DateTime FireDateTime { get; private set; }

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture, $"CampaignNotification: FireDate({FireDate}) FireDateTime({FireDateTime}) TitleTag({TitleTag}) BodyTag({BodyTag})");
}
