using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>The player's progress in a campaign.</summary>
public sealed class CampaignUserState : GrowingUserState, IKeyed
{
    [JsonProperty("id")]
    public int Id { get; set; }

    [JsonProperty("completed")]
    public bool Completed { get; set; }

    [JsonProperty("campaignAnnouncedPopupShown")]
    public bool CampaignAnnouncedPopupShown { get; set; }

    [JsonProperty("specialOfferAnnouncedPopupShown")]
    public bool SpecialOfferAnnouncedPopupShown { get; set; }

    [JsonProperty("specialOfferPurchased")]
    public bool SpecialOfferPurchased { get; set; }

    [JsonProperty("bots")]
    public List<BotUserState>? Bots { get; set; }

    [JsonProperty("weeks")]
    public List<WeekUserState> Weeks { get; set; } = [];

    object IKeyed.Key => Id;
}

public sealed class WeekUserState : GrowingUserState, IKeyed
{
    /// <summary>The index of the chapter in the campaign.</summary>
    [JsonProperty("id")]
    public int Id { get; set; }

    [JsonProperty("completed")]
    public bool Completed { get; set; }

    /// <summary>True if the player has paid to start the chapter early.</summary>
    [JsonProperty("purchased")]
    public bool Purchased { get; set; }

    [JsonProperty("specialOfferPopupShown")]
    public bool SpecialOfferPopupShown { get; set; }

    [JsonProperty("chapterUnlockedPopupShown")]
    public bool ChapterUnlockedPopupShown { get; set; }

    /// <summary>The id of the running game against one of the <see cref="Bots"/>. 0 if no game is running.</summary>
    [JsonProperty("botGameId")]
    public long BotGameId { get; set; }

    [JsonProperty("bots")]
    public List<BotUserState> Bots { get; set; } = [];

    object IKeyed.Key => Id;
}

public sealed class BotUserState : GrowingUserState, IKeyed
{
    [JsonProperty("id")]
    public int Id { get; set; }

    /// <summary>The number of finished games against the bot.</summary>
    [JsonProperty("attempts")]
    public int Attempts { get; set; }

    [JsonProperty("completed")]
    public bool Completed { get; set; }

    object IKeyed.Key => Id;
}
