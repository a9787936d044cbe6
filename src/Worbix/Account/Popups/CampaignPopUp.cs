using Worbix.Events;
using Worbix.Shop;

namespace Worbix.Account;

/// <summary>Announces campaigns and their new chapters, each once. If the settings allow it, campaigns are also offered for sale.</summary>
public sealed class CampaignPopUp : ScriptablePopUp
{
    /// <summary>Players below this level have just learnt the game, and see no announcements.</summary>
    private const int RequiredLevel = 4;

    /// <summary>The home screen shows the next campaign for weeks. The popup comes only this many days before the start.</summary>
    private const int DaysOfNotice = 7;

    private enum News
    {
        Announcement,
        EarlyOffer,
        Chapter,
        Offer,
    }

    private static bool MakesOffers => CampaignManager.MakesOffers && Locator.FindReference<WorbixIAPManager>()?.IsInitialized() == true;

    public override bool IsAvailable() => (CampaignManager.MakesOffers || WxCoreUserWrapper.Default.GetLevel() >= RequiredLevel) && Find() is not null;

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
                Views.OpenViewOnClick(CampaignManager.MakesOffers ? typeof(ChristmasCampaignAnnouncePopup) : config.CampaignAnnouncePopupPrefab, campaign);
                Save(campaign, null);
                break;
            case News.Chapter:
                var chapters = FindNewChapters(campaign);
                chapters.ForEach(static week => week.ChapterUnlockedPopupShown = true);
                Views.OpenViewOnClick(config.CampaignChapterUnlockedPopup, campaign, campaign.Weeks.IndexOf(chapters[^1]));
                Save(campaign, Tracking.TrackCampaignUnlockChapterPopup);
                break;
            default:
                campaign.SpecialOfferAnnouncedPopupShown |= news == News.EarlyOffer;
                campaign.Weeks.FindAll(IsNewOffer).ForEach(static week => week.SpecialOfferPopupShown = true);
                Views.OpenViewOnClick<CampaignData, Action?>(config.CampaignSpecialOfferPopup, campaign, null);
                Save(campaign, Tracking.TrackCampaignSpecialOfferPopup);
                break;
        }
    }

    private static (CampaignData Campaign, News News)? Find()
    {
        if (Locator.FindReference<CampaignManager>() is { Initialized: true } manager)
        {
            foreach (var campaign in manager.Campaigns)
            {
                if (GetNews(campaign) is { } news)
                {
                    return (campaign, news);
                }
            }
        }
        return null;
    }

    private static News? GetNews(CampaignData campaign) => campaign switch
    {
        _ when IsNew(campaign) => News.Announcement,
        { SpecialOfferPurchased: true } or { Completed: true } => null,
        { SpecialOfferAnnouncedPopupShown: false } when campaign.ShouldAnnounce() && MakesOffers => News.EarlyOffer,
        _ when FindNewChapters(campaign).Count > 0 => News.Chapter,
        _ when campaign.Weeks.Exists(IsNewOffer) && MakesOffers => News.Offer,
        _ => null,
    };

    private static bool IsNew(CampaignData campaign) => campaign.ShouldAnnounce() && !campaign.CampaignAnnouncedPopupShown
        && campaign.GetTimeSpanLeftTillStart().TotalDays < DaysOfNotice;

    private static bool IsNewOffer(CampaignWeek week) => week is { Started: true, SpecialOfferPopupShown: false };

    /// <summary>
    /// Returns the chapters to announce: those after the last chapter that the player has played. A chapter that was bought early doesn't count,
    /// because players can play it before the earlier chapters.
    /// </summary>
    private static List<CampaignWeek> FindNewChapters(CampaignData campaign) =>
    [
        .. campaign.Weeks.Skip(campaign.Weeks.FindLastIndex(static week => !week.Purchased && HasPlayed(week)) + 1)
            .Where(static week => week is { Purchased: false, Started: true, ChapterUnlockedPopupShown: false }),
    ];

    private static bool HasPlayed(CampaignWeek week) => week.BotGameId != 0 || week.Bots.Exists(static bot => bot.Completed || bot.Attempts > 0);

    /// <summary>Stores on the server which chapters were announced. The announcement is only reported for tracking if this succeeds.</summary>
    private static async void Save(CampaignData campaign, Action<string?>? track)
    {
        var answer = await Backend.States.UpdateCampaign(campaign).ToTask();
        if (answer.HasValue)
        {
            track?.Invoke("MainView");
        }
    }
}
