/*
 * Reports what the player does outside the events and the economy: profile and avatar, feedback,
 * promotions, surveys, chat, popups, widgets, sound and the tutorial. Most of these methods mark a
 * single click or display and send at most one value. Arguments become tracked variables through
 * the Get methods and go to Submit with a fixed event name. The methods keep no state and don't
 * check that related reports, such as opened and dismissed, arrive in pairs or in order; that is
 * up to the caller.
 */
namespace Worbix.Client;

public static partial class Tracking
{
    public static void TrackAvatarSelected(int avatarId) => Submit("AvatarSelected", GetAvatarId(avatarId));
    public static void TrackChangeAvatarButton(string? view) => Submit("ChangeAvatarButton", GetView(view));
    /// <summary>
    /// The event name is a literal of its own, so renaming the method doesn't change what is
    /// reported, while editing the literal starts a different event.
    /// </summary>
    public static void TrackBadgeEquiped(string? productName) => Submit("BadgeEquiped", GetProductName(productName));
    public static void TrackInspectBadgeClick(string? userId) => Submit("InspectBadgeClick", GetUserId(userId));
    public static void TrackEditProfileClicked() => Submit("EditProfileClicked");
    public static void TrackAvatarBadgesClicked() => Submit("AvatarBadgesClicked");

    public static void TrackWorbixFeedback(string? username, int rating, string? feedback) =>
        Submit("WorbixFeedback", GetUsername(username), GetRating(rating), GetFeedback(feedback));

    /// <summary>
    /// Sends the same three values as the click report below, so views and clicks can be compared
    /// per application.
    /// </summary>
    public static void TrackCrossPromotionPopupView(int applicationId, string? iOSURL, string? androidURL) =>
        Submit("CrossPromotionPopupView", GetApplicationId(applicationId), GetIOSURL(iOSURL), GetAndroidURL(androidURL));

    public static void TrackCrossPromotionClicked(int applicationId, string? iOSURL, string? androidURL) =>
        Submit("CrossPromotionClicked", GetApplicationId(applicationId), GetIOSURL(iOSURL), GetAndroidURL(androidURL));

    public static void TrackPracticeModeStarted() => Submit("PracticeModeStarted");
    public static void TrackDailyRewardsPopup() => Submit("DailyRewardsPopup");
    public static void TrackDailyRewardsAdsButton() => Submit("DailyRewardsAdsButton");
    public static void TrackDailyRewardsSurveyButton() => Submit("DailyRewardsSurveyButton");
    public static void TrackDoubleXPRewardedAdsButton() => Submit("DoubleXPRewardedAdsButton");
    public static void TrackSupportAndAFQClicked() => Submit("SupportAndAFQClicked");

    public static void TrackOnTapResearchPlacementReady(string? placementId) =>
        Submit("OnTapResearchPlacementReady", GetPlacementId(placementId));

    public static void TrackTapResearchOnSurveyWallOpened(string? placementId) =>
        Submit("TapResearchOnSurveyWallOpened", GetPlacementId(placementId));

    public static void TrackTapResearchOnSurveyWallDismissed(string? placementId) =>
        Submit("TapResearchOnSurveyWallDismissed", GetPlacementId(placementId));

    /// <summary>
    /// Reports that a reward arrived and for which placement, but not how large it was.
    /// </summary>
    public static void TrackOnTapResearchDidReceiveReward(string? placementId) =>
        Submit("OnTapResearchDidReceiveReward", GetPlacementId(placementId));

    public static void TrackClickChat() => Submit("ClickChat");
    /// <summary>
    /// A call with an argument, even null, ends up here and sends a context variable through
    /// GetContext. A call without arguments picks the other overload, which sends the same event
    /// name with no values.
    /// </summary>
    public static void TrackChatMessageSend(string? context) => Submit("ChatMessageSend", GetContext(context));
    public static void TrackChatMessageSend() => Submit("ChatMessageSend");
    public static void TrackCovidPopUpDisplayed() => Submit("CovidPopUpDisplayed");
    /// <summary>
    /// The display report has no values, while the claim carries its outcome: a failed claim is
    /// still reported, with success set to false.
    /// </summary>
    public static void TrackCovidPopUpClaimed(bool success) => Submit("CovidPopUpClaimed", GetSuccess(success));
    public static void TrackFollowUsPressed() => Submit("FollowUsPressed");
    public static void TrackTOV10YearsPopUpShown() => Submit("TOV10YearsPopUpShown");
    public static void TrackTOV10YearsPopUpClaimed(bool success) => Submit("TOV10YearsPopUpClaimed", GetSuccess(success));

    public static void TrackAddEmailByRequest(string? placement, string? action) =>
        Submit("AddEmailByRequest", GetPlacement(placement), GetAction(action));

    /// <summary>
    /// The new state is part of the event name instead of a bool value, so the caller has to choose
    /// between this method and TrackWidgetDisabled. Sound works the same way.
    /// </summary>
    public static void TrackWidgetEnabled(string? widget) => Submit("WidgetEnabled", GetWidget(widget));
    public static void TrackWidgetDisabled(string? widget) => Submit("WidgetDisabled", GetWidget(widget));
    public static void TrackAudioEnabled() => Submit("AudioEnabled");
    public static void TrackAudioDisabled() => Submit("AudioDisabled");

    /// <summary>
    /// Displaying, watching and skipping all send popupPlacement, which lets the outcomes be
    /// compared with the displays for each placement.
    /// </summary>
    public static void TrackDisplayRewardedVideoPopup(string? popupPlacement) =>
        Submit("DisplayRewardedVideoPopup", GetPopupPlacement(popupPlacement));

    public static void TrackWatchRewardedVideoFromRewardedVideoPopup(string? popupPlacement) =>
        Submit("WatchRewardedVideoFromRewardedVideoPopup", GetPopupPlacement(popupPlacement));

    public static void TrackSkipRewardedVideoPopup(string? popupPlacement) =>
        Submit("SkipRewardedVideoPopup", GetPopupPlacement(popupPlacement));

    /// <summary>
    /// Both numbers come first, then both names, so a step and its name aren't neighbours: 2, 1,
    /// "a", "b", "c" means step 2 named a, sub-step 1 named b, in tutorial c.
    /// </summary>
    public static void TrackTutorialFunnel(
        int stepNumber, int subStepNumber, string? stepName, string? subStepName, string? tutorialName) =>
        Submit(
            "TutorialFunnel",
            GetStepNumber(stepNumber), GetSubStepNumber(subStepNumber), GetStepName(stepName), GetSubStepName(subStepName),
            GetTutorialName(tutorialName));
}
