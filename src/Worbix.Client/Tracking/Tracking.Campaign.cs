/*
 * Sends the events of campaigns and their chapters, and one for shown ads. Each method pairs a
 * fixed event name with its arguments, which helpers such as GetView turn into variables, and
 * passes both to Submit. Unlike the complex methods of Tracking, these don't put values into the
 * shared parameters first.
 */
namespace Worbix.Client;

public static partial class Tracking
{
    /// <summary>
    /// Takes just three ad values. Trackshow_ad_complex also covers the id, placement, reason and
    /// whether the ad was an impression.
    /// </summary>
    public static void TrackShowAd(string? ad_class, bool generated_rev, string? ad_info) =>
        Submit("ShowAd", GetAd_class(ad_class), GetGenerated_rev(generated_rev), GetAd_info(ad_info));

    public static void TrackCampaignStartedPopupView(string? value) => Submit("CampaignStartedPopupView", GetValue(value));
    public static void TrackCampaignAnnouncePopupView(string? value) => Submit("CampaignAnnouncePopupView", GetValue(value));
    public static void TrackCampaignView(string? value) => Submit("CampaignView", GetValue(value));
    public static void TrackCampaignGameSummaryView(string? value) => Submit("CampaignGameSummaryView", GetValue(value));
    public static void TrackCampaignShareButton(string? view) => Submit("CampaignShareButton", GetView(view));

    public static void TrackCampaignBotGameFinished(int id, int attempts, bool completed) =>
        Submit("CampaignBotGameFinished", GetId(id), GetAttempts(attempts), GetCompleted(completed));

    public static void TrackCampaignCompleted(int id) => Submit("CampaignCompleted", GetId(id));
    public static void TrackCampaignSpecialOfferPopup(string? view) => Submit("CampaignSpecialOfferPopup", GetView(view));
    public static void TrackCampaignUnlockChapterPopup(string? view) => Submit("CampaignUnlockChapterPopup", GetView(view));
    public static void TrackCampaignChapterSelectionView(string? view) => Submit("CampaignChapterSelectionView", GetView(view));

    public static void TrackChapterBought(string? view, int week, string? productName) =>
        Submit("ChapterBought", GetView(view), GetWeek(week), GetProductName(productName));

    /// <summary>
    /// Uses GetChapterId, while TrackCampaignCompleted uses GetId, so the two ids go through
    /// different helpers.
    /// </summary>
    public static void TrackChapterCompleted(int chapterId) => Submit("ChapterCompleted", GetChapterId(chapterId));
}
