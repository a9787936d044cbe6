using Worbix.Events;
using Worbix.Shop;

namespace Worbix.Account;

/// <summary>Announces campaigns, their new chapters and their special offer, each once.</summary>
public sealed class CampaignPopUp : ScriptablePopUp
{
    /// <summary>Players below this level have just learnt the game, and see no announcements.</summary>
    private const int RequiredLevel = 4;

    private enum News
    {
        Announcement, AnnouncedOffer, Chapter, Offer,
    }

    private static bool HasStore => Locator.FindReference<WorbixIAPManager>()?.IsInitialized() == true;

    public override bool IsAvailable() => WxCoreUserWrapper.Default.GetLevel() >= RequiredLevel && Find() is not null;

    public override void Display()
    {
        if (Find() is not var (campaign, news))
        {
            return;
        }
        var config = campaign.PrefabConfig;
        switch (news)
        {
            case News.Announcement:
                campaign.CampaignAnnouncedPopupShown = true;
                Views.OpenViewOnClick(config.CampaignAnnouncePopupPrefab, campaign);
                Save(campaign, null);
                break;
            case News.Chapter:
                var chapters = FindNewChapters(campaign);
                chapters.ForEach(static week => week.ChapterUnlockedPopupShown = true);
                Views.OpenViewOnClick(config.CampaignChapterUnlockedPopup, campaign, campaign.Weeks.IndexOf(chapters[^1]));
                Save(campaign, Tracking.TrackCampaignUnlockChapterPopup);
                break;
            default:
                campaign.SpecialOfferAnnouncedPopupShown |= news == News.AnnouncedOffer;
                campaign.Weeks.FindAll(IsNewOffer).ForEach(static week => week.SpecialOfferPopupShown = true);
                Views.OpenViewOnClick<CampaignData, Action?>(config.CampaignSpecialOfferPopup, campaign, null);
                Save(campaign, Tracking.TrackCampaignSpecialOfferPopup);
                break;
        }
    }

    private static (CampaignData Campaign, News News)? Find()
    {
        if (Locator.FindReference<CampaignManager>() is not { Initialized: true } manager)
        {
            return null;
        }
        foreach (var campaign in manager.Campaigns)
        {
            if (GetNews(campaign) is { } news)
            {
                return (campaign, news);
            }
        }
        return null;
    }

    private static News? GetNews(CampaignData campaign) => campaign switch
    {
        _ when campaign.ShouldAnnounce() && !campaign.CampaignAnnouncedPopupShown => News.Announcement,
        { SpecialOfferPurchased: true } or { Completed: true } => null,
        _ when campaign.ShouldAnnounce() && !campaign.SpecialOfferAnnouncedPopupShown && HasStore => News.AnnouncedOffer,
        _ when FindNewChapters(campaign).Count > 0 => News.Chapter,
        _ when campaign.Weeks.Exists(IsNewOffer) && HasStore => News.Offer,
        _ => null,
    };

    /// <summary>
    /// The chapters after the last one that the player has played in. Chapters that were bought early don't count: the player may not know
    /// those before.
    /// </summary>
    private static List<CampaignWeek> FindNewChapters(CampaignData campaign) =>
    [
        .. campaign.Weeks.Skip(campaign.Weeks.FindLastIndex(static week => !week.Purchased && HasPlayed(week)) + 1)
            .Where(static week => week is { Purchased: false, Started: true, ChapterUnlockedPopupShown: false }),
    ];

    private static bool HasPlayed(CampaignWeek week) => week.BotGameId != 0 || week.Bots.Exists(static bot => bot.Completed || bot.Attempts > 0);

    private static bool IsNewOffer(CampaignWeek week) => week is { Started: true, SpecialOfferPopupShown: false };

    /// <summary>Stores what was shown, and reports it only if that worked.</summary>
    private static async void Save(CampaignData campaign, Action<string?>? track)
    {
        var answer = await Backend.States.UpdateCampaign(campaign).ToTask();
        if (answer.HasValue)
        {
            track?.Invoke("MainView");
        }
    }
}
