using Worbix.Events;

namespace Worbix.Account;

/// <summary>Announces campaigns and their new chapters, each once.</summary>
public sealed class CampaignPopUp : ScriptablePopUp
{
    /// <summary>Players below this level have just learnt the game, and see no announcements.</summary>
    private const int RequiredLevel = 4;

    /// <summary>The home screen shows the next campaign for weeks. The popup comes only this many days before the start.</summary>
    private const int DaysOfNotice = 7;

    public override bool IsAvailable() => WxCoreUserWrapper.Default.GetLevel() >= RequiredLevel && Find() is not null;

    public override void Display()
    {
        if (Find() is not { } campaign)
        {
            return;
        }
        var config = campaign.PrefabConfig;
        if (IsNew(campaign))
        {
            campaign.CampaignAnnouncedPopupShown = true;
            Views.OpenViewOnClick(config.CampaignAnnouncePopupPrefab, campaign);
            Save(campaign, null);
        }
        else
        {
            var chapters = FindNewChapters(campaign);
            chapters.ForEach(static week => week.ChapterUnlockedPopupShown = true);
            Views.OpenViewOnClick(config.CampaignChapterUnlockedPopup, campaign, campaign.Weeks.IndexOf(chapters[^1]));
            Save(campaign, Tracking.TrackCampaignUnlockChapterPopup);
        }
    }

    private static CampaignData? Find() => Locator.FindReference<CampaignManager>() is { Initialized: true } manager
        ? manager.Campaigns.FirstOrDefault(static campaign => IsNew(campaign)
            || campaign is { SpecialOfferPurchased: false, Completed: false } && FindNewChapters(campaign).Count > 0)
        : null;

    private static bool IsNew(CampaignData campaign) => campaign.ShouldAnnounce() && !campaign.CampaignAnnouncedPopupShown
        && campaign.GetTimeSpanLeftTillStart().TotalDays < DaysOfNotice;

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
