using Worbix.Events;
using Worbix.Shop;

namespace Worbix.Account;

/// <summary>Announces campaigns, their new chapters and their special offer, each once.</summary>
public sealed class CampaignPopUp : ScriptablePopUp
{
    /// <summary>Who has just learnt the game is left in peace.</summary>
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
                var week = campaign.Weeks.FindLastIndex(IsNewChapter);
                campaign.Weeks.FindAll(IsNewChapter).ForEach(static week => week.ChapterUnlockedPopupShown = true);
                Views.OpenViewOnClick(config.CampaignChapterUnlockedPopup, campaign, week);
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
        _ when campaign.Weeks.Exists(IsNewChapter) => News.Chapter,
        _ when campaign.Weeks.Exists(IsNewOffer) && HasStore => News.Offer,
        _ => null,
    };

    private static bool IsNewChapter(CampaignWeek week) => week is { Purchased: false, Started: true, Completed: false, ChapterUnlockedPopupShown: false };

    private static bool IsNewOffer(CampaignWeek week) => week is { Started: true, SpecialOfferPopupShown: false };

    /// <summary>What was shown is tracked once that is kept.</summary>
    private static async void Save(CampaignData campaign, Action<string?>? track)
    {
        var answer = await Backend.States.UpdateCampaign(campaign).ToTask();
        if (answer.HasValue)
        {
            track?.Invoke("MainView");
        }
    }
}
