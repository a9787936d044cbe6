using Newtonsoft.Json;

namespace Worbix.Events;

/// <summary>The remote setting "BotCampaignSettings_V3": the campaigns with their dates, opponents and prices.</summary>
public sealed class CampaignSettings
{
    [JsonProperty("campaigns")]
    public List<CampaignData>? Campaigns { get; set; }
}

/// <summary>A series of weeks with ever stronger opponents. It can begin or end while Worbix is running, so every check compares the dates.</summary>
public sealed class CampaignData
{
    private DateTime? _announceDay;
    private DateTime? _startDay;
    private DateTime? _endDay;

    [JsonProperty("id")]
    public int Id { get; set; }

    /// <summary>Selects the <see cref="CampaignPrefabConfig"/> with the campaign's screens.</summary>
    [JsonProperty("name")]
    public string? Name { get; set; }

    [JsonProperty("androidEnabled")]
    public bool AndroidEnabled { get; set; }

    [JsonProperty("iOSEnabled")]
    public bool iOSEnabled { get; set; }

    /// <summary>True if the first game against each opponent costs nothing.</summary>
    [JsonProperty("firstGameForFree")]
    public bool FirstGameForFree { get; set; }

    /// <summary>The name of the product that opens all chapters. It also makes the campaign's games free, and contains some coins.</summary>
    [JsonProperty("specialOfferName")]
    public string SpecialOfferName { get; set; } = "";

    [JsonProperty("specialOfferSalePercent")]
    public int SpecialOfferSalePercent { get; set; }

    [JsonProperty("showSpecialOfferFlair")]
    public bool ShowSpecialOfferFlair { get; set; }

    [JsonProperty("showEndsSoonFlair")]
    public bool ShowEndsSoonFlair { get; set; }

    [JsonProperty("debugForceWinButtonEnabled")]
    public bool DebugForceWinButtonEnabled { get; set; }

    [JsonProperty("weeks")]
    public List<CampaignWeek> Weeks { get; set; } = [];

    [JsonProperty("notifications")]
    public List<CampaignNotification>? Notifications { get; set; }

    /// <summary>A day as "yyyy-MM-dd", like the two dates below.</summary>
    [JsonProperty("announceDate")]
    public string AnnounceDate { get; set => _announceDay = CampaignTime.ParseDay(field = value); } = "";

    [JsonProperty("startDate")]
    public string StartDate { get; set => _startDay = CampaignTime.ParseDay(field = value); } = "";

    [JsonProperty("endDate")]
    public string EndDate { get; set => _endDay = CampaignTime.ParseDay(field = value); } = "";

    [JsonIgnore]
    public bool Announce => _announceDay < CampaignTime.Now;

    [JsonIgnore]
    public bool Started => _startDay < CampaignTime.Now;

    [JsonIgnore]
    public bool Ended => _endDay < CampaignTime.Now;

    [JsonIgnore]
    public CampaignPrefabConfig PrefabConfig { get; set; } = null!;

    // True once the player has completed the campaign. This is the player's own progress, and isn't in the server's settings.
    [JsonIgnore]
    public bool Completed { get; set; }

    [JsonIgnore]
    public bool SpecialOfferPurchased { get; set; }

    [JsonIgnore]
    public bool CampaignAnnouncedPopupShown { get; set; }

    [JsonIgnore]
    public bool SpecialOfferAnnouncedPopupShown { get; set; }

    [JsonIgnore]
    public string Title => Say("EVENT");

    /// <summary>A title that contains the game's name.</summary>
    /// <param name="tag">The translation key. Null if the campaign has no such title.</param>
    public string AddGame(string? tag) => tag is null ? Title : Localize(tag, App.ProductName);

    /// <summary>A text about this campaign.</summary>
    /// <param name="key">The end of the text's key, which begins with the campaign's name.</param>
    /// <param name="general">The key of a text for all campaigns. It is used if this campaign has no text of its own.</param>
    public string Say(string key, string? general = null)
    {
        var ownKey = $"{Name}_{key}".ToUpperInvariant();
        var text = Localize(ownKey);
        return text == ownKey && general is not null ? Localize(general) : text;
    }

    public bool IsMultiWeek() => Weeks.Count > 1;

    public bool Active() => Started && !Ended;

    /// <summary>
    /// True while the campaign runs. Where the game offers chapters early, true already before the campaign begins if the player has bought one.
    /// </summary>
    [JsonIgnore]
    public bool CanPlay => !Ended
        && (Started || CampaignManager.MakesOffers && (SpecialOfferPurchased || Weeks.Exists(static week => week.Purchased)));

    /// <summary>Whether the game offers chapters of this campaign before it begins. Only the settings for the showcase turn this on.</summary>
    [JsonIgnore]
    public bool IsSoldEarly => ShouldAnnounce() && CampaignManager.MakesOffers;

    public bool ShouldAnnounce() => Announce && !Started && !Ended;

    public TimeSpan GetTimeSpanLeftTillStart() => (_startDay ?? default) - CampaignTime.Now;

    public TimeSpan GetTimeSpanLeftTillEnd() => (_endDay ?? default) - CampaignTime.Now;

    [JsonIgnore]
    public bool IsOpen => Weeks.TrueForAll(static week => week.Active());

    public void CheckCompletion()
    {
        if (!Completed && Weeks.TrueForAll(static week => week.Completed))
        {
            Completed = true;
            Tracking.TrackCampaignCompleted(Id);
        }
    }

    /// <param name="hasAll">True if the player has bought all chapters at once.</param>
    /// <param name="attempts">Finished games against the same rival.</param>
    /// <returns>Whether a game costs something.</returns>
    public bool Charges(bool hasAll, int attempts) => !hasAll && (attempts > 0 || !FirstGameForFree);

    /// <summary>Copies the stored progress into the campaign. Weeks and opponents without stored progress don't change.</summary>
    public void ImportUserState(CampaignUserState state)
    {
        (Completed, SpecialOfferPurchased) = (state.Completed, state.SpecialOfferPurchased);
        (CampaignAnnouncedPopupShown, SpecialOfferAnnouncedPopupShown) = (state.CampaignAnnouncedPopupShown, state.SpecialOfferAnnouncedPopupShown);
        foreach (var week in state.Weeks.Where(week => week.Id >= 0 && week.Id < Weeks.Count))
        {
            Weeks[week.Id].ImportUserState(week);
        }
    }
}
