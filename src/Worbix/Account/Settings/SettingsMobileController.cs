using Worbix.Events;
using Worbix.Help;

namespace Worbix.Account;

/// <summary>The game's settings, and the ways to account, help and people.</summary>
public sealed partial class SettingsMobileController : BehaviourBase
{
    private RectViewController m_ViewController = null!;
    private InstantiatedViews m_InstantiatedViews = null!;
    private ViewNavigationManager m_NavigationManager = null!;

    protected override void OnCreated()
    {
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += Show;
        m_ViewController.OnShown += static () => AchievementHelper.ShowAchievementDetailPopup(0);
        m_ViewController.OnWillHide += SettingsViewTracking.OnExitSettingsScreen;
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_InstantiatedViews);
    }

    public void Open() => m_NavigationManager.Push(m_ViewController);

    private void Show()
    {
        accountSettings.Text = string.Format(
            LocalizationManager.Localize("Currently logged in as X"), UserMethodsExtended.Instance.corePlayerData.GetUserNameStripped());
        m_LandscapeModeButton.SetActive(OrientationHelper.IsLandscapeEnabled);
        landscapeToggle.SetWithoutEvent(OrientationHelper.GetRotationSetting() == ScreenRotationSetting.AutoRotate);
        soundToggle.SetWithoutEvent(FilePersistantManager.IsSoundOn());
        m_widgetsController.Refresh();
        ShowDestinations();
        SettingsViewTracking.OnEnterSettingsScreen();
    }

    public void OnRotationButtonClicked() => OrientationHelper.SetRotationSetting(
        landscapeToggle.IsOn ? ScreenRotationSetting.AutoRotate : ScreenRotationSetting.PortraitOnly);

    public void OnSoundButtonClicked(bool isOn)
    {
        if (isOn)
        {
            FilePersistantManager.SetSoundOn();
            SoundPlayer.soundPlayerInstance.UnMute();
        }
        else
        {
            FilePersistantManager.SetSoundOff();
            SoundPlayer.soundPlayerInstance.Mute();
        }
    }

    public void onClickAccountSettings() => m_InstantiatedViews.OpenViewOnClick(AccountView);

    public void onClickNotificationsSettings() => m_InstantiatedViews.OpenViewOnClick(NotificationView);

    public void onClickBlockedUsers() => m_InstantiatedViews.OpenViewOnClick(BlockedUsersView);

    public void onClickAbout() => m_InstantiatedViews.OpenViewOnClick(AboutView);

    public void OpenPrivacyController() => TovCenter.DataManagement.Open(WorbixTovCenter.GameLanguage);

    public void onClickFollowUsOnTwitter() => App.OpenLink(GameLinks.TwitterPage);

    public void onClickSendWorbixToYourFriends()
    {
    }

    public void onClickSupport() => GameLinks.WriteToSupport("", "Please, describe your request (in English) below\n(type here):\n");

    public void onClickGiveUsRating() => Locator.FindReference<RateUsController>()?.Open();

    public void onClickTutorial()
    {
        Noob.UpdateNoobAchievement(AchievementMethodsExtended.Instance);
        Locator.FindReference<TutorialController>()?.OpenView(isFirstTime: false);
    }

    public void onClickLevelCoinsAndInk() => Locator.FindReference<TutorialController>()?.OpenView(isFirstTime: false, TutorialTopic.Levels);

    public void onClickNewTournaments() => Locator.FindReference<TournamentInfoSettingsController>()?.OpenView();
}
