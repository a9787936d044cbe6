using Worbix.Wire;

namespace Worbix.Events;

/// <summary>Stored together with a payment. Says which chapter to open when the payment has succeeded.</summary>
/// <param name="Campaign">The campaign's id.</param>
/// <param name="Week">The chapter's number, counted from 0.</param>
public sealed record OpenChapter(int Campaign, int Week);

/// <summary>Stored together with a payment. Says that all chapters of the campaign open when the payment has succeeded.</summary>
/// <param name="Campaign">The campaign's id.</param>
public sealed record OpenCampaign(int Campaign);

/// <summary>Stores the player's progress in a campaign in their user state.</summary>
public static class CampaignProgress
{
    /// <summary>Adds a campaign without any progress to the user state, on this device only.</summary>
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

    /// <summary>The stored campaign to which a game belongs. Null once the player has been told the game's result.</summary>
    public static CampaignUserState? FindCampaign(long game) =>
        PrivateUserStatePersistedData.Instance.GetCampaigns().Find(campaign => campaign.Weeks.Exists(week => week.BotGameId == game));

    /// <summary>Copies a campaign's progress into the user state, and sends that to the server.</summary>
    public static async Task<UserStateResponse> UpdateCampaign(this UserStateMethodsExtended methods, CampaignData newCampaign)
    {
        if (!PrivateUserStatePersistedData.Instance.GetCampaigns().Exists(campaign => campaign.Id == newCampaign.Id))
        {
            throw new InvalidOperationException("No campaign was found");
        }
        PrivateUserStatePersistedData.Instance.UpdateData(state => state.Campaigns.Find(campaign => campaign.Id == newCampaign.Id)!.Set(newCampaign));
        return await methods.RequestWriteUserState(UserStateType.PrivateClientOnlyReadWriteType);
    }

    /// <summary>Stores that the player has bought chapters. Called as soon as they have paid, even if another screen is open by then.</summary>
    public static void Open(int campaign, Action<CampaignUserState> open)
    {
        PrivateUserStatePersistedData.Instance.UpdateData(state => open(
            state.Campaigns.Find(known => known.Id == campaign) ?? throw new InvalidOperationException("No campaign was found")));
        Backend.States.Send(UserStateType.PrivateClientOnlyReadWriteType);
    }

    /// <summary>Copies a campaign's progress into the user state. Weeks and bots that the user state doesn't contain are left out.</summary>
    public static void Set(this CampaignUserState state, CampaignData campaign)
    {
        state.Completed = campaign.Completed;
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
        (state.Completed, state.BotGameId) = (week.Completed, week.BotGameId);
        (state.SpecialOfferPopupShown, state.ChapterUnlockedPopupShown) = (week.SpecialOfferPopupShown, week.ChapterUnlockedPopupShown);
        foreach (var kept in state.Bots)
        {
            if (week.Bots.Find(bot => bot.Id == kept.Id) is { } bot)
            {
                (kept.Attempts, kept.Completed) = (bot.Attempts, bot.Completed);
            }
        }
    }
}
