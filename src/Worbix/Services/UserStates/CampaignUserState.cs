/*
 * Holds the part of a campaign that is saved for the player, under fixed JSON names: flags, weeks
 * and bots. CampaignUserState.Set copies the current state out of the live campaign and passes
 * each week on to the saved week with the same index, which in turn updates its own bots by id.
 * Set only refreshes entries that already exist, so the lists must be filled beforehand.
 */
using Newtonsoft.Json;
using Worbix.Events;

namespace Worbix.Services;

/// <summary>The player's progress in a campaign.</summary>
public sealed class CampaignUserState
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

    /// <summary>
    /// May be null, and is separate from the bots within the weeks; Set doesn't touch it.
    /// </summary>
    [JsonProperty("bots")]
    public List<BotUserState>? Bots { get; set; }

    [JsonProperty("weeks")]
    public List<WeekUserState> Weeks { get; set; } = [];

    /// <summary>Weeks and bots that were not there when the campaign began are left out.</summary>
    public void Set(CampaignData campaign)
    {
        // Flags are overwritten, not merged, so a true one here turns false if the campaign says
        // so.
        SpecialOfferAnnouncedPopupShown = campaign.SpecialOfferAnnouncedPopupShown;
        CampaignAnnouncedPopupShown = campaign.CampaignAnnouncedPopupShown;
        Completed = campaign.Completed;
        SpecialOfferPurchased = campaign.SpecialOfferPurchased;
        foreach (var (index, week) in campaign.Weeks.Index())
        {
            // Matches by position: the campaign's third week has index 2 and goes to the state
            // with Id 2. Without such a state the week is skipped.
            Weeks.Find(state => state.Id == index)?.Set(week);
        }
    }
}

public sealed class WeekUserState
{
    /// <summary>Its place in the campaign, from 0 on.</summary>
    [JsonProperty("id")]
    public int Id { get; set; }

    [JsonProperty("completed")]
    public bool Completed { get; set; }

    /// <summary>The player has paid to begin it early.</summary>
    [JsonProperty("purchased")]
    public bool Purchased { get; set; }

    [JsonProperty("specialOfferPopupShown")]
    public bool SpecialOfferPopupShown { get; set; }

    [JsonProperty("chapterUnlockedPopupShown")]
    public bool ChapterUnlockedPopupShown { get; set; }

    /// <summary>The running game against the week's current bot; 0: none.</summary>
    [JsonProperty("botGameId")]
    public long BotGameId { get; set; }

    [JsonProperty("bots")]
    public List<BotUserState> Bots { get; set; } = [];

    /// <summary>
    /// Copies the week's values over the saved ones; Id stays, because the caller used it to find
    /// this state.
    /// </summary>
    internal void Set(CampaignWeek week)
    {
        (Purchased, Completed, BotGameId) = (week.Purchased, week.Completed, week.BotGameId);
        (ChapterUnlockedPopupShown, SpecialOfferPopupShown) = (week.ChapterUnlockedPopupShown, week.SpecialOfferPopupShown);
        // Goes through the saved bots, not the week's, so the list neither grows nor shrinks.
        // Attempts are replaced, not added: 1 saved and 3 in the week gives 3.
        foreach (var state in Bots)
        {
            if (week.Bots.Find(bot => bot.Id == state.Id) is { } bot)
            {
                (state.Attempts, state.Completed) = (bot.Attempts, bot.Completed);
            }
        }
    }
}

public sealed class BotUserState
{
    [JsonProperty("id")]
    public int Id { get; set; }

    /// <summary>Finished games against the bot.</summary>
    [JsonProperty("attempts")]
    public int Attempts { get; set; }

    [JsonProperty("completed")]
    public bool Completed { get; set; }
}
