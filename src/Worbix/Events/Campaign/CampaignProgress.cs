using Worbix.Wire;

namespace Worbix.Events;

/// <summary>Keeps the player's progress in a campaign with his state.</summary>
public static class CampaignProgress
{
    /// <summary>Begins to keep it, on the device only.</summary>
    public static void AddCampaign(this UserStateMethodsExtended _, CampaignData campaignData) =>
        PrivateUserStatePersistedData.Instance.AddCampaign(new CampaignUserState
        {
            Id = campaignData.Id,
            Weeks = [.. campaignData.Weeks.Select(static (week, index) => new WeekUserState
            {
                Id = index,
                Bots = week.Bots.ConvertAll(static bot => new BotUserState { Id = bot.Id }),
            })],
        });

    /// <summary>Takes it over and sends it.</summary>
    public static async Task<UserStateResponse> UpdateCampaign(this UserStateMethodsExtended methods, CampaignData newCampaign)
    {
        if (!PrivateUserStatePersistedData.Instance.GetCampaigns().Exists(campaign => campaign.Id == newCampaign.Id))
        {
            throw new InvalidOperationException("No campaign was found");
        }
        PrivateUserStatePersistedData.Instance.UpdateData(state => state.Campaigns.Find(campaign => campaign.Id == newCampaign.Id)!.Set(newCampaign));
        return await methods.RequestWriteUserState(UserStateType.PrivateClientOnlyReadWriteType);
    }

    /// <summary>Weeks and bots that were not there when the campaign began are left out.</summary>
    public static void Set(this CampaignUserState state, CampaignData campaign)
    {
        (state.Completed, state.SpecialOfferPurchased) = (campaign.Completed, campaign.SpecialOfferPurchased);
        (state.CampaignAnnouncedPopupShown, state.SpecialOfferAnnouncedPopupShown) =
            (campaign.CampaignAnnouncedPopupShown, campaign.SpecialOfferAnnouncedPopupShown);
        foreach (var (index, week) in campaign.Weeks.Index())
        {
            if (state.Weeks.Find(kept => kept.Id == index) is { } kept)
            {
                Set(kept, week);
            }
        }
    }

    private static void Set(WeekUserState state, CampaignWeek week)
    {
        (state.Purchased, state.Completed, state.BotGameId) = (week.Purchased, week.Completed, week.BotGameId);
        (state.ChapterUnlockedPopupShown, state.SpecialOfferPopupShown) = (week.ChapterUnlockedPopupShown, week.SpecialOfferPopupShown);
        foreach (var kept in state.Bots)
        {
            if (week.Bots.Find(bot => bot.Id == kept.Id) is { } bot)
            {
                (kept.Attempts, kept.Completed) = (bot.Attempts, bot.Completed);
            }
        }
    }
}
