using System.Globalization;
using Newtonsoft.Json;

namespace Worbix.Events;

/// <summary>A series of weeks against ever stronger opponents.</summary>
public sealed class CampaignData
{
    [JsonProperty("id")]
    public int Id { get; set; }

    [JsonProperty("name")]
    public string? Name { get; set; }

    /// <summary>The chapters in order.</summary>
    [JsonProperty("weeks")]
    public List<CampaignWeek> Weeks { get; set; } = [];

    [JsonProperty("notifications")]
    public List<CampaignNotification>? Notifications { get; set; }

    // Where the campaign stands in time.
    [JsonIgnore]
    public bool Announce { get; set; }

    [JsonIgnore]
    public bool Started { get; set; }

    [JsonIgnore]
    public bool Ended { get; set; }

    // The player's own progress, which the server's settings don't know.
    [JsonIgnore]
    public bool Completed { get; set; }

    [JsonIgnore]
    public bool SpecialOfferPurchased { get; set; }

    [JsonIgnore]
    public bool CampaignAnnouncedPopupShown { get; set; }

    [JsonIgnore]
    public bool SpecialOfferAnnouncedPopupShown { get; set; }

    public bool Active() => Started && !Ended;

    public bool ShouldAnnounce() => Announce && !Started && !Ended;
}

public sealed class CampaignWeek
{
    /// <summary>The easiest first.</summary>
    [JsonProperty("bots")]
    public List<BotData> Bots { get; set; } = [];

    /// <summary>The running game against the current bot; 0: none.</summary>
    [JsonIgnore]
    public long BotGameId { get; set; }

    [JsonIgnore]
    public bool Completed { get; set; }

    /// <summary>The player has paid to begin it early.</summary>
    [JsonIgnore]
    public bool Purchased { get; set; }

    [JsonIgnore]
    public bool SpecialOfferPopupShown { get; set; }

    [JsonIgnore]
    public bool ChapterUnlockedPopupShown { get; set; }
}

public sealed class BotData
{
    /// <summary>Its user id: a game against this user belongs to the campaign.</summary>
    [JsonProperty("id")]
    public int Id { get; set; }

    /// <summary>Finished games against it.</summary>
    [JsonIgnore]
    public int Attempts { get; set; }

    [JsonIgnore]
    public bool Completed { get; set; }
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
